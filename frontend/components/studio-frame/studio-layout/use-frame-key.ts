import { useEffect, useEffectEvent } from 'react'
import { hearKeysEverywhere } from '@/frontend/components/ui/background-shortcuts'

/** Cmd/Ctrl+K, or with Shift, works everywhere, also in a dialog and while a person types. */
export function useFrameKey(onPress: () => void, { withShift = false } = {}) {
  const press = useEffectEvent(onPress)

  useEffect(
    () =>
      hearKeysEverywhere((event) => {
        const { key, metaKey, ctrlKey, shiftKey, repeat } = event
        if (key.toLowerCase() !== 'k' || !(metaKey || ctrlKey) || shiftKey !== withShift) return
        event.preventDefault()
        if (!repeat) press()
      }),
    [withShift],
  )
}
