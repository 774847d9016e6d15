import { useEffect } from 'react'

const nothing = () => undefined

/**
 * Shows the picture to which a paused video was moved. Moved again right after it has arrived, it would otherwise keep
 * the one before: the browser takes care to show the new one only while somebody waits for it.
 */
export function useSoughtPictures() {
  useEffect(() => {
    const waitForPicture = ({ target }: Event) => {
      if (target instanceof HTMLVideoElement) target.requestVideoFrameCallback(nothing)
    }
    document.addEventListener('seeking', waitForPicture, true)
    return () => document.removeEventListener('seeking', waitForPicture, true)
  }, [])
}
