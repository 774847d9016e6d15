import { createStore } from 'zustand/vanilla'
import { recordInRefusal } from '../api/seen-state'
import { type Autosave, createAutosave, type PlainSaveStatus, plainStatus } from '../autosave/autosave'
import type { Held } from '../autosave/common-ground'
import { forgetUnsavedForm, keepDraft, unsavedForm } from '../autosave/unsaved-forms'
import { saveAtTheEnd, untilStored } from '../autosave/unsaved-work'
import { humanizeError } from '../errors/humanize'
import { sameValue } from '../values/document-values'
import { validateWorkflowConnection, type WorkflowConnection } from './connections'
import { patchNodes } from './graph-edits'
import { createGraphHistory } from './graph-history'
import { areSameSteps, joinWorkflows, type WorkflowDocument } from './join-workflows'
import { normalizeWorkflowGraph } from './normalize-graph'
import { applyImageModelSwitching } from './reference-images'
import { finishWorkflowOrders, isWorkflowRunning, startWorkflowRun } from './runs/running-workflows'
import type { RunningWorkflow, WorkflowRunOrder } from './runs/workflow-run'
import {
  EMPTY_WORKFLOW_GRAPH,
  type Workflow,
  type WorkflowGraph,
  type WorkflowNode,
  type WorkflowRunPatch,
} from './workflow-graph'
import { createWorkflowRecord } from './workflow-record'
import { fetchWorkflows, readWorkflow } from './workflow-requests'
import { workflowScopeKey, type WorkflowScopeRef } from './workflow-scope'

export interface OpenWorkflowState extends WorkflowDocument {
  /** Until its scope was read, nobody knows what is stored. */
  isLoaded: boolean
  /** None while nothing is stored. */
  id?: string
  status: PlainSaveStatus
  /** Somebody else has changed the same, and the person chooses whose steps stay. */
  hasConflict: boolean
  /** Why something wasn't done, in English. */
  message?: string
  canUndo: boolean
  canRedo: boolean
}

const empty: WorkflowDocument = { title: '', graph: EMPTY_WORKFLOW_GRAPH }

export const defaultWorkflowTitle = (entityName: string): string => entityName.trim() || 'Workflow'

/** Image nodes follow what is linked to them. */
function settle(graph: WorkflowGraph): WorkflowGraph {
  const nodes = applyImageModelSwitching(graph)
  return nodes === graph.nodes ? graph : { ...graph, nodes }
}

export type OpenWorkflow = ReturnType<typeof createOpenWorkflow>

const opened = new Map<string, OpenWorkflow>()
saveAtTheEnd(() =>
  Promise.allSettled(
    [...opened.values()]
      // A run has what was ordered for its step, which the next window takes up.
      .filter((workflow) => workflow.hasEdits() || isWorkflowRunning(workflow.scope))
      .map((workflow) => workflow.save()),
  ),
)

/** The workflow of a scope. A run goes on in it, and edits wait in it, when canvas and page were left. */
export function openWorkflow(scope: WorkflowScopeRef): OpenWorkflow {
  const key = workflowScopeKey(scope)
  const workflow = opened.get(key) ?? createOpenWorkflow(scope)
  opened.set(key, workflow)
  return workflow
}

