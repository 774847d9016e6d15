import { type RefObject, useEffect } from 'react'

const patienceMs = 10_000

/** A dialog may lie over the button for an hour. Nobody shall be listened to for that long who can't stop it. */
export function useEndUnseenTalk(
  button: RefObject<Pick<HTMLElement, 'checkVisibility'> | null>,
  isActive: boolean,
  stop: () => void,
): void {
  useEffect(() => {
    if (!isActive) return undefined
    let seen = Date.now()
    const look = setInterval(() => {
      if (button.current?.checkVisibility({ visibilityProperty: true })) seen = Date.now()
      else if (Date.now() - seen >= patienceMs) stop()
    }, 1000)
    return () => clearInterval(look)
  }, [button, isActive, stop])
}
