/*
 * Draws the grip and number as one real button, so that it can be focused and moved by key as well
 * as dragged. What it does comes from dragProps, which are spread last and so win over attributes
 * set before them.
 */
import { GripVertical } from 'lucide-react'
import type { ComponentProps } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { cn } from '@/frontend/lib/styling/cn'

interface OutlineReorderHandleProps {
  kind: string
  title: string
  number: number
  /**
   * Sets only looks, title and aria-disabled. The button stays focusable, so its label can still
   * be read; refusing the drag and the keys is up to dragProps.
   */
  enabled: boolean
  dragProps: ComponentProps<'button'>
}

/** A row's number, by which the row can be moved. It belongs into a `group/row`. */
export function OutlineReorderHandle({ kind, title, number, enabled, dragProps }: OutlineReorderHandleProps) {
  const copy = useStudioCopy()
  return (
    <button
      type="button"
      aria-label={copy(
        'Move {0} {1}: {2}. Drag or use the up and down arrow keys to reorder.',
        copy(kind),
        number,
        title,
      )}
      aria-disabled={!enabled}
      title={copy(enabled ? text('Drag to reorder · ↑↓ to move') : text('Reordering unavailable'))}
      className={cn(
        'flex shrink-0 items-center gap-0.5 rounded-control py-1 pr-1 text-ui-12 text-ink-2 tabular-nums',
        enabled ? 'cursor-grab active:cursor-grabbing' : 'cursor-default opacity-50',
      )}
      {...dragProps}
    >
      <GripVertical
        className="size-3.5 opacity-40 transition-opacity group-focus-within/row:opacity-100 group-hover/row:opacity-100 motion-reduce:transition-none"
        aria-hidden
      />
      <span className="min-w-[2ch] text-left">{number}</span>
    </button>
  )
}
