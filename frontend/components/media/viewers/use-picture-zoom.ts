/*
 * Turns wheel, mouse and touch input into a view made of a zoom and an offset. The pointer
 * handlers keep a map of the pointers held down; at each press and release takeHold reads it to
 * start a pan, a pinch or nothing, and moves are reckoned from the view at that moment. The wheel
 * takes another way, through a native listener on the element given to setStage. View and gesture
 * are tied to the address, while the held pointers are not.
 */
import { type PointerEvent, useEffect, useEffectEvent, useRef, useState } from 'react'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import {
  distanceBetween,
  isMeantTurn,
  pinchedView,
  type PictureView,
  type ScreenPoint,
  turnedWheel,
  wholePicture,
  withZoom,
} from '@/frontend/lib/media/picture-zoom'

/** What the fingers on the stage do, and the view as they took hold of it. */
type Gesture =
  | { kind: 'pan'; start: PictureView; from: ScreenPoint }
  | { kind: 'pinch'; start: PictureView; distance: number }

/** Zooms and moves the shown picture by wheel, mouse and fingers. Each picture starts whole. */
export function usePictureZoom(address: string, isEnabled: boolean) {
  const [view, changeView] = useStateOf(address, wholePicture)
  const [gesture, setGesture] = useStateOf<Gesture | undefined>(address, undefined)
  const pointers = useRef(new Map<number, ScreenPoint>())
  // State and not a ref, so that the effect below runs again when the element comes or goes.
  const [stage, setStage] = useState<HTMLElement | null>(null)

  const turnWheel = useEffectEvent((event: WheelEvent) => {
    if (!isEnabled || !isMeantTurn(event)) return
    event.preventDefault()
    changeView((now) => turnedWheel(now, event))
  })
  useEffect(() => {
    // React listens passively, which leaves the browser's own zoom in force.
    const listen = (event: WheelEvent) => turnWheel(event)
    stage?.addEventListener('wheel', listen, { passive: false })
    return () => stage?.removeEventListener('wheel', listen)
  }, [stage])

  /** Two fingers pinch; one moves a picture that is larger than the stage. */
  function takeHold(event: PointerEvent) {
    // A Map keeps the order of insertion, even when a held pointer is set again, so the two
    // fingers don't swap places.
    const [one, other] = pointers.current.values()
    const distance = one && other ? distanceBetween(one, other) : 0
    // The distance becomes a divisor during the pinch, so fingers less than a pixel apart start
    // none.
    if (distance >= 1) setGesture(() => ({ kind: 'pinch', start: view, distance }))
    else if (one && !other && view.zoom > 1) setGesture(() => ({ kind: 'pan', start: view, from: one }))
    else {
      setGesture(() => undefined)
      return
    }
    event.preventDefault()
  }

  function letGo(event: PointerEvent) {
    // Lifting one finger of a pinch lets the other go on with a pan, as long as the picture is
    // zoomed in.
    if (!pointers.current.delete(event.pointerId)) return
    takeHold(event)
  }

  const stageEvents = {
    onPointerDown(event: PointerEvent) {
      if (!isEnabled || (event.pointerType === 'mouse' && event.button !== 0)) return
      pointers.current.set(event.pointerId, { x: event.clientX, y: event.clientY })
      // Moves and the release keep coming even when the pointer leaves the stage.
      event.currentTarget.setPointerCapture(event.pointerId)
      takeHold(event)
    },
    onPointerMove(event: PointerEvent) {
      if (!pointers.current.has(event.pointerId)) return
      pointers.current.set(event.pointerId, { x: event.clientX, y: event.clientY })
      const [one, other] = pointers.current.values()
      if (gesture?.kind === 'pinch' && one && other) {
        const distance = distanceBetween(one, other)
        if (distance >= 1) changeView(() => pinchedView(gesture.start, distance / gesture.distance))
      } else if (gesture?.kind === 'pan' && one) {
        const { start, from } = gesture
        // Reckoned from the start, so no error adds up: an offset of 20, taken hold of at 100 and
        // now at 130, gives 50.
        changeView(() => ({ ...start, x: start.x + one.x - from.x, y: start.y + one.y - from.y }))
      }
    },
    onPointerUp: letGo,
    onPointerCancel: letGo,
  }
  return {
    view,
    isMoving: gesture !== undefined,
    setStage,
    stageEvents,
    zoomBy: (step: number) => changeView((now) => withZoom(now, now.zoom + step)),
    reset: () => changeView(() => wholePicture),
  }
}
