import { useEffect, useLayoutEffect, useSyncExternalStore } from 'react'
import { findOpenWork, useOpenWork } from '@/frontend/lib/autosave/open-work'
import { useRereadBeside } from '@/frontend/lib/cache/use-reread-beside'
import type { ScriptBundle } from '@/frontend/lib/records/script-records'
import { createScriptDraft, type ScriptDraftOptions } from './script-draft'

/** Whoever only reads along sees soon what others write. */
const betweenReads = 20_000

interface ScriptReading {
  data?: ScriptBundle
  isFetching: boolean
  isError: boolean
  refetch: (how: { throwOnError: boolean }) => Promise<{ data?: ScriptBundle }>
}

export interface ScriptDraftHook extends Omit<ScriptDraftOptions, 'readAgain'> {
  /** The cache key of the script. */
  scriptKey: readonly string[]
  reading: ScriptReading
  /** The text of a record that had no script of its own yet. */
  textWithoutScript?: string
  /** Called when the last words couldn't be saved after the script was left. */
  tellFailure: () => void
}

/** The draft of one script, for the screen that shows it. */
export function useScriptDraft({
  scriptKey,
  reading,
  textWithoutScript,
  tellFailure,
  ...requests
}: ScriptDraftHook) {
  const { refetch } = reading
  const options = {
    ...requests,
    async readAgain() {
      const { data } = await refetch({ throwOnError: true })
      if (!data) throw new Error('The script could not be read again.')
      return data
    },
  }
  const draft = useOpenWork(workKey(scriptKey), () => createScriptDraft(options), tellFailure)
  const state = useSyncExternalStore(draft.subscribe, draft.read)
  useLayoutEffect(() => draft.use(options))

  useRereadBeside(() => refetch({ throwOnError: false }), betweenReads)

  // What the cache holds may be old, and what is still being read may be older than the last save.
  const isCurrent = !reading.isFetching && !reading.isError
  const script = isCurrent ? reading.data : undefined
  useEffect(() => {
    if (script) draft.receive(script, textWithoutScript)
  }, [draft, script, textWithoutScript])
  return { ...draft, ...state, isUnsaved: draft.isDirty() }
}

export type WrittenScript = ReturnType<typeof useScriptDraft>

const workKey = (scriptKey: readonly string[]) => scriptKey.join('/')

/** For what leads away from a script: false while its newest text can't be saved. */
export async function saveScriptDraft(scriptKey: readonly string[]): Promise<boolean> {
  return (await findOpenWork(workKey(scriptKey))?.flush()) ?? true
}
