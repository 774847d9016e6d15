/*
 * Runs the chosen nodes of a workflow one after another, and picks up orders that were still open
 * when the window was loaded anew. The graph is read once to settle what runs; later readings only
 * tell which nodes are there to be reset or still to be run. Results go two ways: into a map from
 * which the next nodes take their inputs, and through `writeNodes` into the graph that is shown.
 * Both a run and a followed order end in a patch from `doneWith` or `failedBy`, which also clears
 * the kept order.
 */
import { RequestError } from '@/frontend/lib/api/request-error'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { text } from '@/frontend/lib/language/text'
import type { GenerationResult } from '@/frontend/lib/making/generations/generation-request'
import { isInsufficientCreditsError } from '@/frontend/lib/making/generations/insufficient-credits'
import { getGenerationErrorMessage } from '@/frontend/lib/making/generations/parse-generation-error'
import { linksInto } from '../graph-links'
import { inferMediaTypeFromUrl } from '../media-words'
import { toWorkflowPrompt } from '../mirror-prompt'
import { getRunOrder } from '../node-order'
import type { WorkflowPrices } from '../prices'
import { describeMissingResult, passOn, readOutput } from '../requests/node-output'
import { buildNodeRequest } from '../requests/node-request'
import { getEffectivePrompt, type WorkflowStep } from '../requests/workflow-step'
import {
  toNodeOutputPatch,
  type WorkflowNodeOrder,
  type WorkflowNodeOutput,
  type WorkflowRunPatch,
} from '../workflow-graph'
import type { WorkflowScopeRef } from '../workflow-scope'
import { checkPrices, checkStepPrice, listNodesBefore, selectRunSet } from './run-set'
import type { FollowOrder, RunningWorkflow, WorkflowRunOrder, WorkflowRunService } from './workflow-run'

/** Runs node after node. Rejects with a sentence for the person at the first that fails. */
export async function runWorkflow(
  workflow: RunningWorkflow,
  service: WorkflowRunService,
  { startNodeId, confirmedPrices }: WorkflowRunOrder,
): Promise<void> {
  const { scope, readGraph, writeNodes, save } = workflow
  // Whatever is changed from now on is for the next run.
  const graph = readGraph()
  const write = (id: string, patch: WorkflowRunPatch) => writeNodes(new Map([[id, patch]]))
  const keepOrder = (id: string, order: WorkflowNodeOrder) => write(id, { order })
  // Saving comes first because prompts are later kept under the id it gives. If it fails, the run
  // ends with nothing ordered.
  const context = { scope, service, confirmedPrices, keepOrder, workflowId: await save() }

  // All that can refuse the run stands before the first write, so a refused run leaves each node's
  // status as it was.
  const chosen = selectRunSet(graph, startNodeId)
  const order = getRunOrder({ ...graph, nodes: chosen })
  const before = listNodesBefore(graph, chosen, scope)
  await checkPrices(graph, chosen, scope, confirmedPrices, service)

  // The nodes before the run are only looked up as sources. They share no id with the chosen ones,
  // so neither replaces the other.
  const nodes = new Map([...chosen, ...before].map((node) => [node.id, node]))
  const rested: WorkflowRunPatch = { status: 'idle', runError: '', order: undefined }
  // Read anew, because nodes may have come or gone during the price check. The whole graph is
  // reset, not only the nodes that run.
  writeNodes(new Map(readGraph().nodes.map(({ id }) => [id, rested])))
  const leftOut = new Set<string>()
  // Being left out spreads along the links: if B is deleted in A > B > C, B is skipped for that
  // and C because its source was.
  for (const id of order) {
    const node = nodes.get(id)
    const edges = linksInto(graph, id)
    const isDeleted = !readGraph().nodes.some((present) => present.id === id)
    // Nobody pays for what was deleted before its turn came, nor for what would lack its result.
    if (!node || isDeleted || edges.some(({ source }) => leftOut.has(source))) {
      leftOut.add(id)
      continue
    }
    write(id, { status: 'running', runError: '' })
    // Sources have had their turn by now, so the map holds them with their fresh results.
    const sources = edges.flatMap(({ source }) => nodes.get(source) ?? [])
    try {
      const step = { node, before: { nodes: sources, edges } }
      const patch = doneWith(await runWorkflowNode(step, context))
      // Without this the following nodes would be built from the data as it was before the run.
      nodes.set(id, { ...node, data: { ...node.data, ...patch } })
      write(id, patch)
    } catch (failure) {
      const patch = failedBy(failure)
      write(id, patch)
      // Ends the loop: nodes further on stay idle, and the closing save isn't reached.
      throw new Error(`Node "${node.data.label}" failed: ${patch.runError}`, { cause: failure })
    }
  }
  await save()
}

