import { withFields } from '../values/document-values'
import { numberIn, recordIn } from '../values/stored-values'
import type { PlanEdge, PlanNode, ProductionPlan } from './production-plan'
import type { ProductionKind } from './production-run'
import { newPlanStep, stepCatalogEntry } from './step-catalog'

/** The steps of a plan and the order in which they depend on each other. Never changed, only replaced. */
export type PlanSteps = Pick<ProductionPlan, 'nodes' | 'edges'>

interface Place {
  x: number
  y: number
}

/** Where a step lies on the canvas. One that nobody has laid has its place in a grid. */
export function planNodePosition({ input }: PlanNode, index: number): Place {
  const canvas = recordIn(input.canvas)
  const [x, y] = [numberIn(canvas.x), numberIn(canvas.y)]
  if (x !== undefined && y !== undefined) return { x, y }
  return { x: 96 + (index % 3) * 300, y: 96 + Math.floor(index / 3) * 160 }
}

function layStep(node: PlanNode, place: Place): PlanNode {
  const canvas = recordIn(node.input.canvas)
  const [x, y] = [Math.round(place.x), Math.round(place.y)]
  return canvas.x === x && canvas.y === y
    ? node
    : { ...node, input: { ...node.input, canvas: { ...canvas, x, y } } }
}

/** All of them keep their place from then on, so that none moves by itself when another one goes. */
export const moveSteps = ({ nodes, edges }: PlanSteps, places?: ReadonlyMap<string, Place>): PlanSteps => ({
  nodes: nodes.map((node, index) => layStep(node, places?.get(node.key) ?? planNodePosition(node, index))),
  edges,
})

/** Adds a step at the end, unless productions of this format can't have it. */
export function addStep(steps: PlanSteps, kind: string, format: ProductionKind, place: Place): PlanSteps {
  const entry = stepCatalogEntry(kind)
  if (!entry?.formats.includes(format)) return steps
  const node = newPlanStep(
    entry,
    steps.nodes.map(({ key }) => key),
  )
  return { ...steps, nodes: [...steps.nodes, layStep(node, place)] }
}

/** What has no value is taken out of the step. */
export const changeStep = (
  { nodes, edges }: PlanSteps,
  key: string,
  changes: Partial<Pick<PlanNode, 'expansion' | 'gate_key' | 'optional'>>,
): PlanSteps => ({ nodes: nodes.map((node) => (node.key === key ? withFields(node, changes) : node)), edges })

/** Takes steps away, with all that leads to them or on from them. */
export function removeSteps(steps: PlanSteps, keys: readonly string[]): PlanSteps {
  const { nodes, edges } = moveSteps(steps)
  return {
    nodes: nodes.filter(({ key }) => !keys.includes(key)),
    edges: edges.filter(({ from, to }) => !keys.includes(from) && !keys.includes(to)),
  }
}

type Link = Pick<PlanEdge, 'from' | 'to'>

const isLinked = ({ edges }: PlanSteps, { from, to }: Link) =>
  edges.some((edge) => edge.from === from && edge.to === to)

/** Circles are allowed while somebody arranges the plan; they only keep it from being saved. */
export const linkSteps = (steps: PlanSteps, { from, to }: Link): PlanSteps =>
  !from || !to || from === to || isLinked(steps, { from, to })
    ? steps
    : { ...steps, edges: [...steps.edges, { from, to }] }

export const removeLinks = ({ nodes, edges }: PlanSteps, links: readonly Link[]): PlanSteps => ({
  nodes,
  edges: edges.filter((edge) => !isLinked({ nodes, edges: [...links] }, edge)),
})
