/*
 * Shows the notes field of an asset with its save state beside the heading. The text, the state
 * and the error come from useMediaNotes, and each change goes back through edit; nothing is stored
 * here. Without a detail the field is disabled, so no notes can be typed before there is an asset
 * to save them on.
 */
import { NotebookPen } from 'lucide-react'
import { Textarea } from '@/frontend/components/ui/textarea'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { cn } from '@/frontend/lib/styling/cn'
import { DetailsSection } from './details-section'
import { type NotesSaveStatus, useMediaNotes } from './use-media-notes'

/**
 * Pending and saving share one text, so the line doesn't change when the pause ends and the
 * request starts.
 */
const saveTexts: Record<NotesSaveStatus, string> = {
  idle: '',
  pending: text('Saving…'),
  saving: text('Saving…'),
  saved: text('Saved'),
  error: text('Save failed'),
}

export function NotesSection({ detail }: { detail: MediaAsset | undefined }) {
  const copy = useStudioCopy()
  const { notes, status, error, edit } = useMediaNotes(detail)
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
      <Textarea
        rows={3}
        aria-label={copy('Notes')}
        placeholder={copy('Free-form notes (visible to you only)')}
        disabled={!detail}
        value={notes}
        onChange={(event) => edit(event.target.value)}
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
