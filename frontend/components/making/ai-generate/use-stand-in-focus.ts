import { useEffectEvent, useLayoutEffect, useRef } from 'react'

/**
 * For whatever holds the button of a dialog. Where another tab has opened the dialog, its own button is gone in a
 * moment, and the focus returns to this one.
 */
export function useStandInFocus<Holder extends HTMLElement>(isOpen: boolean) {
  const holder = useRef<Holder>(null)
  const standIn = useEffectEvent(() => {
    if (!isOpen || document.activeElement?.closest('[role="dialog"]')) return
    holder.current?.querySelector('button')?.focus()
  })
  useLayoutEffect(() => standIn(), [])
  return holder
}
