/*
 * Links the subjects and background of an image prompt to the reference pictures kept in the image
 * settings. Words live in the prompt, addresses and modes in the settings, and a subject is
 * matched to its picture and mode by index alone. After each render an effect adds cards and modes
 * that the pictures call for; the returned handlers change prompt and settings together so that
 * the indexes stay aligned. Without settings the lists read as empty and the setters do nothing.
 */
import { useEffect, useEffectEvent } from 'react'
import {
  countFilledReferenceImages,
  getReferenceImageNumber,
  type ReferenceKind,
} from '@/frontend/lib/making/generation-settings/reference-numbers'
import type { ImageSettingsStore } from '@/frontend/lib/making/generation-settings/use-image-settings'
import type { GenerationContextValue } from '@/frontend/lib/making/generations/generation-context'
import { referenceTargetFor } from '@/frontend/lib/making/pick-targets/image-targets'
import { imageSourceOf } from '@/frontend/lib/making/pick-targets/media-sources'
import { withAddress } from '@/frontend/lib/making/pick-targets/pick-target'
import { createPromptSubject } from '@/frontend/lib/making/prompts/empty-prompts'
import { isFilled } from '@/frontend/lib/making/prompts/prompt-field'
import type { StructuredImagePrompt } from '@/frontend/lib/making/prompts/structured-prompts'
import {
  putAt,
  settleReferences,
  SUBJECT_CHARACTER_ENTITY_TYPES,
  SUBJECT_ITEM_ENTITY_TYPES,
  type SubjectKind,
} from '@/frontend/lib/making/prompts/subject-references'

interface ReferenceInputs {
  entityType?: string
  /** Without it, or without the settings, everything is told in words. */
  generationContext?: GenerationContextValue | null
  imageContext?: ImageSettingsStore | null
  prompt: StructuredImagePrompt
  /**
   * Takes only the changed properties. The hook uses it for the subject lists, never for the
   * addresses.
   */
  updatePrompt: (changes: Partial<StructuredImagePrompt>) => void
}

/**
 * One shared empty list, typed so that it fits any element type. It must not be written into,
 * since each missing list falls back to it.
 */
const none: never[] = []

