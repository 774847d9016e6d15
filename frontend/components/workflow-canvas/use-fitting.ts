import { useNodesInitialized, useReactFlow } from '@xyflow/react'
import { useCallback, useEffect, useEffectEvent, useState } from 'react'

/** Shows all cards of a workflow once it is there. After that, the view is a person's own. */
export function useFitting(isLoaded: boolean, isEmpty: boolean) {
  const { fitView } = useReactFlow()
  const isMeasured = useNodesInitialized()
  const [isWanted, setWanted] = useState(false)
  const begin = useEffectEvent(() => setWanted(!isEmpty))
  useEffect(() => {
    if (isLoaded) begin()
  }, [isLoaded])
  useEffect(() => {
    if (!isWanted || !isMeasured) return undefined
    const frame = requestAnimationFrame(() => {
      setWanted(false)
      void fitView(fitted)
    })
    return () => cancelAnimationFrame(frame)
  }, [isWanted, isMeasured, fitView])
  /** For a graph that has just taken another one's place: its cards are measured first. */
  return useCallback(() => void requestAnimationFrame(() => setWanted(true)), [])
}

/** Results hang below their cards, and don't count as part of them. */
export const fitted = { padding: { x: 0.2, top: 0.2, bottom: 0.3 }, maxZoom: 1, duration: 180 } as const
