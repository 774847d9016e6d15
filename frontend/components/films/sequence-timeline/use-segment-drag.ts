import { type DragEvent, useRef, useState } from 'react'

/** Dragging one segment onto another, which then makes room for it. */
export function useSegmentDrag(onReorder: (movedId: string, targetId: string) => void) {
  const dragged = useRef<string>(undefined)
  const [targetId, setTarget] = useState<string>()
  const end = () => {
    dragged.current = undefined
    setTarget(undefined)
  }
  return {
    targetId,
    start: (shotId: string, event: DragEvent<HTMLElement>) => {
      dragged.current = shotId
      event.dataTransfer.effectAllowed = 'move'
      event.dataTransfer.setData('text/plain', shotId)
      setSegmentDragImage(event)
    },
    over: (shotId: string, event: DragEvent) => {
      event.preventDefault()
      event.dataTransfer.dropEffect = 'move'
      setTarget(shotId)
    },
    leave: (shotId: string, { currentTarget, relatedTarget }: DragEvent) => {
      // The pointer may only have gone on to another part of the same segment.
      if (currentTarget.contains(relatedTarget as Node | null)) return
      setTarget((now) => (now === shotId ? undefined : now))
    },
    drop: (shotId: string, event: DragEvent) => {
      event.preventDefault()
      const movedId = dragged.current ?? event.dataTransfer.getData('text/plain')
      end()
      if (movedId && movedId !== shotId) onReorder(movedId, shotId)
    },
    end,
  }
}

/** By itself, the browser would draw what lies around the segment, too. */
function setSegmentDragImage({
  currentTarget: segment,
  dataTransfer,
  clientX,
  clientY,
}: DragEvent<HTMLElement>) {
  const { left, top, width, height } = segment.getBoundingClientRect()
  const picture = segment.cloneNode(true) as HTMLElement
  const { borderRadius } = getComputedStyle(segment)
  Object.assign(picture.style, {
    position: 'fixed',
    left: '-10000px',
    top: '0',
    width: `${width}px`,
    height: `${height}px`,
    borderRadius,
    clipPath: `inset(0 round ${borderRadius})`,
    overflow: 'hidden',
    pointerEvents: 'none',
  })
  document.body.append(picture)
  // It must have been laid out before it is photographed.
  picture.getBoundingClientRect()
  dataTransfer.setDragImage(picture, clientX - left, clientY - top)
  requestAnimationFrame(() => picture.remove())
}
