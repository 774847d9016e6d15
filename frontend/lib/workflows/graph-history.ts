import { emptyHistory, type History, recordStep, redoStep, undoStep } from '../history/history'
import { holdsPicks } from './copy-template'
import { patchNodes } from './graph-edits'
import type { WorkflowGraph, WorkflowNodeData, WorkflowNodePatch, WorkflowRunPatch } from './workflow-graph'

const mostSteps = 80

type Results = ReadonlyMap<string, WorkflowRunPatch>

/** What people have changed of a workflow, to be undone. What runs have made meanwhile is no step, and stays. */
export function createGraphHistory() {
  let history: History<WorkflowGraph> = emptyHistory

  const travel = (way: typeof undoStep) => (graph: WorkflowGraph, lastResults: Results) => {
    const travelled = way(history, graph)
    if (!travelled) return graph
    history = travelled.history
    return withResults(travelled.step, graph, lastResults)
  }
  return {
    /** Changes in a row with one key are one step. */
    record: (graph: WorkflowGraph, key?: string) =>
      void (history = recordStep(history, graph, mostSteps, key)),
    undo: travel(undoStep),
    redo: travel(redoStep),
    forget: () => void (history = emptyHistory),
    canUndo: () => history.past.length > 0,
    canRedo: () => history.future.length > 0,
  }
}

/** Nodes that aren't there now may have been deleted while they ran: of them, only the last run knows. */
function withResults(step: WorkflowGraph, now: WorkflowGraph, lastResults: Results): WorkflowGraph {
  const made = now.nodes.flatMap(({ id, data }) => (holdsPicks(data) ? [] : [[id, resultsOf(data)] as const]))
  const patches = [...lastResults, ...made].map(
    ([id, results]) => [id, (data: WorkflowNodeData) => (holdsPicks(data) ? {} : results)] as const,
  )
  return patchNodes(step, new Map<string, WorkflowNodePatch>(patches))
}

const resultsOf = (data: WorkflowNodeData): WorkflowRunPatch => {
  const { status, runError, order, assetUrl, assetUrls, mediaType, outputText } = data
  return { status, runError, order, assetUrl, assetUrls, mediaType, outputText }
}
