import { useEffect, useEffectEvent, useLayoutEffect, useState, useSyncExternalStore } from 'react'
import { markUnsaved, useSaveOnLeaving } from '../autosave/unsaved-work'
import { createScriptDraft, type ScriptDraft, type ScriptDraftOptions } from './script-draft'
import type { ScriptBundle } from './script-records'

/** Drafts that a screen shows, and those whose last save is still under way or failed. */
const drafts = new Map<string, ScriptDraft>()

interface ScriptReading {
  data?: ScriptBundle
  isFetching: boolean
  isError: boolean
  refetch: () => unknown
}

interface ScriptDraftHook extends ScriptDraftOptions {
  /** The cache key of the script. */
  scriptKey: readonly string[]
  reading: ScriptReading
  /** The text of a record that had no script of its own yet. */
  textWithoutScript?: string
}

/**
 * The draft of one script, for the screen that shows it. It outlives the screen until its last save is done, so that
 * the next screen of the same script goes on from there.
 */
export function useScriptDraft({ scriptKey, reading, textWithoutScript, ...options }: ScriptDraftHook) {
  const key = scriptKey.join('/')
  const draft = useDraft(key, options)
  const state = useSyncExternalStore(draft.subscribe, draft.read)
  useLayoutEffect(() => draft.use(options))
  useEffect(() => draft.enter(), [draft])
  useSaveOnLeaving(draft)

  // Meanwhile, the script may have been written somewhere else.
  const readAgain = useEffectEvent(() => void reading.refetch())
  useEffect(() => {
    addEventListener('focus', readAgain)
    return () => removeEventListener('focus', readAgain)
  }, [])

  // What the cache holds may be old, and what is still being read may be older than the last save.
  const isCurrent = !reading.isFetching && !reading.isError
  const script = isCurrent ? reading.data : undefined
  useEffect(() => {
    if (script) draft.receive(script, textWithoutScript)
  }, [draft, script, textWithoutScript])
  return { ...draft, ...state, isUnsaved: draft.isUnsaved() }
}

export type WrittenScript = ReturnType<typeof useScriptDraft>

function useDraft(key: string, options: ScriptDraftOptions): ScriptDraft {
  const [opened, setOpened] = useState(() => ({ key, draft: openDraft(key, options) }))
  if (opened.key === key) return opened.draft
  const next = { key, draft: openDraft(key, options) }
  setOpened(next)
  return next.draft
}

function openDraft(key: string, options: ScriptDraftOptions): ScriptDraft {
  const known = drafts.get(key)
  if (known) return known
  const draft = createScriptDraft(options)
  draft.subscribe(() => markUnsaved(draft, draft.isUnsaved()))
  drafts.set(key, draft)
  return draft
}

/** For a scene or chapter that is being deleted: nothing more is sent for its script. */
export function discardScriptDraft(scriptKey: readonly string[]) {
  drafts.get(scriptKey.join('/'))?.discard()
}

/** For what leads away from a script: false while its newest text can't be saved. */
export async function saveScriptDraft(scriptKey: readonly string[]): Promise<boolean> {
  return (await drafts.get(scriptKey.join('/'))?.flush()) ?? true
}
