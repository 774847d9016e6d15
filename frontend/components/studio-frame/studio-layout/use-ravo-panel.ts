/*
 * Keeps one open flag for the panel at module level, so that components far apart can read it
 * through a subscription and any code can set it. The hook for the frame adds the shortcut and the
 * event for questions.
 */
import { useEffect, useSyncExternalStore } from 'react'
import { askRavoEventName } from '@/frontend/lib/ravo/chat/ask-ravo'
import { useFrameKey } from './use-frame-key'

let isOpen = false
const readers = new Set<() => void>()

export function openRavoPanel(open: boolean) {
  isOpen = open
  // Runs after the flag is written, because each reader takes its new value from it at once.
  for (const update of readers) update()
}

/** Whether the assistant stands beside the page. */
export const useIsRavoPanelOpen = () => useSyncExternalStore(follow, () => isOpen)

/** For the frame around the page. Questions from anywhere open the panel. */
export function useRavoPanel() {
  const isShown = useIsRavoPanelOpen()
  useFrameKey(() => openRavoPanel(!isShown), { withShift: true })
  useEffect(() => {
    const open = () => openRavoPanel(true)
    window.addEventListener(askRavoEventName, open)
    return () => {
      window.removeEventListener(askRavoEventName, open)
      // The flag outlives the component: without this, the next frame would start with the panel
      // open.
      openRavoPanel(false)
    }
  }, [])
  return [isShown, openRavoPanel] as const
}

function follow(update: () => void) {
  readers.add(update)
  return () => readers.delete(update)
}
