import { useEffect, useState } from 'react'
import { forgetUnsavedForm, keepDraft, unsavedForm } from '@/frontend/lib/autosave/unsaved-forms'
import { withoutOwnFiles } from '@/frontend/lib/making/generation-settings/saved-record'
import { toFormType } from '@/frontend/lib/making/generations/settings-snapshot'
import type { AIGenerateModalProps } from './dialog-props'
import { chooseStudio } from './studio-choice'
import { givenPicture, type LeftSettings } from './take-up'
import type { DialogStores } from './use-dialog-settings'
import type { PromptDrafts } from './use-prompt-drafts'

/** What nothing was made of yet: it was only typed, or credits were missing. */
interface WaitingRequest {
  drafts: PromptDrafts
  left?: LeftSettings
}

type Opening = Partial<AIGenerateModalProps> & Pick<AIGenerateModalProps, 'type'>

/**
 * With anything else from its page, a dialog is for something else, and older words would hide it. Only clips that begin
 * with a picture share their words, whichever it is.
 */
const placeOf = (opening: Opening) =>
  [
    'request',
    opening.type,
    // Two may open without a picture, and what is to be changed in one is no request for a new one.
    chooseStudio(opening),
    opening.sceneData?.currentPanelImageUrl !== undefined && 'from a picture',
    opening.universeId,
    opening.projectId,
    opening.entityType,
    opening.entityId,
    opening.purpose,
    opening.modalScope,
    opening.prefillEditSourceUrl ?? opening.prefillImageUrl,
    opening.prefillVideoEditSourceUrl ?? opening.prefillVideoUpscaleSourceUrl ?? opening.prefillVideoUrl,
    opening.prefillVoiceId,
    opening.prefillPrompt,
  ].join('/')

/** Without `stores`, the settings belong to a picture or clip that the next dialog doesn't know. */
function requestOf({ type, sceneData }: Opening, drafts: PromptDrafts, stores?: DialogStores): string {
  const left = stores && { settings: stores[toFormType(type)].settings, given: givenPicture(sceneData) }
  return JSON.stringify({ drafts, left }, withoutOwnFiles)
}

const keep = (place: string, request: string) => keepDraft(place, JSON.parse(request) as WaitingRequest)

/** The next dialog of the same kind, for the same record, takes it up. */
export function useWaitingRequest(opening: Opening) {
  const place = placeOf(opening)
  const [waiting] = useState(() => unsavedForm(place) as WaitingRequest | undefined)
  useEffect(() => forgetUnsavedForm(place), [place])
  const wait = (drafts: PromptDrafts, stores?: DialogStores) =>
    keep(place, requestOf(opening, drafts, stores))
  return { waiting, wait }
}

/** Keeps words from the moment they are typed until something is made of them: a dialog is soon closed by a slip. */
export function useUnsentWords(
  opening: Opening,
  drafts: PromptDrafts,
  stores: DialogStores,
  isHandedOn: boolean,
) {
  const place = placeOf(opening)
  const [sentWords, setSentWords] = useState('')
  const words = ownWords(drafts, stores)
  const request =
    words && words !== sentWords ? requestOf(opening, drafts, isHandedOn ? undefined : stores) : ''
  useEffect(() => {
    if (request) keep(place, request)
    else forgetUnsavedForm(place)
  }, [place, request])

  /** Sends them. Without a result, as after a refusal, they wait again. */
  return async function send<Made>(make: () => Promise<Made>): Promise<Made> {
    let isMade = false
    setSentWords(words)
    try {
      const made = await make()
      isMade = made !== undefined
      return made
    } finally {
      if (!isMade) {
        setSentWords('')
        // The dialog may be closed by now, and somebody may have written something else in the next one.
        if (request && !unsavedForm(place)) keep(place, request)
      }
    }
  }
}

const ownWords = (drafts: PromptDrafts, { audio, video }: DialogStores) =>
  [
    ...Object.values(drafts).map(({ text, isOwn }) => (isOwn ? text : '')),
    audio.settings.text,
    audio.settings.lyrics,
    ...video.settings.klingMultiPrompt.map(({ prompt }) => prompt),
  ]
    .filter((text) => text.trim())
    .join('\n')
