import type { GenerationResult } from '../generations/generation-request'
import type { PricingCatalogMap } from '../pricing/catalog-prices'
import type { WorkflowGraph, WorkflowRunPatch } from './workflow-graph'
import type { WorkflowScopeRef } from './workflow-scope'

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

/** The service, as far as a run needs it. */
export interface WorkflowRunService {
  /** The newest prices. */
  readPrices: () => Promise<PricingCatalogMap>
  /** Has something made, and waits until it is stored. */
  generate: (address: string, body: object) => Promise<GenerationResult>
}

export interface WorkflowRunOrder {
  /** Runs only this node and all that follows it. */
  startNodeId?: string
  /** What each node was said to cost when somebody pressed the button. */
  confirmedPrices: ReadonlyMap<string, number | undefined>
}

/** Ends when all nodes have run. Rejects with a sentence for the person at the first that fails. */
export type RunWorkflow = (
  workflow: RunningWorkflow,
  service: WorkflowRunService,
  order: WorkflowRunOrder,
) => Promise<void>
