import type { KeyboardEvent } from 'react'

const steps: Record<string, { x: number; y: number } | undefined> = {
  ArrowLeft: { x: -1, y: 0 },
  ArrowRight: { x: 1, y: 0 },
  ArrowUp: { x: 0, y: -1 },
  ArrowDown: { x: 0, y: 1 },
}

/** Lets the arrow keys move what can be dragged: by one step, and by ten with Shift. */
export function followArrowKeys(press: KeyboardEvent, move: (by: { x: number; y: number }) => void): void {
  const step = steps[press.key]
  if (!step) return
  press.preventDefault()
  press.stopPropagation()
  const distance = press.shiftKey ? 10 : 1
  move({ x: step.x * distance, y: step.y * distance })
}
