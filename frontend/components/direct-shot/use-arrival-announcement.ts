import { useState } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { TakeView } from '@/frontend/lib/storyboards/shot-takes'
import { takeArrivalAnnouncement } from './take-words'

/** Says when a Take that was being made has arrived or failed. */
export function useArrivalAnnouncement(takes: readonly TakeView[]): string {
  const copy = useStudioCopy()
  const [last, setLast] = useState({ takes, said: '' })
  if (last.takes === takes) return last.said
  // The same words are only heard again when they had gone.
  const begins = takes.some(
    ({ id, status }) => status === 'pending' && last.takes.every((one) => one.id !== id),
  )
  const said = takeArrivalAnnouncement(last.takes, takes, copy) ?? (begins ? '' : last.said)
  setLast({ takes, said })
  return said
}
