import { rememberPlace } from './focus-place'

export interface OpenOverlay {
  id: string
  /** Set once the overlay is in the page. */
  element: HTMLElement | null
  /** Where the focus goes when the overlay closes. */
  returnFocus: HTMLElement | null
  /** Also finds the neighbour of what has opened it, which may be deleted by then. */
  giveFocusBack?: () => void
  onKeyDown: (event: KeyboardEvent) => void
}

/** The open overlays of the whole Studio; the last one was opened last and is the top. */
export const overlayStack: OpenOverlay[] = []

let lastOverlayNumber = 0

export function nextOverlayId(prefix: string) {
  lastOverlayNumber += 1
  return `${prefix}-${lastOverlayNumber}`
}

/** Puts an overlay on top, also when it stood further down. */
export function pushOverlay(overlay: OpenOverlay) {
  takeOut(overlay.id)
  overlay.giveFocusBack = overlay.returnFocus ? rememberPlace(overlay.returnFocus) : undefined
  overlayStack.push(overlay)
  document.addEventListener('keydown', passKeyToTop)
}

/** Takes an overlay out and gives the focus back, unless it has moved on to a living element meanwhile. */
export function removeOverlay(id: string) {
  const above = overlayStack[overlayStack.findIndex((overlay) => overlay.id === id) + 1]
  const overlay = takeOut(id)
  if (overlayStack.length === 0) document.removeEventListener('keydown', passKeyToTop)
  if (!overlay) return

  if (above && overlay.element?.contains(above.returnFocus)) {
    above.returnFocus = overlay.returnFocus
    above.giveFocusBack = overlay.giveFocusBack
  }
  const focused = document.activeElement
  const focusIsFree = !focused || focused === document.body || overlay.element?.contains(focused)
  if (above || !focusIsFree) return
  overlay.giveFocusBack?.()
  // Whatever opened it may be gone. Who works in a dialog stays there.
  if (document.activeElement === document.body) overlayStack.at(-1)?.element?.focus({ preventScroll: true })
}

function takeOut(id: string) {
  const index = overlayStack.findIndex((overlay) => overlay.id === id)
  return index < 0 ? undefined : overlayStack.splice(index, 1)[0]
}

/** One listener for all overlays: with one each, a single Escape would close several. */
export function passKeyToTop(event: KeyboardEvent) {
  // While Japanese text is composed, Escape and Tab belong to the composition.
  if (event.defaultPrevented || event.isComposing) return
  overlayStack.at(-1)?.onKeyDown(event)
}

/** The level at which a surface is drawn in the page, from its outermost positioned ancestor with one. */
function drawnLevel(element: HTMLElement | null) {
  let level = 0
  for (let part = element; part; part = part.parentElement) {
    level = Number.parseInt(getComputedStyle(part).zIndex, 10) || level
  }
  return level
}

/**
 * A ref for surfaces that may open over any other: keeps their own level, or goes just above the highest
 * open overlay. Behind a viewer on a higher level they would seem to hang.
 */
export function aboveOpenOverlays(surface: HTMLElement | null) {
  if (!surface) return
  const highest = Math.max(...overlayStack.map((overlay) => drawnLevel(overlay.element)))
  if (highest >= drawnLevel(surface)) surface.style.zIndex = String(highest + 1)
}
