import { useLayoutEffect } from 'react'

/**
 * Stops what the page plays aloud when something opens over it to look at or listen to. That plays by itself only
 * later. Live voices, which come from no file, go on.
 */
export function useQuietPage(isCovered = true) {
  useLayoutEffect(() => {
    if (!isCovered) return
    const media = document.querySelectorAll<HTMLMediaElement>('video[src], audio[src]')
    for (const medium of media) if (!medium.muted) medium.pause()
  }, [isCovered])
}
