import { unsavedForm } from '../autosave/unsaved-forms'
import { useKeptWords } from '../autosave/use-kept-words'
import type { RunAddress } from './use-production-run-monitor'

interface Note {
  note: string
}

/** What a person writes about what a run has made. It waits while they look something up on another page. */
export function useRunNote({ universeId, projectId, runId }: RunAddress) {
  const place = `${universeId}/${projectId}/${runId}/note`
  const [kept, keep] = useKeptWords<Note>(place)
  return {
    note: kept?.note ?? '',
    setNote: (note: string) => keep(note ? { note } : undefined),
    /** Meanwhile somebody may have begun the next note. */
    clearSent: (sent: string) => {
      const now = unsavedForm(place) as Note | undefined
      if (now?.note === sent) keep(undefined)
    },
  }
}
