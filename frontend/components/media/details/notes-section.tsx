/*
 * Shows an asset's notes in a text field, with the state of their saving beside the heading. Until
 * the asset has been read, the view stands alone: empty, disabled and idle. Then a wrapper calls
 * the notes hook and feeds its result to the same view, which keeps no state of its own.
 */
import { NotebookPen } from 'lucide-react'
import { JoinedConflict } from '@/frontend/components/ui/joined-conflict'
import { Textarea } from '@/frontend/components/ui/textarea'
import type { AutosaveStatus } from '@/frontend/lib/autosave/autosave'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { cn } from '@/frontend/lib/styling/cn'
import { DetailsSection } from './details-section'
import { useMediaNotes } from './use-media-notes'

type NotesSaveStatus = 'idle' | AutosaveStatus

/**
 * Waiting and sending share one text, so the line doesn't change when the delay passes into the
 * request. The words are translated at rendering, since copy comes from a hook.
 */
const saveTexts: Record<NotesSaveStatus, string> = {
  idle: '',
  unsaved: text('Saving…'),
  saving: text('Saving…'),
  saved: text('Saved'),
  error: text('Save failed'),
  // The notice says it.
  conflict: '',
}

export function NotesSection({ detail }: { detail: MediaAsset | undefined }) {
  // A hook can't be called on a condition, so the choice falls between two components. The switch
  // remounts the text field, which loses no typing because it was disabled until then.
  return detail ? <OpenNotes asset={detail} /> : <Notes />
}

const OpenNotes = ({ asset }: { asset: MediaAsset }) => <Notes {...useMediaNotes(asset)} />

interface NotesProps {
  notes?: string
  status?: NotesSaveStatus
  error?: string
  /** Missing until the notes have been read. */
  edit?: (notes: string) => void
  choose?: (whose: 'own' | 'theirs') => unknown
}

function Notes({ notes = '', status = 'idle', error, edit, choose }: NotesProps) {
  const copy = useStudioCopy()
  return (
    <DetailsSection
      icon={NotebookPen}
      label={copy('Notes')}
      aside={
        <span role="status" className={cn('text-ui-12', status === 'error' ? 'text-fault' : 'text-ink-2')}>
          {copy(saveTexts[status])}
        </span>
      }
    >
      {choose && <JoinedConflict hasConflict={status === 'conflict'} choose={choose} className="mx-0 mb-0" />}
      <Textarea
        rows={3}
        aria-label={copy('Notes')}
        placeholder={copy('Free-form notes (visible to you only)')}
        disabled={!edit}
        value={notes}
        onChange={(event) => edit?.(event.target.value)}
        className="resize-y"
      />
      {error && (
        <p role="alert" className="text-ui-12 text-fault">
          {error}
        </p>
      )}
    </DetailsSection>
  )
}
