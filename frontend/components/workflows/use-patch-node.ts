import { useCallback } from 'react'
import type { PatchNode } from '@/frontend/lib/workflows/use-node-settings'
import { useWorkflowCanvas } from './canvas-context'

/** Changes one node; stays the same for as long as its card does. */
export function usePatchNode(nodeId: string): PatchNode {
  const { patchNode } = useWorkflowCanvas()
  return useCallback((patch) => patchNode(nodeId, patch), [patchNode, nodeId])
}
