/*
 * Makes a component a drop target by handing it a flag and handlers to spread on an element. Only
 * a drag whose data types include the kind turns the flag on, and the drop relies on that flag
 * instead of checking again.
 */
import { type DragEvent, useState } from 'react'
import type { SceneReference } from '@/frontend/lib/records/scene'
import { parseRecord } from '@/frontend/lib/values/json-record'
import type { ReferenceKind } from './reference-kinds'

/** Takes an entity that is dragged here: its drag names its kind and holds its record. */
export function useEntityDrop(kind: ReferenceKind['type'], onDrop?: (entity: SceneReference) => void) {
  const [isOver, setIsOver] = useState(false)
  return {
    isOver,
    dropProps: {
      onDragOver(event: DragEvent) {
        if (!onDrop || !event.dataTransfer.types.includes(kind)) return
        event.preventDefault()
        setIsOver(true)
      },
      onDragLeave({ currentTarget, relatedTarget }: DragEvent) {
        // Moving onto a child fires this too; relatedTarget then lies inside, and the flag stays
        // on.
        if (!currentTarget.contains(relatedTarget as Node | null)) setIsOver(false)
      },
      onDrop(event: DragEvent) {
        if (!isOver) return
        event.preventDefault()
        setIsOver(false)
        const { id, name, ...entity } = parseRecord(event.dataTransfer.getData(kind))
        if (typeof id === 'string' && typeof name === 'string') onDrop?.({ ...entity, id, name })
      },
    },
  }
}
