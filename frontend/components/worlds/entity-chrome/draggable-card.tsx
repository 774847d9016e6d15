import type { ReactNode } from 'react'
import { type MoveCard, useCardDrag } from './use-card-drag'

interface DraggableCardProps {
  /** Cards change places only with others of their kind. */
  kind: string
  id: string
  /** Its place in the list shown. */
  index: number
  moveCard: MoveCard
  children: ReactNode
}

/** A card of a grid that can be dragged to another place. */
export function DraggableCard({ kind, id, index, moveCard, children }: DraggableCardProps) {
  const { isDragged, dragProps } = useCardDrag(kind, id, index, moveCard)
  return (
    <div
      {...dragProps}
      style={{ animationDelay: `${index * 0.05}s` }}
      className={`animate-ws-arrive cursor-move transition-opacity duration-200 motion-reduce:animate-none ${isDragged ? 'opacity-50' : ''}`}
    >
      {children}
    </div>
  )
}
