import { useCallback, useState } from 'react'

/** Moves scenes, and remembers whether the last new order couldn't be saved. */
export function useSceneMoves(moveScene: (from: number, to: number) => Promise<void>) {
  const [hasFailed, setFailed] = useState(false)
  const move = useCallback(
    (from: number, to: number) => {
      setFailed(false)
      moveScene(from, to).catch(() => setFailed(true))
    },
    [moveScene],
  )
  return { move, hasFailed }
}
