/*
 * Shows Takes as a horizontal listbox with one tab stop, in which arrows, Home and End move
 * selection and focus together. The parent owns the selection: a key press works out the next id,
 * reports it through `onSelect` and then focuses that tile. Removal by keyboard goes through the
 * strip, which first moves on to a neighbour, while removal by pointer goes straight to the
 * parent. A hidden status line announces arriving Takes.
 */
import { type KeyboardEvent, useRef } from 'react'
import { useSteadyFunctions } from '@/frontend/components/ui/use-steady-functions'
import type { TakeView } from '@/frontend/lib/films/shots/shot-takes'
import { stepTakeSelection, takeEndIds, takeNumber } from '@/frontend/lib/films/takes/take-selection'
import { AddTakeButton, type AddTakeProps } from './add-take-button'
import type { BoundaryRole, FrameTool } from './frame-take-menu'
import { TakeTile } from './take-tile'
import { TAKE_TILE_SIZES, type TakeTileSize } from './take-tile-sizes'
import { useArrivalAnnouncement } from './use-arrival-announcement'

export interface TakeStripProps extends Omit<AddTakeProps, 'onAdd' | 'size'> {
  /** The Shot and the kind. */
  owner: string
  /** The newest first. */
  takes: readonly TakeView[]
  selectedId: string | undefined
  onSelect: (id: string) => void
  onRetry?: (id: string) => void
  onRemove?: (id: string) => void
  onAdd?: () => void
  onSetBoundary?: (id: string, role: BoundaryRole) => void
  onFrameTool?: (id: string, tool: FrameTool) => void
  size?: TakeTileSize
  /** Names the list. */
  label: string
}

/** The Takes of one kind that a Shot has. */
export function TakeStrip({
  owner,
  takes,
  selectedId,
  onSelect,
  onRetry,
  onRemove,
  onAdd,
  onSetBoundary,
  onFrameTool,
  size = 'md',
  label,
  ...adding
}: TakeStripProps) {
  const list = useRef<HTMLDivElement>(null)
  const announcement = useArrivalAnnouncement(owner, takes)
  // Failed Takes stay in, as they can still be focused and retried; only pending ones are left
  // out.
  const ready = takes.filter(({ status }) => status !== 'pending')
  // With nothing selected, or a pending Take selected, the first ready one takes the tab stop, so
  // that the list stays reachable by Tab. If none is ready, no tile has it.
  const tabStop = ready.find(({ id }) => id === selectedId) ?? ready[0]

  // Focus waits for the next frame, so that the new selection can be drawn first. The id is
  // escaped because it goes into a selector. Without an id nothing happens, as when the last Take
  // is removed.
  const show = (id: string | undefined) => {
    if (!id) return
    if (id !== selectedId) onSelect(id)
    requestAnimationFrame(() =>
      list.current?.querySelector<HTMLElement>(`[data-take="${CSS.escape(id)}"]`)?.focus(),
    )
  }
  const onKeyDown = (event: KeyboardEvent<HTMLElement>) => {
    // A menu that was opened from a tile has keys of its own.
    if (!event.currentTarget.contains(event.target as Node)) return
    // Combinations with these keys are left to the browser and to other shortcuts.
    if (event.altKey || event.metaKey || event.ctrlKey) return
    const { first, last } = takeEndIds(takes)
    const steps: Record<string, () => string | undefined> = {
      ArrowRight: () => stepTakeSelection(takes, selectedId, 1),
      ArrowLeft: () => stepTakeSelection(takes, selectedId, -1),
      Home: () => first,
      End: () => last,
    }
    // Other keys, such as Enter or Delete, pass on untouched to whoever handles them.
    const step = steps[event.key]
    if (!step) return
    // The page steps through the Takes by the same keys.
    event.preventDefault()
    const next = step()
    if (next !== selectedId) show(next)
  }
  const remove = (id: string) => {
    // The keyboard goes on from the tile beside, as the removed one takes the focus with it.
    const place = ready.findIndex((take) => take.id === id)
    // The next tile is preferred, then the one before. Of A, B and C, removing B goes to C, and
    // removing C goes to B. This must come before `onRemove`, while the neighbours can still be
    // found beside the removed one.
    show((ready[place + 1] ?? ready[place - 1])?.id)
    onRemove?.(id)
  }
  const tileActions = useSteadyFunctions({
    onSelect,
    onRetry,
    onRemove: onRemove && ((id: string, isByKey: boolean) => (isByKey ? remove(id) : onRemove(id))),
    onSetBoundary,
    onFrameTool,
  })

  return (
    <div className="flex min-w-0 items-center justify-center gap-2">
      <div
        ref={list}
        role="listbox"
        aria-label={label}
        aria-orientation="horizontal"
        tabIndex={-1}
        onKeyDown={onKeyDown}
        // Room for the rings, which would be cut off.
        className="-m-2 flex min-w-0 gap-2 overflow-x-auto p-2 outline-none empty:hidden"
      >
        {takes.map((take, index) => (
          <TakeTile
            key={take.id}
            take={take}
            number={takeNumber(takes, index)}
            selected={take.id === selectedId}
            size={size}
            tabIndex={take === tabStop ? 0 : -1}
            {...tileActions}
          />
        ))}
      </div>
      {onAdd && <AddTakeButton {...adding} onAdd={onAdd} size={TAKE_TILE_SIZES[size]} />}
      <p role="status" className="sr-only">
        {announcement}
      </p>
    </div>
  )
}
