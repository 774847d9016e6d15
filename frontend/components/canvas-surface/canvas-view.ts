import type { Edge, Node } from '@xyflow/react'
import { useState } from 'react'

/** Follows what was built, and keeps what only the screen knows of it. */
export function useCanvasView<Element extends Node | Edge>(built: readonly Element[]) {
  const [last, setLast] = useState(built)
  const [shown, setShown] = useState<Element[]>(() => [...built])
  if (last !== built) {
    setLast(built)
    setShown(keepView(shown, built))
  }
  return [shown, setShown] as const
}

/**
 * What was just built, as it is on the screen: selected and measured, and where the pointer holds it. Elements in
 * which nothing has changed stay the same objects, and aren't drawn again.
 */
export function keepView<Element extends Node | Edge>(
  shown: readonly Element[],
  built: readonly Element[],
): Element[] {
  const known = new Map(shown.map((element) => [element.id, element]))
  return built.map((element) => {
    const now = known.get(element.id)
    if (!now) return element
    const data = isAlike(now.data, element.data) ? now.data : element.data
    if (!('position' in now) || !('position' in element)) {
      const isSame = now.className === element.className && now.ariaLabel === element.ariaLabel
      if (data === now.data && isSame) return now
      return { ...element, selected: now.selected }
    }
    const position = now.dragging || isAlike(now.position, element.position) ? now.position : element.position
    if (data === now.data && position === now.position) return now
    return { ...now, ...element, data, position, ...(now.measured && { measured: now.measured }) }
  })
}

/** Whether two records of one shape hold the same values. */
function isAlike(one: object | undefined, other: object | undefined): boolean {
  if (one === other) return true
  const names = Object.keys({ ...one, ...other }) as (keyof typeof one)[]
  return names.every((name) => Object.is(one?.[name], other?.[name]))
}
