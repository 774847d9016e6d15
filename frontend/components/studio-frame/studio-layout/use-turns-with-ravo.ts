import { useEffect, useEffectEvent, useRef } from 'react'
import { useIsAtLeast } from '@/frontend/components/ui/window-width'
import { openRavoPanel, useIsRavoPanelOpen } from './use-ravo-panel'

/**
 * For a panel at the side of an editor. Together with Ravo’s it would leave nothing of the editor in a small window: the
 * one that was opened last stays, and the editor’s own comes back when Ravo has gone.
 */
export function useTurnsWithRavo(isOpen: boolean, setOpen: (isOpen: boolean) => void) {
  const isRavoOpen = useIsRavoPanelOpen()
  const hasRoom = useIsAtLeast(1440)
  const hasSteppedAside = useRef(false)
  const wasClosedBesideRavo = useRef(false)

  const change = useEffectEvent(setOpen)
  useEffect(() => {
    const openedLast = wasClosedBesideRavo.current
    wasClosedBesideRavo.current = isRavoOpen && !isOpen
    if (hasRoom || !isRavoOpen) {
      if (hasSteppedAside.current && !isOpen) change(true)
      hasSteppedAside.current = false
    } else if (isOpen && openedLast) {
      openRavoPanel(false)
    } else if (isOpen) {
      hasSteppedAside.current = true
      change(false)
    }
  }, [isOpen, isRavoOpen, hasRoom])
}