export function createOpenWorkflow(scope: WorkflowScopeRef) {
  const draftKey = `workflow/${workflowScopeKey(scope)}`
  const record = createWorkflowRecord(scope)
  const history = createGraphHistory()
  let entityName = ''
  /** What is on its way to the service. */
  let sent: WorkflowDocument | undefined
  /** What the last run has made, also while it is under way. */
  const results = new Map<string, WorkflowRunPatch>()

  const named = ({ title, graph }: WorkflowDocument) => ({
    title: title || defaultWorkflowTitle(entityName),
    graph,
  })
  const documentIn = (workflow: Workflow): Held<WorkflowDocument, string> => ({
    value: {
      title: workflow.title,
      graph: settle(normalizeWorkflowGraph(workflow.graph, scope.entityType)),
    },
    version: workflow.updated_at,
  })
  const autosave: Autosave<WorkflowDocument, string> = createAutosave(
    empty,
    {
      delay: false,
      save: store,
      join: (base, own, theirs) => joinWorkflows(named(base), named(own), theirs),
      heldIn(refusal) {
        const newest = readWorkflow(recordInRefusal(refusal))
        if (newest) record.take([newest])
        return newest && documentIn(newest)
      },
      async readAgain() {
        const list = await fetchWorkflows(scope)
        record.take(list)
        // What somebody has deleted is stored anew.
        return list[0]
          ? documentIn(list[0])
          : { value: autosave.readBase(), version: autosave.read().version }
      },
    },
    '',
  )
  /** What the service holds, as far as it was heard. */
  const stored = () => autosave.readRival() ?? autosave.readBase()
  const shown = createStore<OpenWorkflowState>()(() => ({
    ...empty,
    isLoaded: false,
    status: 'saved',
    hasConflict: false,
    canUndo: false,
    canRedo: false,
  }))
  const say = (message?: string) => shown.setState({ message })

  async function store(document: WorkflowDocument, seen?: string): Promise<string | undefined> {
    sent = document
    try {
      return await record.store(named(document), seen)
    } finally {
      sent = undefined
    }
  }

  /** What was last shown, or written here. */
  let written = empty.graph
  autosave.subscribe(() => {
    const { value, status } = autosave.read()
    // A former step would take back what others have done since.
    if (!areSameSteps(value.graph, written)) history.forget()
    written = value.graph
    shown.setState({
      ...value,
      id: record.getId(),
      status: plainStatus(status),
      hasConflict: status === 'conflict',
      canUndo: history.canUndo(),
      canRedo: history.canRedo(),
    })
    if (isSameWork(value, stored())) forgetUnsavedForm(draftKey)
    else keepDraft(draftKey, { ...value, base: autosave.readBase() } satisfies KeptWorkflow)
  })

  const read = () => autosave.read().value
  const write = (changes: Partial<WorkflowDocument>) => {
    const document = { ...read(), ...changes }
    written = document.graph
    autosave.write(document)
  }
  const show = (next: WorkflowGraph) => {
    const graph = settle(next)
    if (graph !== read().graph) write({ graph })
  }
  /** Changes in a row with one key are undone together. */
  const edit = (change: (graph: WorkflowGraph) => WorkflowGraph, key?: string) => {
    const { graph } = read()
    const changed = change(graph)
    if (changed === graph) return
    history.record(graph, key)
    show(changed)
  }

  /** What would be left if nobody had edited anything since the last save. */
  const withoutEdits = (): WorkflowDocument => {
    const document = sent ?? stored()
    return isWorkflowRunning(scope)
      ? { ...document, graph: settle(patchNodes(document.graph, results)) }
      : document
  }

  const running: RunningWorkflow = {
    scope,
    readGraph: () => read().graph,
    writeNodes: (patches) => {
      for (const [nodeId, patch] of patches) results.set(nodeId, { ...results.get(nodeId), ...patch })
      show(patchNodes(read().graph, patches))
    },
    save,
  }

  async function save(): Promise<string> {
    // The first save also stores what nobody has changed.
    if (!record.getId()) write({})
    const isSaved = await autosave.flush()
    const id = record.getId()
    if (isSaved && id) return id
    throw new Error(humanizeError(autosave.readFailure()), { cause: autosave.readFailure() })
  }

  /** Takes up what was read of its scope, and joins it with what isn't saved. */
  function take(list: readonly Workflow[]) {
    const [first] = list
    const isFirst = !shown.getState().isLoaded
    if (!record.take(list) && !isFirst) return
    const left = isFirst ? (unsavedForm(draftKey) as KeptWorkflow | undefined) : undefined
    if (first) void autosave.receive(documentIn(first))
    else if (isSameWork(read(), stored()) && !isWorkflowRunning(scope)) autosave.adopt(empty, '')
    if (left) {
      const graph = settle(normalizeWorkflowGraph(left.graph, scope.entityType))
      autosave.resume({ title: left.title, graph }, left.base ?? read())
    }
    shown.setState({ isLoaded: true, id: first?.id })
    if (isFirst && awaitedNodes().length > 0) void finishOrders()
  }

  const awaitedNodes = () => read().graph.nodes.filter(({ data }) => data.order)

  /** What was ordered before the window was loaded anew still arrives. */
  async function finishOrders(): Promise<void> {
    const ends = await finishWorkflowOrders(running)
    // Another window may have gone on with it.
    const list = await fetchWorkflows(scope).catch(() => undefined)
    if (list) take(list)
    running.writeNodes(new Map(awaitedNodes().map(({ id }) => [id, ends.get(id) ?? {}])))
    await save().catch((failure: unknown) => say(humanizeError(failure)))
  }

  return {
    scope,
    getState: shown.getState,
    subscribe: shown.subscribe,
    say,
    take,
    /** As its owner is called now. */
    nameAfter: (name: string) => void (entityName = name),
    rename: (title: string) => write({ title: title.trim() }),
    edit,
    undo: () => show(history.undo(read().graph, results)),
    redo: () => show(history.redo(read().graph, results)),
    /** Counts as unsaved, though nobody would miss it. */
    touch: () => write({}),
    connect(connection: WorkflowConnection) {
      const { graph } = read()
      const { edges, problem } = validateWorkflowConnection(connection, graph)
      say(problem)
      if (!problem) edit(() => ({ ...graph, edges }))
    },
    save,
    /** After a conflict: whose steps stay. */
    choose: autosave.choose,
    /** Whoever has only looked at it finds it saved when they come back. */
    rest() {
      say()
      const { value, status } = autosave.read()
      if (status === 'unsaved' && isSameWork(value, stored())) autosave.adopt(value)
    },
    /** Whether somebody has changed anything that isn't stored or on its way. */
    hasEdits: () => !isSameWork(read(), withoutEdits()),
    /** Gives up what was edited since the last save, and nothing that a run has made meanwhile. */
    discard() {
      const left = withoutEdits()
      autosave.adopt(sent ?? stored())
      if (isWorkflowRunning(scope)) autosave.write(left)
    },
    async run(order: WorkflowRunOrder) {
      if (isWorkflowRunning(scope)) return
      results.clear()
      say()
      // Nothing else knows which step comes next.
      say(await untilStored(startWorkflowRun(running, order)))
    },
  }
}

/** Edits that wait in the window, beside what they build on. */
interface KeptWorkflow extends WorkflowDocument {
  base?: WorkflowDocument
}

function isSameWork(one: WorkflowDocument, other: WorkflowDocument): boolean {
  if (one === other) return true
  const { nodes, edges } = one.graph
  return (
    one.title === other.title &&
    nodes.length === other.graph.nodes.length &&
    nodes.every((node, place) => {
      const twin = other.graph.nodes[place]
      return node === twin || (twin && sameValue(workOn(node), workOn(twin)))
    }) &&
    (edges === other.graph.edges || sameValue(edges, other.graph.edges))
  )
}

/** How far a run has come can be told again; what it has made can't. */
function workOn({ data, ...node }: WorkflowNode) {
  const { status: _status, runError: _runError, ...work } = data
  return { ...node, work }
}
