import { type DragEvent, type KeyboardEvent, useState } from 'react'

interface Row {
  id: string
}

type Side = 'top' | 'bottom'

/** The place that a row takes when it is dropped beside another. It counts after the row has left its own. */
export function placeAfterDrop(from: number, over: number, side: Side): number {
  const gap = side === 'top' ? over : over + 1
  return gap > from ? gap - 1 : gap
}

/** Lets people bring rows into another order, by dragging a row's handle or with the arrow keys on it. */
export function useOutlineReorder(
  rows: readonly Row[],
  onReorder?: (from: number, to: number) => void,
  disabled = false,
) {
  const [draggedId, setDraggedId] = useState<string>()
  const [target, setTarget] = useState<{ id: string; side: Side }>()
  const enabled = onReorder !== undefined && !disabled
  const placeOf = (id?: string) => rows.findIndex((row) => row.id === id)

  const move = (from: number, to: number) => {
    if (enabled && from >= 0 && to >= 0 && to < rows.length && from !== to) onReorder(from, to)
  }
  const endDrag = () => {
    setDraggedId(undefined)
    setTarget(undefined)
  }

  return {
    enabled,
    dropSide: ({ id }: Row) => (target?.id === id ? target.side : undefined),
    dropRowProps: ({ id }: Row) => ({
      onDragOver(event: DragEvent<HTMLElement>) {
        if (!draggedId) return
        event.preventDefault()
        const { top, height } = event.currentTarget.getBoundingClientRect()
        const side: Side = event.clientY < top + height / 2 ? 'top' : 'bottom'
        const isInPlace = placeAfterDrop(placeOf(draggedId), placeOf(id), side) === placeOf(draggedId)
        if (target?.id !== id || target.side !== side) setTarget(isInPlace ? undefined : { id, side })
      },
      onDrop(event: DragEvent<HTMLElement>) {
        if (!draggedId) return
        event.preventDefault()
        const from = placeOf(draggedId)
        if (target) move(from, placeAfterDrop(from, placeOf(target.id), target.side))
        endDrag()
      },
    }),
    dragHandleProps: ({ id }: Row) => ({
      draggable: enabled,
      onDragStart(event: DragEvent<HTMLElement>) {
        event.dataTransfer.effectAllowed = 'move'
        // The whole row follows the pointer, not only its handle.
        const row = event.currentTarget.closest('li')
        if (row) event.dataTransfer.setDragImage(row, 16, 16)
        setDraggedId(id)
      },
      onDragEnd: endDrag,
      onKeyDown(event: KeyboardEvent<HTMLElement>) {
        const step = { ArrowUp: -1, ArrowDown: 1 }[event.key]
        if (!step || !enabled) return
        event.preventDefault()
        move(placeOf(id), placeOf(id) + step)
      },
    }),
  }
}

export type OutlineReorder = ReturnType<typeof useOutlineReorder>
