import { useEffect, useState } from 'react'

/** Milliseconds. A view that closes leaves its memory only little by little. */
const rest = 1500

/** Whether no large view has been open for a while: only then splats are drawn for their tiles. */
export function useQuiet(isViewOpen: boolean): boolean {
  const [isQuiet, setQuiet] = useState(true)
  if (isViewOpen && isQuiet) setQuiet(false)
  useEffect(() => {
    if (isViewOpen) return undefined
    const wait = setTimeout(() => setQuiet(true), rest)
    return () => clearTimeout(wait)
  }, [isViewOpen])
  return isQuiet && !isViewOpen
}
