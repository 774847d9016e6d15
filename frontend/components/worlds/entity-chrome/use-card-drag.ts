import { type DragEvent, useState } from 'react'

/** Both are places in the list shown. */
export type MoveCard = (from: number, to: number) => unknown

interface DraggedCard {
  kind: string
  id: string
  index: number
}

/** The window has one pointer, and while it drags, browsers hide what. */
let dragged: DraggedCard | undefined

/** Whether the pointer has passed the middle of the card that it is over, on its way from another place. */
export function passesMiddle(
  from: number,
  over: number,
  pointerX: number,
  { left, width }: Pick<DOMRect, 'left' | 'width'>,
): boolean {
  const middle = left + width / 2
  return from < over ? pointerX >= middle : from > over && pointerX <= middle
}

/** Lets a card of a grid be dragged to another place. It moves there while it is still held. */
export function useCardDrag(kind: string, id: string, index: number, moveCard: MoveCard) {
  const [isDragged, setDragged] = useState(false)
  return {
    isDragged,
    dragProps: {
      draggable: true,
      onDragStart(event: DragEvent<HTMLElement>) {
        event.dataTransfer.effectAllowed = 'move'
        // Else only the address of its link would be dragged.
        event.dataTransfer.clearData()
        event.dataTransfer.setData('text/plain', '')
        const { left, top } = event.currentTarget.getBoundingClientRect()
        event.dataTransfer.setDragImage(event.currentTarget, event.clientX - left, event.clientY - top)
        dragged = { kind, id, index }
        setDragged(true)
      },
      onDragEnd() {
        dragged = undefined
        setDragged(false)
      },
      onDragOver(event: DragEvent<HTMLElement>) {
        if (dragged?.kind !== kind) return
        event.preventDefault()
        const from = dragged.index
        if (!passesMiddle(from, index, event.clientX, event.currentTarget.getBoundingClientRect())) return
        dragged.index = index
        moveCard(from, index)
      },
      onDrop(event: DragEvent<HTMLElement>) {
        if (dragged?.kind === kind) event.preventDefault()
      },
    },
  }
}
