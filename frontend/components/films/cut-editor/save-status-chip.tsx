/*
 * Shows the state of saving as a small icon with words. `describeSaveStatus` picks the tone, the
 * label and whether a time belongs to it; the table here only turns the tone into an icon and a
 * colour.
 */
import { Check, CircleDashed, LoaderCircle, TriangleAlert } from 'lucide-react'
import { describeSaveStatus, type SaveStatus } from '@/frontend/lib/films/cut-editor/save-status'
import { cn } from '@/frontend/lib/styling/cn'

const tones = {
  saving: { Icon: LoaderCircle, look: 'text-attention [&_svg]:motion-safe:animate-spin' },
  unsaved: { Icon: CircleDashed, look: 'text-attention' },
  error: { Icon: TriangleAlert, look: 'text-fault' },
  saved: { Icon: Check, look: 'text-entity-place' },
  idle: { Icon: Check, look: 'text-ink-2' },
}

export function SaveStatusChip({ className, ...status }: SaveStatus & { className?: string }) {
  const shown = describeSaveStatus(status)
  if (!shown) return null
  const { Icon, look } = tones[shown.tone]
  // Becomes false when no time is wanted and undefined when nothing has been saved yet; both leave
  // out the part after the dot. The empty list takes the reader's own locale.
  const time = shown.showTime && status.lastSavedAt?.toLocaleTimeString([], { timeStyle: 'short' })
  return (
    <span
      role="status"
      className={cn('inline-flex items-center gap-1 text-ui-12 whitespace-nowrap', look, className)}
    >
      <Icon aria-hidden className="size-3.5" />
      {shown.label}
      {shown.tone === 'saving' && '…'}
      {time && ` · ${time}`}
    </span>
  )
}
