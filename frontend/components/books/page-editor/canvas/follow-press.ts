import type { PointerEvent } from 'react'

/** Pixels of the screen that a press may tremble before it pulls something. */
const tremble = 3

interface FollowedPress {
  onPull: (move: globalThis.PointerEvent) => void
  /** `click` when nothing was pulled, `broken` after Escape or when another thing took the pointer away. */
  onEnd: (end: 'click' | 'done' | 'broken') => void
}

/** Follows a press until the pointer is let go, wherever it is by then. Gives the way to break it off. */
export function followPress(
  press: PointerEvent,
  area: Element,
  { onPull, onEnd }: FollowedPress,
): () => void {
  const listening = new AbortController()
  const { signal } = listening
  let isPulled = false
  const end = (how: Parameters<typeof onEnd>[0]) => {
    if (signal.aborted) return
    listening.abort()
    if (area.hasPointerCapture(press.pointerId)) area.releasePointerCapture(press.pointerId)
    onEnd(how)
  }
  const endHere = () => end(isPulled ? 'done' : 'click')

  area.setPointerCapture(press.pointerId)
  const listen = (type: 'pointermove' | 'pointerup' | 'pointercancel', answer: typeof onPull) =>
    window.addEventListener(
      type,
      (event) => {
        if (event.pointerId === press.pointerId) answer(event)
      },
      { signal },
    )
  listen('pointermove', (move) => {
    isPulled ||= Math.hypot(move.clientX - press.clientX, move.clientY - press.clientY) > tremble
    if (isPulled) onPull(move)
  })
  listen('pointerup', endHere)
  listen('pointercancel', () => end(isPulled ? 'done' : 'broken'))
  // A menu that opens meanwhile would keep the release to itself.
  window.addEventListener('contextmenu', () => end('broken'), { signal })
  const leave = (key: KeyboardEvent) => {
    if (key.key !== 'Escape') return
    key.preventDefault()
    key.stopImmediatePropagation()
    end('broken')
  }
  window.addEventListener('keydown', leave, { signal, capture: true })
  return () => end('broken')
}
