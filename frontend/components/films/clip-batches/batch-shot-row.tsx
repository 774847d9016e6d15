/*
 * Draws one Shot of a batch as a list row with a checkbox, its frames, a few facts and a line
 * about its state. The row keeps no state of its own: ticking calls onToggle, and the owner passes
 * the new isSelected back. The button that opens the Shot stands outside the label, so pressing it
 * doesn't tick the row.
 */
import { cardClass } from '@/frontend/components/ui/card'
import { CheckboxInput } from '@/frontend/components/ui/checkbox-input'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { ClipBatchShot } from '@/frontend/lib/films/clip-batches/clip-batch'
import { formatShotNumber } from '@/frontend/lib/films/shots/shot-labels'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { stripModelProvider } from '@/frontend/lib/making/generations/model-names'
import { cn } from '@/frontend/lib/styling/cn'
import { BatchFrames } from './batch-frames'

interface BatchShotRowProps {
  shot: ClipBatchShot
  /** From 0. */
  index: number
  /** Of its model, where that is known. */
  modelLabel?: string
  isSelected: boolean
  /**
   * Turns off the checkbox and the hover and pointer styles. The button for opening the Shot still
   * works.
   */
  isDisabled: boolean
  /** What its clip would show that nobody expects. */
  concern?: string
  onToggle: () => void
  /** Shows the Shot itself, where what it lacks can be made. */
  onOpen: () => void
}

export function BatchShotRow({
  shot,
  index,
  modelLabel,
  isSelected,
  isDisabled,
  concern,
  onToggle,
  onOpen,
}: BatchShotRowProps) {
  const copy = useStudioCopy()
  const { ready, has_clip, model, duration, format } = shot
  // A concern takes the place of the note about an existing clip. Both count just for a ready
  // Shot; one that isn't ready shows its reason instead, even if it has a concern.
  const state = concern ?? (has_clip ? text('Existing clip kept · new Take optional') : text('Ready'))
  // A missing or zero duration becomes a dash, and an empty format is filtered out before joining:
  // a model labelled 'A' with 5 seconds and no format reads 'A · 5s'.
  const facts = [
    model ? (modelLabel ?? stripModelProvider(model)) : copy('Choose model'),
    copy('{0}s', duration || '—'),
    format,
  ]
  return (
    <li
      className={cn(
        cardClass,
        'flex items-center text-ui-13',
        !isDisabled && 'hover:bg-ink/4',
        isSelected && 'bg-ink/6 hover:bg-ink/8',
      )}
    >
      <label
        className={cn('flex min-w-0 flex-1 items-center gap-3 p-2 pl-3', !isDisabled && 'cursor-pointer')}
      >
        <CheckboxInput checked={isSelected} disabled={isDisabled} onChange={onToggle} />
        <span className="text-ink-2 tabular-nums">{formatShotNumber(index)}</span>
        <span
          role="group"
          aria-label={copy('Start and end frames')}
          className="h-12 w-28 shrink-0 overflow-hidden rounded-control"
        >
          <BatchFrames start={shot.start_image} end={shot.end_image} />
        </span>
        <span className="flex min-w-0 flex-1 flex-col">
          <span className="truncate font-medium">{shot.label || copy('Untitled')}</span>
          <span className="truncate text-ui-12 text-ink-2">{facts.filter(Boolean).join(' · ')}</span>
          <span className={cn('text-ui-12 text-ink-2', concern && 'text-attention', !ready && 'text-fault')}>
            {copy(ready ? state : (shot.reason ?? 'Choose model'))}
          </span>
        </span>
      </label>
      {(!ready || concern) && (
        <StudioButton size="sm" variant="ghost" className="mr-2" onClick={onOpen}>
          {copy('Open the Shot')}
        </StudioButton>
      )}
    </li>
  )
}
