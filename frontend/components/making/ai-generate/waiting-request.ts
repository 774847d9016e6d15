import { useEffect, useState } from 'react'
import { forgetUnsavedForm, keepDraft, unsavedForm } from '@/frontend/lib/autosave/unsaved-forms'
import { withoutOwnFiles } from '@/frontend/lib/making/generation-settings/saved-record'
import type { GenerationScope } from './dialog-props'
import type { SetFields } from './dialog-settings'
import type { DialogType } from './studio-choice'
import type { DialogStores } from './use-dialog-settings'
import type { PromptDrafts } from './use-prompt-drafts'

/** What was asked for when credits were missing. It waits while its dialog is left to buy some. */
interface WaitingRequest {
  drafts: PromptDrafts
  settings?: SetFields
}

/** The next dialog of the same kind, for the same record, takes it up. */
export function useWaitingRequest(
  opening: Pick<GenerationScope, 'entityType' | 'entityId' | 'purpose'> & { type: DialogType },
) {
  const { type, entityType, entityId, purpose } = opening
  const place = ['request', type, entityType, entityId, purpose].join('/')
  const [waiting] = useState(() => unsavedForm(place) as WaitingRequest | undefined)
  useEffect(() => forgetUnsavedForm(place), [place])
  /** Without `stores`, the settings belong to a picture or clip that the next dialog doesn't know. */
  const wait = (drafts: PromptDrafts, stores?: DialogStores) => {
    const settings =
      stores && Object.fromEntries(Object.entries(stores).map(([medium, store]) => [medium, store.settings]))
    keepDraft(place, JSON.parse(JSON.stringify({ drafts, settings }, withoutOwnFiles)) as WaitingRequest)
  }
  return { waiting, wait }
}
