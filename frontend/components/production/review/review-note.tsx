import { Textarea } from '@/frontend/components/ui/textarea'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Who wants something changed says what. */
export function ReviewNote({ note, setNote }: { note: string; setNote: (note: string) => void }) {
  const copy = useStudioCopy()
  return (
    <Textarea
      value={note}
      aria-label={copy('Review note')}
      placeholder={copy('Optional note for request changes or rework…')}
      onChange={(event) => setNote(event.target.value)}
      className="min-h-16"
    />
  )
}
