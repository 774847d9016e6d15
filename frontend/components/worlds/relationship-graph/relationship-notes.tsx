/*
 * Shows a labelled text area whose text belongs to the caller: nothing is kept here, and each
 * change goes out through onChange and comes back as value.
 */
import { useId } from 'react'
import { Label } from '@/frontend/components/ui/label'
import { Textarea } from '@/frontend/components/ui/textarea'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** What there is to say about a relationship beside its label. */
export function RelationshipNotes({
  value,
  rows,
  onChange,
}: {
  value: string
  rows: number
  onChange: (value: string) => void
}) {
  const copy = useStudioCopy()
  // Ties the label to its text area, even when several of these stand on one page.
  const id = useId()
  return (
    <div className="flex flex-col gap-2">
      <Label htmlFor={id}>{copy('Notes (optional)')}</Label>
      <Textarea
        id={id}
        rows={rows}
        value={value}
        placeholder={copy('Longer description…')}
        className="min-h-0 resize-none"
        onChange={(event) => onChange(event.target.value)}
      />
    </div>
  )
}
