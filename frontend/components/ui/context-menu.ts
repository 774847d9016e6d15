/*
 * Holds the shared classes of context menus and works out where such a menu stands. The hook
 * measures the panel handed to its `ref`, lets `placeContextMenu` fit it into the window, and
 * returns a style that stays hidden until a position for the current point is known.
 */
import { useLayoutEffect, useState, type CSSProperties } from 'react'

export const contextMenuPanelClass =
  'fixed z-10050 max-h-[calc(100dvh-16px)] w-max max-w-[min(20rem,calc(100vw-16px))] min-w-56 overflow-y-auto overscroll-contain ' +
  'rounded-surface border border-hairline bg-popover p-1 text-ink shadow-floating outline-none'

export const contextMenuItemClass =
  'flex min-h-7 w-full items-center gap-2 rounded-control px-2 py-1 text-left text-ui-13 outline-none select-none ' +
  'not-disabled:hover:bg-ink/10 focus-visible:bg-ink/10 focus-visible:outline-none ' +
  'disabled:cursor-not-allowed disabled:opacity-40'

export const contextMenuIconClass = 'grid size-3.5 shrink-0 place-items-center text-ink-2 [&_svg]:size-3.5'

export const contextMenuShortcutClass = 'ml-auto pl-3 text-ui-11 text-ink-2 tabular-nums'

export const contextMenuSeparatorClass = 'mx-2 my-1 h-px bg-hairline'

export interface Point {
  x: number
  y: number
}

interface Size {
  width: number
  height: number
}

/**
 * The panel class subtracts 16px from the window's size, which is this margin on both sides. The
 * two have to change together.
 */
const windowMargin = 8

/** Where a menu opened at a point stands: moved left and up as far as it would leave the window. */
export function placeContextMenu({ x, y }: Point, menu: Size, window: Size) {
  // `max` is applied last, so the left and top margins win when a menu does not fit. With a height
  // of 900 in a window of 800, the limit is 800 - 900 - 8 = -108, and the menu starts at 8.
  return {
    left: Math.max(windowMargin, Math.min(x, window.width - menu.width - windowMargin)),
    top: Math.max(windowMargin, Math.min(y, window.height - menu.height - windowMargin)),
  }
}

/** Places a menu at the pointer, before it is first painted and again when it or the window changes size. */
export function useContextMenuPosition(point: Partial<Point> | null | undefined) {
  // A state setter serves as the ref, so that mounting the panel renders again and starts the
  // effect below.
  const [panel, ref] = useState<HTMLElement | null>(null)
  const [placed, setPlaced] = useState<Point & { left: number; top: number }>()
  const x = point?.x
  const y = point?.y

  useLayoutEffect(() => {
    if (!panel || x === undefined || y === undefined) return undefined
    const place = () => {
      const size = { width: panel.offsetWidth, height: panel.offsetHeight }
      setPlaced({ x, y, ...placeContextMenu({ x, y }, size, { width: innerWidth, height: innerHeight }) })
    }
    place()
    const observer = new ResizeObserver(place)
    observer.observe(panel)
    addEventListener('resize', place)
    return () => {
      observer.disconnect()
      removeEventListener('resize', place)
    }
  }, [panel, x, y])

  // A position counts only for the point it was worked out for. After the pointer opens the menu
  // elsewhere, the old one is ignored until the panel is measured again.
  const isPlaced = placed !== undefined && placed.x === x && placed.y === y
  const style: CSSProperties = isPlaced
    ? { left: placed.left, top: placed.top, visibility: 'visible' }
    : { left: x ?? 0, top: y ?? 0, visibility: 'hidden' }
  return { ref, style }
}
