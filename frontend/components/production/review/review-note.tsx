/*
 * A controlled box for the review note: the text lives with the caller, and each change goes back
 * through setNote untrimmed.
 */
import { useId } from 'react'
import { Textarea } from '@/frontend/components/ui/textarea'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Who wants something changed says what. */
export function ReviewNote({ note, setNote }: { note: string; setNote: (note: string) => void }) {
  const copy = useStudioCopy()
  // Ties the hint to the box through aria-describedby, with an id that stays unique if several
  // notes share a page.
  const hintId = useId()
  return (
    <div>
      <Textarea
        value={note}
        aria-label={copy('Review note')}
        aria-describedby={hintId}
        placeholder={copy('Optional note for request changes or rework…')}
        onChange={(event) => setNote(event.target.value)}
        className="min-h-16"
      />
      <p id={hintId} className="mt-1.5 text-ui-12 text-pretty text-ink-2">
        {copy(
          '“{0}” keeps what your note doesn’t mention, “{1}” begins from the start. Both need a note.',
          copy('Request changes'),
          copy('Rework'),
        )}
      </p>
    </div>
  )
}
