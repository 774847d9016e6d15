import { type FitViewOptions, useReactFlow } from '@xyflow/react'
import { useEffect, useEffectEvent } from 'react'
import type { GraphNode } from './graph-elements'

const focused = { padding: '22%', maxZoom: 1.25, duration: 350 } as const

/** Shows all cards once there are any, or the one for which the graph was opened. After that, the view is a person's own. */
export function useFittedView(
  nodes: readonly GraphNode[],
  focusNodeId: string | undefined,
  fitted: FitViewOptions<GraphNode>,
) {
  const { fitView } = useReactFlow<GraphNode>()
  const fitAll = useEffectEvent(() => void fitView(fitted))
  const hasCards = nodes.length > 0
  const focus = nodes.some(({ id }) => id === focusNodeId) ? focusNodeId : undefined
  useEffect(() => {
    if (!hasCards) return undefined
    const frame = requestAnimationFrame(() => {
      if (focus) void fitView({ ...focused, nodes: [{ id: focus }] })
      else fitAll()
    })
    return () => cancelAnimationFrame(frame)
  }, [hasCards, focus, fitView])
}
