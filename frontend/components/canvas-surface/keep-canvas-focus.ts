/** A card that goes takes the focus with it, and the canvas would lose its keys. Called once it was removed. */
export function keepCanvasFocus(canvasClass: string): void {
  requestAnimationFrame(() => {
    if (document.activeElement !== document.body) return
    document.querySelector<HTMLElement>(`.${canvasClass}`)?.focus({ preventScroll: true })
  })
}
