import { useLayoutEffect, useState } from 'react'
import { useIsAtLeast } from '@/frontend/components/ui/window-width'
import { readLocalStorage, writeLocalStorage } from '@/frontend/lib/values/device-storage'

const storageKey = 'tembrel-ravo-panel-width'
const usualWidth = 400
const wideWidth = 'min(900px, 90vw)'

export const clampPanelWidth = (width: number) => Math.min(560, Math.max(320, width))

export function readPanelWidth(): number {
  const stored = Number.parseInt(readLocalStorage(storageKey) ?? '', 10)
  return Number.isFinite(stored) ? clampPanelWidth(stored) : usualWidth
}

/**
 * How wide the panel is, by hand or because it holds more than the chat. The page beside it makes that room, unless too
 * little would be left of it: the panel then lies over it for a while.
 */
export function usePanelWidth(isOpen: boolean, isWide: boolean) {
  const [width, setWidth] = useState(readPanelWidth)
  const shown = isWide ? wideWidth : `${width}px`
  const hasRoom = useIsAtLeast(1540)
  const room = hasRoom ? shown : `${width}px`

  useLayoutEffect(() => {
    const { style, classList } = document.documentElement
    style.setProperty('--ravo-panel-width', isOpen ? room : '0px')
    classList.toggle('ravo-panel-open', isOpen)
    return () => {
      style.setProperty('--ravo-panel-width', '0px')
      classList.remove('ravo-panel-open')
    }
  }, [isOpen, room])

  return {
    width,
    shown,
    setWidth: (next: number) => setWidth(clampPanelWidth(next)),
    keepWidth: () => writeLocalStorage(storageKey, String(width)),
  }
}
