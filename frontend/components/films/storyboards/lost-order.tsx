/*
 * Asks whether an order is known and reports through onFound or, after an error toast, onUnknown,
 * while drawing nothing itself.
 */
import { useEffect, useEffectEvent } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { lostAnswerMessage } from '@/frontend/lib/making/generations/lost-answer'
import { isOrderKnown } from '@/frontend/lib/making/generations/order-once'

interface LostOrderProps {
  orderKey: string
  onFound: () => void
  onUnknown: () => void
}

/** Finds out what became of an order that the page had sent before it was loaded anew. */
export function LostOrder({ orderKey, onFound, onUnknown }: LostOrderProps) {
  const copy = useStudioCopy()
  // The callbacks may be new with each render of the parent; as an effect event they stay current
  // without starting the search again.
  const tell = useEffectEvent((isKnown: boolean) => {
    if (isKnown) onFound()
    else {
      toast.error(copy(lostAnswerMessage))
      onUnknown()
    }
  })
  useEffect(() => {
    const search = new AbortController()
    const { signal } = search
    // A failed search calls neither callback, since it proves nothing about the order.
    void isOrderKnown(orderKey, signal).then(tell, () => undefined)
    return () => search.abort()
  }, [orderKey])
  return null
}
