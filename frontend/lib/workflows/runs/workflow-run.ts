import type { GenerationResult } from '@/frontend/lib/making/generations/generation-request'
import type { WorkflowPrompt } from '../mirror-prompt'
import type { PriceFacts, WorkflowPrices } from '../prices'
import type { NodeRequest } from '../requests/workflow-step'
import type { WorkflowGraph, WorkflowRunPatch } from '../workflow-graph'
import type { WorkflowScopeRef } from '../workflow-scope'

/** The workflow that runs, which is edited meanwhile, and stays open when canvas and page are left. */
export interface RunningWorkflow {
  scope: WorkflowScopeRef
  /** The present graph. A run sends what this held when it began. */
  readGraph: () => WorkflowGraph
  /** Writes into the present graph, and leaves out nodes that are gone. */
  writeNodes: (patches: ReadonlyMap<string, WorkflowRunPatch>) => void
  /** Stores the present graph unless that is stored, and gives the workflow's id. */
  save: () => Promise<string>
}

/** What a run needs of the world outside. */
export interface WorkflowRunService {
  /** The newest prices, and how large these pictures are. */
  readPriceFacts: (pictures: readonly string[]) => Promise<PriceFacts>
  /** Has something made, and waits until it is stored. What is paid for has a key, which is given first. */
  generate: (
    request: NodeRequest,
    scope: WorkflowScopeRef,
    keepKey: (key: string) => void,
  ) => Promise<GenerationResult>
  /** Keeps a node's prompt among those of the person. */
  keepPrompt: (prompt: WorkflowPrompt) => Promise<void>
}

/** Waits for what was ordered with a key before the window was loaded anew. */
export type FollowOrder = (key: string, scope: WorkflowScopeRef) => Promise<GenerationResult>

export interface WorkflowRunOrder {
  /** Runs only this node and all that follows it. */
  startNodeId?: string
  /** What each node was said to cost when somebody pressed the button. */
  confirmedPrices: WorkflowPrices
}
