import { useEffect, useState } from 'react'

const pause = 300

/** A text as it was when typing last paused, for whatever would take time at every key. */
export function useSettledText(text: string): string {
  const [settled, setSettled] = useState(text)
  useEffect(() => {
    const timer = setTimeout(() => setSettled(text), pause)
    return () => clearTimeout(timer)
  }, [text])
  // A text that has just been opened has nothing to wait for.
  return settled || text
}
