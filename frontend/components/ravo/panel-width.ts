/*
 * Holds the width of the panel and publishes it on the root element as a CSS variable and a class,
 * where styles outside the panel can read it. The width starts from local storage, changes in
 * state through setWidth, and goes back to storage only when keepWidth is called.
 */
import { useLayoutEffect, useState } from 'react'
import { readLocalStorage, writeLocalStorage } from '@/frontend/lib/session/device-storage'

const storageKey = 'tembrel-ravo-panel-width'
const usualWidth = 400
const wideWidth = 'min(900px, 90vw)'

/**
 * Keeps a width between 320 and 560 pixels: 200 becomes 320 and 700 becomes 560.
 */
export const clampPanelWidth = (width: number) => Math.min(560, Math.max(320, width))

export function readPanelWidth(): number {
  // Stored text that doesn't begin with a number falls back to 400, and a stored "900" comes out
  // as 560.
  const stored = Number.parseInt(readLocalStorage(storageKey) ?? '', 10)
  return Number.isFinite(stored) ? clampPanelWidth(stored) : usualWidth
}

/** How wide the panel is, by hand or because it holds more than the chat. The page beside it makes that room. */
export function usePanelWidth(isOpen: boolean, isWide: boolean) {
  const [width, setWidth] = useState(readPanelWidth)
  const shown = isWide ? wideWidth : `${width}px`

  // A layout effect runs before the browser paints, so the page makes room in the same frame. The
  // cleanup gives the room back when the panel unmounts.
  useLayoutEffect(() => {
    const { style, classList } = document.documentElement
    style.setProperty('--ravo-panel-width', isOpen ? shown : '0px')
    classList.toggle('ravo-panel-open', isOpen)
    return () => {
      style.setProperty('--ravo-panel-width', '0px')
      classList.remove('ravo-panel-open')
    }
  }, [isOpen, shown])

  return {
    width,
    shown,
    setWidth: (next: number) => setWidth(clampPanelWidth(next)),
    // This writes the width of the render it was made in, so it has to be taken from a render that
    // follows the last setWidth.
    keepWidth: () => writeLocalStorage(storageKey, String(width)),
  }
}
