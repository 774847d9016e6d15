import { type PointerEvent, useCallback, useEffect, useRef, useState } from 'react'
import { portalOpenEvent } from '@/frontend/components/ui/portal'
import { placePreview } from './preview-place'

const openingDelay = 780
const closingDelay = 220

/** Opens the preview of a card when the pointer rests on its description, and closes it soon after it has left. */
export function useDescriptionPreview() {
  const area = useRef<HTMLDivElement>(null)
  const [isPointedAt, setPointedAt] = useState(false)
  const [place, setPlace] = useState<ReturnType<typeof placePreview>>()
  const close = useCallback(() => {
    setPointedAt(false)
    setPlace(undefined)
  }, [])

  const isOpen = place !== undefined
  useEffect(() => {
    if (isPointedAt === isOpen) return undefined
    const waiting = new AbortController()
    const timer = setTimeout(
      () => {
        // The preview itself is something that opens, and listens from then on.
        waiting.abort()
        const { innerWidth: width, innerHeight: height } = window
        // A dialog that covers the card takes the pointer away without a word until it moves.
        const described =
          isPointedAt && area.current?.matches(':hover') && area.current.getBoundingClientRect()
        setPlace(described ? placePreview(described, { width, height }) : undefined)
      },
      isPointedAt ? openingDelay : closingDelay,
    )
    // A menu or dialog that opens meanwhile comes first.
    addEventListener(portalOpenEvent, close, { signal: waiting.signal })
    return () => {
      clearTimeout(timer)
      waiting.abort()
    }
  }, [isPointedAt, isOpen, close])

  const leave = () => setPointedAt(false)
  return {
    area,
    place,
    close,
    areaHandlers: {
      onPointerEnter: ({ pointerType }: PointerEvent) => setPointedAt(pointerType !== 'touch'),
      onPointerLeave: leave,
    },
    previewHandlers: { onPointerEnter: () => setPointedAt(true), onPointerLeave: leave },
  }
}
