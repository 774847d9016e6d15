import { useEffect, useEffectEvent } from 'react'

/** Cmd/Ctrl+K, or with Shift, works everywhere, also while a person types. */
export function useFrameKey(onPress: () => void, { withShift = false } = {}) {
  const press = useEffectEvent(onPress)

  useEffect(() => {
    const listen = (event: KeyboardEvent) => {
      const { key, metaKey, ctrlKey, shiftKey, repeat } = event
      if (key.toLowerCase() !== 'k' || !(metaKey || ctrlKey) || shiftKey !== withShift) return
      event.preventDefault()
      if (!repeat) press()
    }
    window.addEventListener('keydown', listen)
    return () => window.removeEventListener('keydown', listen)
  }, [withShift])
}