/** Background, characters and items of a picture can each be told or shown. The settings keep which, and the pictures. */
export function useImagePromptReferenceInputs(inputs: ReferenceInputs) {
  const { entityType = '', generationContext, imageContext, prompt, updatePrompt } = inputs
  const { settings, actions } = imageContext ?? {}
  const showFluxImageControls = Boolean(generationContext && imageContext)
  // Does not ask for the settings: browsing depends on the context having an image source.
  const canBrowseImages = Boolean(generationContext && imageSourceOf(generationContext))
  const backgroundInputMode = settings?.backgroundInputMode ?? 'text'
  const backgroundImageUrl = settings?.flux2EditBackgroundImageUrl ?? ''
  const characterImageUrls = settings?.flux2EditCharacterImageUrls ?? none
  const itemImageUrls = settings?.flux2EditItemImageUrls ?? none
  const images = { backgroundImageUrl, characterImageUrls, itemImageUrls }

  // Everything that differs between characters and items, so that the functions below can be
  // written once for either kind. The list name is the property in the prompt; the setters are
  // undefined without settings.
  const slots = {
    character: {
      list: 'characters',
      isListed: SUBJECT_CHARACTER_ENTITY_TYPES.has(entityType),
      pictures: characterImageUrls,
      modes: settings?.characterInputModes ?? none,
      setPictures: actions?.updateFlux2EditCharacterImageUrls,
      setModes: actions?.updateCharacterInputModes,
    },
    item: {
      list: 'items',
      isListed: SUBJECT_ITEM_ENTITY_TYPES.has(entityType),
      pictures: itemImageUrls,
      modes: settings?.itemInputModes ?? none,
      setPictures: actions?.updateFlux2EditItemImageUrls,
      setModes: actions?.updateItemInputModes,
    },
  } as const

  // Must change nothing once all is in order, because it runs after every render and each update
  // causes another. With one character card and pictures in the first and third slots, it asks for
  // three cards and the modes image, text, image; on the next run both comparisons are equal and
  // it stops.
  const settle = useEffectEvent(() => {
    const missing: Partial<StructuredImagePrompt> = {}
    for (const { list, isListed, pictures, modes, setModes } of Object.values(slots)) {
      // An entity type without this list gets no cards for it, even if the settings still hold
      // pictures.
      if (!isListed) continue
      const subjects = prompt[list] ?? none
      const shown = showFluxImageControls ? pictures : none
      const settled = settleReferences({ subjects, modes, pictures: shown })
      // Only growth counts here. Cards beyond the pictures are left alone, as they may be told in
      // words.
      if (settled.subjects.length > subjects.length) missing[list] = settled.subjects
      if (settled.modes.join() !== modes.join()) setModes?.(settled.modes)
    }
    // Both lists go out in a single update, and none is sent when nothing is missing.
    if (Object.keys(missing).length > 0) updatePrompt(missing)
    const showsBackground = showFluxImageControls && backgroundImageUrl.trim() !== ''
    // Works in one direction only. An image mode without an address is left as it is, so a user
    // who has just switched to image can still choose one.
    if (showsBackground && backgroundInputMode !== 'image') actions?.updateBackgroundInputMode('image')
  })
  // Pictures also come from pickers and prefilled shots, so each drawing looks whether one still lacks its card.
  useEffect(() => settle())

  // A typed address arrives once it has been checked: by then other pictures may have been chosen.
  const setSubjectImageUrl = (kind: SubjectKind, index: number, address: string) =>
    actions?.change((current) => withAddress(referenceTargetFor(kind), current, index, address))

  // Starts from the modes of this render, unlike the address change above, which is applied to the
  // current settings.
  const setSubjectMode = (kind: SubjectKind, index: number, mode: string) =>
    slots[kind].setModes?.(putAt(slots[kind].modes, index, mode, 'text'))

  /** Back to words, without the picture. */
  const tellSubject = (kind: SubjectKind, index: number) => {
    setSubjectMode(kind, index, 'text')
    setSubjectImageUrl(kind, index, '')
  }
  // Mode and address have to go together: with the address left in place, the effect would switch
  // the mode back to image.
  const tellBackground = () => {
    actions?.updateBackgroundInputMode('text')
    actions?.updateFlux2EditBackgroundImageUrl('')
  }

  const browse = (target: string) => {
    if (canBrowseImages) generationContext?.openUniverseImageBrowser(target)
  }

  const addSubject = (kind: SubjectKind) => {
    const { list, pictures, modes, setPictures, setModes } = slots[kind]
    const subjects = [...(prompt[list] ?? none), createPromptSubject()]
    updatePrompt({ [list]: subjects })
    const last = subjects.length - 1
    // Fills the new place only where the list does not reach it. Going from one card to two, last
    // is 1: a list of one entry is extended, a list of two keeps what it has.
    if (pictures.length <= last) setPictures?.(putAt(pictures, last, '', ''))
    if (modes.length <= last) setModes?.(putAt(modes, last, 'text', 'text'))
  }

  /** With its picture, which would bring the card back. */
  const removeSubject = (kind: SubjectKind, index: number) => {
    // All three lists lose the same index, so later subjects keep their own picture and mode.
    // Where a list is too short to have that entry, toSpliced returns it unchanged.
    const { list, pictures, modes, setPictures, setModes } = slots[kind]
    const others = (prompt[list] ?? none).toSpliced(index, 1)
    setPictures?.(pictures.toSpliced(index, 1))
    setModes?.(modes.toSpliced(index, 1))
    // At least one card always remains; removing the last leaves a blank one.
    updatePrompt({ [list]: others.length > 0 ? others : [createPromptSubject()] })
  }

  /** Takes a picture away, and its card with it where that says nothing else. */
  const removeReference = (kind: SubjectKind, index: number) =>
    isFilled(prompt[slots[kind].list]?.[index]) ? tellSubject(kind, index) : removeSubject(kind, index)

  return {
    showFluxImageControls,
    canBrowseImages,
    backgroundInputMode,
    backgroundImageUrl,
    characterInputModes: slots.character.modes,
    characterImageUrls,
    itemInputModes: slots.item.modes,
    itemImageUrls,
    // The index can be left out for the background, which has a single slot.
    getImageIndex: (kind: ReferenceKind, index = 0) => getReferenceImageNumber(images, kind, index),
    totalImageCount: countFilledReferenceImages(images),
    setBackgroundImageUrl: (address: string) => actions?.updateFlux2EditBackgroundImageUrl(address),
    tellBackground,
    // Switching to words drops the address, so switching back shows an empty picture slot, not the
    // earlier picture.
    handleToggleBackgroundInputMode: () =>
      backgroundInputMode === 'image' ? tellBackground() : actions?.updateBackgroundInputMode('image'),
    handleBrowseBackgroundImage: () => browse('flux-2-edit-background'),
    setSubjectImageUrl,
    // The target carries kind and index as text, so the third character gives
    // flux-2-edit-character-2.
    handleBrowseSubjectImage: (kind: SubjectKind, index: number) => browse(`flux-2-edit-${kind}-${index}`),
    tellSubject,
    removeReference,
    // A card with no mode yet counts as words, so its first toggle leads to image.
    handleToggleSubjectInputMode: (kind: SubjectKind, index: number) =>
      slots[kind].modes[index] === 'image' ? tellSubject(kind, index) : setSubjectMode(kind, index, 'image'),
    handleAddCharacter: () => addSubject('character'),
    handleAddItem: () => addSubject('item'),
    handleRemoveCharacter: (index: number) => removeSubject('character', index),
    handleRemoveItem: (index: number) => removeSubject('item', index),
  }
}
