import { getDefaultNodeSettings } from '@/frontend/lib/workflows/node-fields/default-settings'
import type { WorkflowNodeKind } from '@/frontend/lib/workflows/node-kinds'
import { createWorkflowNode } from '@/frontend/lib/workflows/new-node'
import {
  toNodeOutputPatch,
  type WorkflowEdge,
  type WorkflowGraph,
  type WorkflowNodeData,
  type WorkflowNodeOutput,
} from '@/frontend/lib/workflows/workflow-graph'
import type { SampleWorld } from './sample-world'

/** What is written into the chain from a few words to a clip, and what has come of it. */
interface PortraitChain {
  portrait: string
  movement: string
  picture?: string
  clip?: string
}

const entityType = 'character'

function portraitChain({ portrait, movement, picture, clip }: PortraitChain): WorkflowGraph {
  const made = (output: WorkflowNodeOutput, isMade: unknown): Partial<WorkflowNodeData> =>
    isMade ? { ...toNodeOutputPatch(output), status: 'done' } : {}
  const node = (
    id: string,
    kind: WorkflowNodeKind,
    position: { x: number; y: number },
    fields: Partial<WorkflowNodeData>,
  ) => {
    const fresh = createWorkflowNode(kind, position, { entityType, settings: getDefaultNodeSettings(kind) })
    return { ...fresh, id, data: { ...fresh.data, ...fields } }
  }
  const link = (source: string, target: string, targetHandle: string): WorkflowEdge => ({
    id: `${source} ${target}`,
    source,
    target,
    targetHandle,
    markerEnd: { type: 'arrowclosed' },
    animated: true,
  })
  return {
    nodes: [
      node(
        'portrait',
        'prompt',
        { x: 0, y: 0 },
        {
          label: 'Portrait',
          prompt: portrait,
          ...made({ text: portrait }, picture),
        },
      ),
      node(
        'picture',
        'image',
        { x: 600, y: 0 },
        made({ assetUrl: picture, text: portrait, mediaType: 'image' }, picture),
      ),
      node(
        'movement',
        'prompt',
        { x: 600, y: -480 },
        {
          label: 'Movement',
          prompt: movement,
          ...made({ text: movement }, clip),
        },
      ),
      node(
        'clip',
        'video',
        { x: 1280, y: -240 },
        made({ assetUrl: clip, text: movement, mediaType: 'video' }, clip),
      ),
    ],
    edges: [
      link('portrait', 'picture', 'prompt'),
      link('picture', 'clip', 'start_image'),
      link('movement', 'clip', 'prompt'),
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
      portrait: 'Tove on Lantern Row at dusk, medium shot',
      movement: 'Slow push in',
      picture: file('tove-on-the-row.webp').url,
      clip: file('tove-listens.mp4').url,
    }),
  })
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
