import { text } from '@/frontend/lib/language/text'
import { foresee } from '../foresee'
import { linksInto, linksOutOf } from '../graph-links'
import {
  estimateWorkflowNodePrice,
  estimateWorkflowPrices,
  listPicturesToMeasure,
  type WorkflowPrices,
} from '../prices'
import { findUpscaleSource } from '../requests/node-request'
import type { NodeRequest, WorkflowStep } from '../requests/workflow-step'
import { getNodeTitle, type WorkflowGraph, type WorkflowNode } from '../workflow-graph'
import type { WorkflowScopeRef } from '../workflow-scope'
import type { WorkflowRunService } from './workflow-run'

type PriceReader = Pick<WorkflowRunService, 'readPriceFacts'>

/** All nodes, or one with all that follows it. */
export function selectRunSet(graph: WorkflowGraph, startNodeId?: string): readonly WorkflowNode[] {
  if (startNodeId === undefined) return graph.nodes
  const reached = new Set([startNodeId])
  // A set also goes through what is added on the way.
  for (const id of reached) {
    for (const { target } of linksOutOf(graph, id)) reached.add(target)
  }
  const nodes = graph.nodes.filter(({ id }) => reached.has(id))
  if (nodes.some(({ id }) => id === startNodeId)) return nodes
  throw new Error(text('Selected node has no runnable graph.'))
}

/**
 * The nodes before a run, as it finds them: they keep what they have made, and pass on what was written since. One that
 * has nothing yet would leave a paid request without what is linked to it.
 */
export function listNodesBefore(
  graph: WorkflowGraph,
  chosen: readonly WorkflowNode[],
  scope: WorkflowScopeRef,
): WorkflowNode[] {
  const running = new Set(chosen.map(({ id }) => id))
  const steps = foresee(graph, scope, 'kept')
  const ids = new Set(chosen.flatMap(({ id }) => linksInto(graph, id).map(({ source }) => source)))
  const before = [...ids].flatMap((id) => (running.has(id) ? [] : (steps.get(id) ?? [])))
  const unmade = before.find(({ isReady }) => !isReady)?.node.data
  if (!unmade) return before.map(({ after }) => after)
  throw new Error(`"${getNodeTitle(unmade, unmade.kind)}" has no result yet. Run the workflow from there.`)
}

/** Nothing is paid for that the person hasn't seen the price of. */
export async function checkPrices(
  graph: WorkflowGraph,
  chosen: readonly WorkflowNode[],
  scope: WorkflowScopeRef,
  confirmed: WorkflowPrices,
  service: PriceReader,
): Promise<void> {
  const steps = foresee(graph, scope, 'kept')
  if (!chosen.some(({ id }) => isPaid(steps.get(id)?.request))) return
  const facts = await readFacts(service, listPicturesToMeasure(graph, scope))
  const prices = estimateWorkflowPrices(graph, scope, facts)
  for (const { id } of chosen) {
    const price = prices.get(id)
    if (price === undefined || !Number.isFinite(price) || price < 0) {
      throw new Error(text('Price unavailable. Check the model on each unpriced step before running.'))
    }
    if (price !== confirmed.get(id)) throw pricesChanged()
  }
}

/** Prices may rise while a run goes on, and a picture may become larger than anybody could tell. */
export async function checkStepPrice(
  step: WorkflowStep & { request: NodeRequest },
  confirmed: number | undefined,
  service: PriceReader,
): Promise<void> {
  if (!isPaid(step.request)) return
  const pictures = step.request.path === 'upscale-image' ? [findUpscaleSource(step)] : []
  const price = estimateWorkflowNodePrice(step, await readFacts(service, pictures))
  if (price !== undefined && price > (confirmed ?? 0)) throw pricesChanged()
}

export const isPaid = (request?: NodeRequest) =>
  request !== undefined && request.path !== 'merge-video-clips' && request.path !== 'build-set'

const readFacts = (service: PriceReader, pictures: readonly string[]) =>
  service.readPriceFacts(pictures).catch(() => {
    throw new Error(text('Could not verify prices. Try again.'))
  })

const pricesChanged = () =>
  new Error(text('Prices changed. Review the new estimate and run again to confirm.'))
