/*
 * Calls a given function every five seconds while a count is above zero and the document is
 * visible, and once more as soon as it is visible again.
 */
import { useEffect, useEffectEvent } from 'react'

const pause = 5000

/** Refreshes the page while something is being made and somebody can see it. */
export function useRefreshWhileGenerating(generatingCount: number, refresh: () => void) {
  const onRefresh = useEffectEvent(refresh)
  useEffect(() => {
    if (generatingCount <= 0) return undefined
    let timer: ReturnType<typeof setInterval> | undefined
    const follow = () => {
      // Clearing first means that repeated events never leave two intervals running.
      clearInterval(timer)
      timer = document.hidden ? undefined : setInterval(onRefresh, pause)
    }
    const onVisibilityChange = () => {
      follow()
      if (!document.hidden) onRefresh()
    }
    follow()
    document.addEventListener('visibilitychange', onVisibilityChange)
    return () => {
      clearInterval(timer)
      document.removeEventListener('visibilitychange', onVisibilityChange)
    }
  }, [generatingCount])
}
