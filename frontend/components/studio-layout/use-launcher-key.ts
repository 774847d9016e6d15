/*
 * Calls back on Cmd/Ctrl+K without Shift, through one listener on the window that always reaches
 * the newest callback.
 */
import { useEffect, useEffectEvent } from 'react'

/** Cmd/Ctrl+K works everywhere, also while a person types. */
export function useLauncherKey(onPress: () => void) {
  const press = useEffectEvent(onPress)

  useEffect(() => {
    const listen = (event: KeyboardEvent) => {
      const { key, metaKey, ctrlKey, shiftKey, repeat } = event
      if (key.toLowerCase() !== 'k' || !(metaKey || ctrlKey) || shiftKey) return
      event.preventDefault()
      // Held keys keep firing: the browser's own action is stopped each time, the callback runs
      // once.
      if (!repeat) press()
    }
    window.addEventListener('keydown', listen)
    return () => window.removeEventListener('keydown', listen)
  }, [])
}
