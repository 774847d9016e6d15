import type { PointerEvent } from 'react'

/** Calls `pull` with how far the pointer has come since the press, in percent of an area, until it lets go. */
export function followDrag(
  press: PointerEvent<HTMLElement>,
  area: Element | null,
  pull: (moved: { x: number; y: number }) => void,
): void {
  if (press.button !== 0 || !area) return
  press.stopPropagation()
  press.preventDefault()
  const { width, height } = area.getBoundingClientRect()
  const { currentTarget: handle, clientX, clientY } = press
  handle.setPointerCapture(press.pointerId)
  const follow = (move: globalThis.PointerEvent) =>
    pull({ x: ((move.clientX - clientX) / width) * 100, y: ((move.clientY - clientY) / height) * 100 })
  handle.addEventListener('pointermove', follow)
  const letGo = () => handle.removeEventListener('pointermove', follow)
  handle.addEventListener('lostpointercapture', letGo, { once: true })
}