/**
 * Waits for what a run had ordered before the window was loaded anew, and gives what its nodes have of it. Nothing else
 * is run.
 */
export async function finishOrders(
  { scope, readGraph, writeNodes }: RunningWorkflow,
  follow: FollowOrder,
): Promise<ReadonlyMap<string, WorkflowRunPatch>> {
  const ordered = readGraph().nodes.flatMap(({ id, data }) => (data.order ? [{ id, order: data.order }] : []))
  writeNodes(new Map(ordered.map(({ id }) => [id, { status: 'running' }])))
  // All orders are followed at once. Each turns its own failure into a patch, so one that fails
  // doesn't lose the others. The patches of the ends are returned to the caller, not written here.
  const ends = ordered.map(async ({ id, order }) => {
    const end = follow(order.key, scope).then((answer) => doneWith(outputOf(answer, order)))
    return [id, await end.catch(failedBy)] as const
  })
  return new Map(await Promise.all(ends))
}

/**
 * With addresses, the words are the prompt that was kept with the order, since the answer need not
 * repeat it. Without any, the answer's own text is the result. The first address decides the kind
 * for all.
 */
function outputOf(
  { status, urls = [], text: written }: GenerationResult,
  { text }: WorkflowNodeOrder,
): WorkflowNodeOutput {
  if (status === 'canceled') throw canceled()
  const [url] = urls
  return url ? { assetUrls: urls, text, mediaType: inferMediaTypeFromUrl(url) } : { text: written }
}

/**
 * Clearing `order` matters: a key left on the node would be followed again by `finishOrders`.
 */
const doneWith = (output: WorkflowNodeOutput): WorkflowRunPatch => ({
  status: 'done',
  runError: '',
  order: undefined,
  ...toNodeOutputPatch(output),
})

const failedBy = (failure: unknown): WorkflowRunPatch => ({
  status: 'error',
  runError: sentenceFor(failure),
  order: undefined,
})

/** What a node lacks is told in its own words, whatever its title may remind of. */
function sentenceFor(failure: unknown): string {
  const said = getGenerationErrorMessage(failure, 'Workflow node failed')
  // Only errors of a request are reworded. Those about credits and plain errors, such as a missing
  // input, are already sentences for the person.
  const isForMachines = failure instanceof RequestError && !isInsufficientCreditsError(failure)
  return isForMachines ? humanizeError(said) : said
}

const canceled = () => new Error(text('This generation was canceled.'))

interface RunContext {
  scope: WorkflowScopeRef
  service: WorkflowRunService
  confirmedPrices: WorkflowPrices
  workflowId: string
  keepOrder: (nodeId: string, order: WorkflowNodeOrder) => void
}

/**
 * A node either has a request, which is checked, priced and sent, or makes nothing itself and
 * passes on what it holds or receives.
 */
async function runWorkflowNode(step: WorkflowStep, context: RunContext): Promise<WorkflowNodeOutput> {
  const { node } = step
  const { scope, service, confirmedPrices, workflowId, keepOrder } = context
  const request = buildNodeRequest(step, scope)
  if (request) {
    // Comes before the price and the sending, so nothing is ordered for a node that lacks an
    // input.
    if (request.problem) throw new Error(request.problem)
    // Checked again at each step, as earlier ones may have taken long. Only a higher price than
    // the confirmed one stops it; a lower one goes through.
    await checkStepPrice({ ...step, request }, confirmedPrices.get(node.id), service)
    const prompt = getEffectivePrompt(step)
    // The key is kept while the answer is still awaited, together with the prompt, so that
    // `finishOrders` can give the result its words after a reload.
    const answer = await service.generate(request, scope, (key) => keepOrder(node.id, { key, text: prompt }))
    const output = readOutput(request, answer, prompt)
    if (output) return output
    // A canceled order has no output either, so it is told apart before the general message about
    // a missing result.
    if (answer.status === 'canceled') throw canceled()
    throw new Error(describeMissingResult(request, node.data.label))
  }
  const ready = passOn(step)
  if ('problem' in ready) throw new Error(ready.problem)
  // Awaited, so a prompt that can't be kept fails its node like any other step.
  if (node.data.kind === 'prompt') {
    const { entityType } = scope
    await service.keepPrompt(toWorkflowPrompt(node, ready.output.text ?? '', { workflowId, entityType }))
  }
  return ready.output
}
