import type { MouseEvent } from 'react'
import { aboveOpenOverlays } from './overlay-stack'

/** The panel of menus, lists and tooltips. */
export const popupSurfaceClass = 'border border-hairline bg-popover text-ink shadow-floating outline-none'

/** Fades and zooms in and out, and slides in 8 px from the side it opens on. */
export const popupMotionClass =
  'origin-(--transform-origin) transition-[opacity,scale,translate] duration-150 ease-out motion-reduce:transition-none ' +
  'data-starting-style:scale-96 data-starting-style:opacity-0 ' +
  'data-ending-style:scale-96 data-ending-style:opacity-0 data-ending-style:duration-100 ' +
  'data-starting-style:data-[side=bottom]:-translate-y-2 data-starting-style:data-[side=top]:translate-y-2 ' +
  'data-starting-style:data-[side=left]:translate-x-2 data-starting-style:data-[side=right]:-translate-x-2 ' +
  'data-starting-style:data-[side=inline-end]:-translate-x-2 data-starting-style:data-[side=inline-start]:translate-x-2'

/**
 * For a popup's portal: it carries the level, so that the popup's invisible backdrop lies on it too. At the
 * end of the page, where it would stand by itself, the first focus would scroll there.
 */
export const popupPortalClass = 'absolute inset-x-0 top-0'

/** A ref for a popup's positioner: draws it at the level that the popup names, never behind an open dialog. */
export function popupLevel(positioner: HTMLElement | null) {
  const portal = positioner?.closest<HTMLElement>('[data-base-ui-portal]')
  const popup = positioner?.querySelector('[data-side]')
  if (!portal || !popup) return
  portal.style.zIndex = getComputedStyle(popup).zIndex
  aboveOpenOverlays(portal)
}

/** A popup that fades away has the focus until it is gone: Enter right after Escape must choose nothing. */
export function ignoreWhileClosing(event: MouseEvent) {
  if (!event.currentTarget.hasAttribute('data-closed')) return
  event.preventDefault()
  event.stopPropagation()
}
