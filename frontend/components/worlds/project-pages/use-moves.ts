import { useCallback, useState } from 'react'

/** Moves scenes or chapters, and remembers whether the last new order couldn't be saved. */
export function useMoves(moveOne: (from: number, to: number) => Promise<void>) {
  const [hasFailed, setFailed] = useState(false)
  const move = useCallback(
    (from: number, to: number) => {
      setFailed(false)
      moveOne(from, to).catch(() => setFailed(true))
    },
    [moveOne],
  )
  return { move, hasFailed }
}
