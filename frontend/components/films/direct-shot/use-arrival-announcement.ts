import { useState } from 'react'
import type { TakeView } from '@/frontend/lib/films/shots/shot-takes'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { takeArrivalAnnouncement } from './take-words'

/**
 * Says when a Take that was being made has arrived or failed. What differs between the lists of two owners hasn’t just
 * arrived.
 */
export function useArrivalAnnouncement(owner: string, takes: readonly TakeView[]): string {
  const copy = useStudioCopy()
  const [last, setLast] = useState({ owner, takes, said: '' })
  if (last.owner === owner && last.takes === takes) return last.said
  if (last.owner !== owner) {
    setLast({ owner, takes, said: '' })
    return ''
  }
  // The same words are only heard again when they had gone.
  const begins = takes.some(
    ({ id, status }) => status === 'pending' && last.takes.every((one) => one.id !== id),
  )
  const said = takeArrivalAnnouncement(last.takes, takes, copy) ?? (begins ? '' : last.said)
  setLast({ owner, takes, said })
  return said
}
