/*
 * Holds the state of one image edit and turns it into a generation request. The mode is kept for
 * the whole visit, while words and mask belong to the current source picture. Typing writes the
 * scene to the settings store and the composed prompt to the dialog; generate writes both again
 * with the mode and mask worked in, then calls the dialog's onGenerate.
 */
import { useState } from 'react'
import { flushSync } from 'react-dom'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { useSteadyFunctions } from '@/frontend/components/ui/use-steady-functions'
import { useImageSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import type { DialogStudioProps } from '@/frontend/lib/making/generations/media-studio-props'
import { findImageFamily } from '@/frontend/lib/making/models/image-models'
import { NANO_BANANA_EDIT_MODEL } from '@/frontend/lib/making/models/nano-banana'
import { composeImagePrompt } from '@/frontend/lib/making/prompts/compose-image-prompt'
import { defaultStructuredImagePrompt } from '@/frontend/lib/making/prompts/empty-prompts'
import { editWords, IMAGE_EDIT_MODES, type ImageEditMode, wordsTyped } from './edit-modes'

/**
 * The cast tells the compiler that a first entry exists, so the list of modes must not be empty:
 * its first mode is the one the studio starts in.
 */
const [freeEdit] = IMAGE_EDIT_MODES as [ImageEditMode]

export type ImageEdit = ReturnType<typeof useImageEdit>

/** What is to change in which picture, and how it is asked for. */
export function useImageEdit(props: DialogStudioProps) {
  const { prefillEditSourceUrl, setTemplateAction, entityType, isValid, isGenerating } = props
  const store = useImageSettingsContext()
  // A picture in the settings goes before the prefilled one. Since "" is falsy, a blank entry
  // falls through to the prefill too.
  const source = store?.settings.flux2EditCharacterImageUrls[0]?.trim() || prefillEditSourceUrl
  const [mode, setMode] = useState(freeEdit)
  // Has no setter, so it keeps the source and words of the first render. Those words are restored
  // only for that same source; a different one starts empty.
  const [waiting] = useState({ source, words: wordsTyped(store?.settings.structuredPrompt?.scene) })
  // Another picture needs other words, and another area.
  const [{ words, mask }, change] = useStateOf(source, {
    words: source === waiting.source ? waiting.words : '',
    mask: '',
  })
  // After the flush below, props.onGenerate in the running closure is still the one from the
  // earlier render, so the call goes through this object.
  const newest = useSteadyFunctions({ onGenerate: props.onGenerate })

  const setMask = (next: string) => change((now) => ({ ...now, mask: next }))
  // Replaces the scene alone and keeps the prompt's other fields, writing the same result to the
  // store and to the dialog's template so that the two agree.
  const ask = (scene: string) => {
    const prompt = store?.settings.structuredPrompt ?? defaultStructuredImagePrompt(entityType)
    store?.actions.updateStructuredPrompt({ ...prompt, scene })
    setTemplateAction(composeImagePrompt({ ...prompt, scene }))
  }
  const canGenerate = store !== undefined && isValid && source !== '' && words.trim() !== ''
  return {
    store,
    source,
    mode,
    // The mask is dropped with the old mode, while the words stay.
    chooseMode: (next: ImageEditMode) => {
      setMode(next)
      setMask('')
    },
    words,
    setWords: (next: string) => {
      change((now) => ({ ...now, words: next }))
      ask(next)
    },
    mask,
    setMask,
    model: findImageFamily(store?.settings.model ?? '')?.editModel ?? NANO_BANANA_EDIT_MODEL,
    canGenerate,
    generate: async () => {
      if (!canGenerate || isGenerating) return
      // The dialog sends what it was last drawn with, so it has to be drawn with these words first.
      flushSync(() => {
        // The expanded words go to the store and template only. The words state is untouched, so
        // the text box still shows what was typed.
        ask(editWords(words, mode, mask !== ''))
        store?.actions.updateEditMaskUrl(mask)
      })
      await newest.onGenerate()
    },
    // The order matters: the prefilled picture is put back after resetSettings, which would
    // otherwise run over it. The chosen mode is not reset.
    reset: () => {
      props.onResetTemplateState()
      store?.actions.resetSettings()
      // The picture is no setting: it is what the studio was opened for.
      if (prefillEditSourceUrl) store?.actions.updateFlux2EditCharacterImageUrls([prefillEditSourceUrl])
      change(() => ({ words: '', mask: '' }))
    },
  }
}
