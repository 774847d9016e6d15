import { createContext, useContext, useSyncExternalStore } from 'react'
import type { WorkflowNodePatch } from '@/frontend/lib/workflows/workflow-graph'
import type { WorkflowScopeRef } from '@/frontend/lib/workflows/workflow-scope'

/** What the graph around a node tells of it. */
export interface NodeSurroundings {
  /** In dollars; none while it can't be told. */
  price?: number
  /** For an image node, which then edits them. */
  hasReferenceImages: boolean
  /** The first picture that is linked to a mask node. */
  incomingImageUrl: string
  /** The ports that links enter, also those that its model no longer has. */
  linkedPorts: readonly string[]
}

/** What the canvas does for its cards. All of it stays the same, so that no card is drawn for it. */
export interface WorkflowCanvasContextValue {
  scope: WorkflowScopeRef
  entityName: string
  patchNode: (nodeId: string, patch: WorkflowNodePatch) => void
  deleteNode: (nodeId: string) => void
  runFrom: (nodeId: string) => void
  /** What that costs with all that follows, in words. Worked out when somebody asks. */
  tellPriceFrom: (nodeId: string) => string
  openSettings: (nodeId: string) => void
  openLibrary: (nodeId: string) => void
  /** Gives the same record until something of it changes. */
  readSurroundings: (nodeId: string) => NodeSurroundings
  subscribe: (listener: () => void) => () => void
}

export const WorkflowCanvasContext = createContext<WorkflowCanvasContextValue | undefined>(undefined)

export function useWorkflowCanvas(): WorkflowCanvasContextValue {
  const canvas = useContext(WorkflowCanvasContext)
  if (!canvas) throw new Error('Nodes stand on a workflow canvas.')
  return canvas
}

export function useNodeSurroundings(nodeId: string): NodeSurroundings {
  const { subscribe, readSurroundings } = useWorkflowCanvas()
  return useSyncExternalStore(subscribe, () => readSurroundings(nodeId))
}
