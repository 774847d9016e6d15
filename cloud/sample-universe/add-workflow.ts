/*
 * Makes one chain of four nodes and sends it twice: as a workflow that has run for Tove, and as a
 * template with other words and no results. `portraitChain` describes the nodes and their links,
 * `sampleNode` fills each one up from the defaults of its kind, and `sampleLink` joins them.
 * Whether `made` is given is the whole difference between a chain that has run and one that
 * hasn’t.
 */
import { createWorkflowNode } from '@/frontend/lib/workflows/new-node'
import { getDefaultNodeSettings } from '@/frontend/lib/workflows/node-fields/default-node-settings'
import type { WorkflowNodeKind } from '@/frontend/lib/workflows/node-kinds'
import {
  toNodeOutputPatch,
  type WorkflowEdge,
  type WorkflowGraph,
  type WorkflowNode,
  type WorkflowNodeData,
  type WorkflowNodeOutput,
} from '@/frontend/lib/workflows/workflow-graph'
import type { SampleWorld } from './sample-world'

const entityType = 'character'

interface SampleNode {
  kind: WorkflowNodeKind
  at: [x: number, y: number]
  fields?: Partial<WorkflowNodeData>
  /** What has come of it. */
  made?: WorkflowNodeOutput
}

/**
 * Later spreads win: the defaults of the kind come first, then the fields of the sample, then the
 * results. The generated id gives way to the given one, which the links rely on. Without `made`,
 * spreading undefined adds nothing, so the node keeps the state it was created with.
 */
function sampleNode(id: string, { kind, at: [x, y], fields, made }: SampleNode): WorkflowNode {
  const node = createWorkflowNode(kind, { x, y }, { entityType, settings: getDefaultNodeSettings(kind) })
  const results = made && { ...toNodeOutputPatch(made), status: 'done' as const }
  return { ...node, id, data: { ...node.data, ...fields, ...results } }
}

/**
 * The id consists of both ends, as in `portrait picture`. The handle is not part of it, so two
 * links between the same pair of nodes would share an id.
 */
const sampleLink = (source: string, target: string, targetHandle: string): WorkflowEdge => ({
  id: `${source} ${target}`,
  source,
  target,
  targetHandle,
  markerEnd: { type: 'arrowclosed' },
  animated: true,
})

/**
 * With `made`, all four nodes count as done: the prompts give out their own text, the picture and
 * the clip their files.
 */
interface PortraitChain {
  portrait: string
  movement: string
  made?: { picture: string; clip: string }
}

/** From a few words to a picture, and on to a clip. */
function portraitChain({ portrait, movement, made }: PortraitChain): WorkflowGraph {
  // The keys become the ids of the nodes, and the links below name them. Whoever renames a key has
  // to rename it there too.
  const nodes: Record<string, SampleNode> = {
    portrait: {
      kind: 'prompt',
      at: [0, 0],
      fields: { label: 'Portrait', prompt: portrait },
      made: made && { text: portrait },
    },
    picture: {
      kind: 'image',
      at: [600, 0],
      made: made && { assetUrl: made.picture, text: portrait, mediaType: 'image' },
    },
    movement: {
      kind: 'prompt',
      at: [600, -480],
      fields: { label: 'Movement', prompt: movement },
      made: made && { text: movement },
    },
    clip: {
      kind: 'video',
      at: [1280, -240],
      made: made && { assetUrl: made.clip, text: movement, mediaType: 'video' },
    },
  }
  // The clip has two sources: the picture enters as its start image, the movement as its prompt.
  return {
    nodes: Object.entries(nodes).map(([id, node]) => sampleNode(id, node)),
    edges: [
      sampleLink('portrait', 'picture', 'prompt'),
      sampleLink('picture', 'clip', 'start_image'),
      sampleLink('movement', 'clip', 'prompt'),
    ],
  }
}

/** A chain that has run for Tove, and the same one to begin with for anybody. */
export async function addWorkflow({ send, ids, file }: SampleWorld): Promise<void> {
  await send('POST', '/workflows', {
    universeId: ids.universe,
    entityType,
    entityId: ids.tove,
    scope: 'entity',
    title: 'Tove at dusk',
    graph: portraitChain({
      portrait: 'Tove on Lantern Row at dusk, from below',
      movement: 'The camera slowly circles her',
      made: { picture: file('tove-from-below.webp').url, clip: file('follow-the-lamplighter.mp4').url },
    }),
  })
  // No `made` here, so the nodes carry neither outputs nor the status `done`.
  await send('POST', '/workflow-templates', {
    title: 'A portrait that comes alive',
    description: 'From a few words to a picture, and from there to a short clip.',
    tags: ['workflow', entityType, 'entity'],
    graph: portraitChain({
      portrait: 'A portrait in the last light of the day, medium shot',
      movement: 'Slow push in',
    }),
  })
}
