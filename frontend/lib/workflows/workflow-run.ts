import type { GenerationResult } from '../generations/generation-request'
import type { PricingCatalogMap } from '../pricing/catalog-prices'
import type { WorkflowGraph, WorkflowRunPatch } from './workflow-graph'
import type { WorkflowScopeRef } from './workflow-scope'

/** What a run needs of the world around it, which goes on when canvas and page are left. */
export interface WorkflowRunHost {
  scope: WorkflowScopeRef
  /** The present graph. A run sends what this held when it began. */
  readGraph: () => WorkflowGraph
  /** Writes into the present graph; a node that is gone meanwhile is left out. */
  writeNodes: (patches: ReadonlyMap<string, WorkflowRunPatch>) => void
  /** Stores the present graph unless it is stored, and gives the workflow's id. */
  save: () => Promise<string>
  /** The newest prices. */
  readPrices: () => Promise<PricingCatalogMap>
  /** Sends to the service, and waits until what it makes is stored. */
  request: (address: string, body: object) => Promise<GenerationResult>
}

export interface WorkflowRunOrder {
  /** Runs only this node and all that follows it. */
  startNodeId?: string
  /** What each node was said to cost when somebody pressed the button. */
  confirmedPrices: ReadonlyMap<string, number | undefined>
}
