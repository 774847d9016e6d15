import { useEffect, useEffectEvent } from 'react'

/** Reads again what others may change meanwhile: when the window gets the focus, and now and then while it is seen. */
export function useRereadBeside(readAgain: () => unknown, betweenReads: number) {
  const read = useEffectEvent(() => {
    if (document.visibilityState === 'visible') void readAgain()
  })
  useEffect(() => {
    const timer = setInterval(() => read(), betweenReads)
    const onFocus = () => read()
    addEventListener('focus', onFocus)
    return () => {
      clearInterval(timer)
      removeEventListener('focus', onFocus)
    }
  }, [betweenReads])
}
