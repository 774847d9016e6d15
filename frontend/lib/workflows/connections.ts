/*
 * Decides whether a new link may join a workflow, and builds it when it may. Validation asks for
 * the first problem found and then returns either the untouched list with that problem or a longer
 * list without one. The checks run from the plainest to the costliest, so the walk along the links
 * for a loop comes last.
 */
import { linksOutOf, nodesById } from './graph-links'
import type { WorkflowMediaType } from './media-words'
import { findInputPort, getAcceptedInputTypes, getOutputTypes } from './ports'
import type { WorkflowEdge, WorkflowGraph } from './workflow-graph'

export interface WorkflowConnection {
  source: string | null
  target: string | null
  sourceHandle?: string | null
  targetHandle?: string | null
}

export const typesOverlap = (one: readonly WorkflowMediaType[], other: readonly WorkflowMediaType[]) =>
  one.some((word) => other.includes(word))

/** Whether the target leads back to the source already. */
export function wouldCreateCycle(source: string, target: string, edges: readonly WorkflowEdge[]): boolean {
  // With a link from `picture` to `seedance`, trying `seedance` to `picture` starts at `picture`,
  // reaches `seedance`, and so finds a loop. A node already reached isn't added again, so the walk
  // ends even if the graph holds a loop.
  const reached = new Set([target])
  // A set also goes through what is added on the way.
  for (const id of reached) {
    for (const edge of linksOutOf({ edges }, id)) reached.add(edge.target)
  }
  return reached.has(source)
}

/** The links with a new one, or as they were and why it can't be. */
export function validateWorkflowConnection(
  connection: WorkflowConnection,
  graph: WorkflowGraph,
): { edges: readonly WorkflowEdge[]; problem?: string } {
  const { edges } = graph
  const problem = findConnectionProblem(connection, graph)
  const { source, target, ...ports } = connection
  // A missing end is already reported as a problem; testing both again tells the compiler that
  // they are strings.
  if (problem || !source || !target) return { edges, problem }
  const id = crypto.randomUUID()
  const look = { markerEnd: { type: 'arrowclosed' }, animated: true } as const
  // The list is replaced, never pushed to, because `linksInto` and `linksOutOf` remember their
  // findings by list and would miss an added link.
  return { edges: [...edges, { id, source, target, ...ports, ...look }] }
}

/** Links name no port in several ways. */
const isSamePort = (one?: string | null, other?: string | null) => (one || undefined) === (other || undefined)

/** Why two nodes can't be linked, or nothing when they can. */
export function findConnectionProblem(
  connection: WorkflowConnection,
  { nodes, edges }: WorkflowGraph,
): string | undefined {
  const { source, target, sourceHandle, targetHandle } = connection
  if (!source || !target) return 'Connection is missing a source or target node.'
  if (source === target) return 'A node cannot connect to itself.'

  const entering = edges.filter(
    (edge) => edge.target === target && isSamePort(edge.targetHandle, targetHandle),
  )
  // This goes before the check for a single input, or a repeated link to such a port would be
  // reported as a full port.
  if (entering.some((edge) => edge.source === source && isSamePort(edge.sourceHandle, sourceHandle))) {
    return 'These ports are already connected.'
  }
  const from = nodesById(nodes).get(source)?.data
  const to = nodesById(nodes).get(target)?.data
  const port = to && findInputPort(to, targetHandle)
  if (port?.isSingle && entering.length > 0) return `"${port.id}" accepts only one input connection.`
  if (!from || !to) return 'Could not find one of the nodes for this connection.'
  if (targetHandle && !port) return `Unknown input port "${targetHandle}" on "${to.label}".`

  // When no port was found for a link that names none, whatever the node as a whole accepts
  // decides.
  const accepted = port?.accepts ?? getAcceptedInputTypes(to)
  if (accepted.length === 0) return `"${to.label}" is a source-only node and cannot accept inputs.`
  if (!typesOverlap(getOutputTypes(from), accepted)) {
    return `Cannot connect "${from.label}" to "${to.label}" because their input/output types are incompatible.`
  }
  return wouldCreateCycle(source, target, edges)
    ? 'This connection would create a loop. Workflows must stay acyclic.'
    : undefined
}
