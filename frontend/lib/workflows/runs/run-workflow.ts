import { RequestError } from '@/frontend/lib/api/request-error'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { text } from '@/frontend/lib/language/text'
import { isInsufficientCreditsError } from '@/frontend/lib/making/generations/insufficient-credits'
import { getGenerationErrorMessage } from '@/frontend/lib/making/generations/parse-generation-error'
import { linksInto } from '../graph-links'
import { toWorkflowPrompt } from '../mirror-prompt'
import { getRunOrder } from '../node-order'
import type { WorkflowPrices } from '../prices'
import { describeMissingResult, passOn, readOutput } from '../requests/node-output'
import { buildNodeRequest } from '../requests/node-request'
import { getEffectivePrompt, type WorkflowStep } from '../requests/workflow-step'
import { toNodeOutputPatch, type WorkflowNodeOutput, type WorkflowRunPatch } from '../workflow-graph'
import type { WorkflowScopeRef } from '../workflow-scope'
import { checkPrices, checkStepPrice, listNodesBefore, selectRunSet } from './run-set'
import type { RunningWorkflow, WorkflowRunOrder, WorkflowRunService } from './workflow-run'

/** Runs node after node. Rejects with a sentence for the person at the first that fails. */
export async function runWorkflow(
  workflow: RunningWorkflow,
  service: WorkflowRunService,
  { startNodeId, confirmedPrices }: WorkflowRunOrder,
): Promise<void> {
  const { scope, readGraph, writeNodes, save } = workflow
  // Whatever is changed from now on is for the next run.
  const graph = readGraph()
  const context = { scope, service, confirmedPrices, workflowId: await save() }

  const chosen = selectRunSet(graph, startNodeId)
  const order = getRunOrder({ ...graph, nodes: chosen })
  const before = listNodesBefore(graph, chosen, scope)
  await checkPrices(graph, chosen, scope, confirmedPrices, service)

  const nodes = new Map([...chosen, ...before].map((node) => [node.id, node]))
  const write = (id: string, patch: WorkflowRunPatch) => writeNodes(new Map([[id, patch]]))
  writeNodes(new Map(readGraph().nodes.map(({ id }) => [id, { status: 'idle', runError: '' }])))
  const leftOut = new Set<string>()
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
    const sources = edges.flatMap(({ source }) => nodes.get(source) ?? [])
    try {
      const output = await runWorkflowNode({ node, before: { nodes: sources, edges } }, context)
      const patch: WorkflowRunPatch = { status: 'done', runError: '', ...toNodeOutputPatch(output) }
      nodes.set(id, { ...node, data: { ...node.data, ...patch } })
      write(id, patch)
    } catch (failure) {
      const runError = sentenceFor(failure)
      write(id, { status: 'error', runError })
      throw new Error(`Node "${node.data.label}" failed: ${runError}`, { cause: failure })
    }
  }
  await save()
}

/** What a node lacks is told in its own words, whatever its title may remind of. */
function sentenceFor(failure: unknown): string {
  const said = getGenerationErrorMessage(failure, 'Workflow node failed')
  const isForMachines = failure instanceof RequestError && !isInsufficientCreditsError(failure)
  return isForMachines ? humanizeError(said) : said
}

interface RunContext {
  scope: WorkflowScopeRef
  service: WorkflowRunService
  confirmedPrices: WorkflowPrices
  workflowId: string
}

async function runWorkflowNode(step: WorkflowStep, context: RunContext): Promise<WorkflowNodeOutput> {
  const { node } = step
  const { scope, service, confirmedPrices, workflowId } = context
  const request = buildNodeRequest(step, scope)
  if (request) {
    if (request.problem) throw new Error(request.problem)
    await checkStepPrice({ ...step, request }, confirmedPrices.get(node.id), service)
    const answer = await service.generate(request, scope)
    const output = readOutput(request, answer, getEffectivePrompt(step))
    if (output) return output
    if (answer.status === 'canceled') throw new Error(text('This generation was canceled.'))
    throw new Error(describeMissingResult(request, node.data.label))
  }
  const ready = passOn(step)
  if ('problem' in ready) throw new Error(ready.problem)
  if (node.data.kind === 'prompt') {
    const { entityType } = scope
    await service.keepPrompt(toWorkflowPrompt(node, ready.output.text ?? '', { workflowId, entityType }))
  }
  return ready.output
}
