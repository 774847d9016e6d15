import { useState } from 'react'

/** Whether a part of the frame has ever been open: until then, nobody fetches it. */
export function useWasOpen(isOpen: boolean): boolean {
  const [wasOpen, setWasOpen] = useState(isOpen)
  if (isOpen && !wasOpen) setWasOpen(true)
  return wasOpen
}
