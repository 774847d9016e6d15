/*
 * Builds a fresh, idle node of a given kind from the caller's settings, the model for that kind
 * and the medium it holds. Who owns the workflow matters only for 3D kinds: it picks the default
 * model and makes an asset of a place a splat instead of a glb.
 */
import {
  assetKindMediaTypes,
  isAudioToolKind,
  isVideoToolKind,
  type WorkflowNodeKind,
  workflowNodeKinds,
} from './node-kinds'
import type { WorkflowNode, WorkflowNodeData } from './workflow-graph'
import { getDefaultWorkflow3dModel, WORKFLOW_DEFAULT_MODELS } from './workflow-models'

/** With the settings of its kind, and all that follows from whom the workflow belongs to. */
export function createWorkflowNode(
  kind: WorkflowNodeKind,
  position: WorkflowNode['position'],
  { entityType, settings }: { entityType: string; settings: Partial<WorkflowNodeData> },
): WorkflowNode {
  const model = kind === 'model_3d' ? getDefaultWorkflow3dModel(entityType) : WORKFLOW_DEFAULT_MODELS[kind]
  const shape = entityType === 'place' ? 'splat' : 'glb'
  const medium = kind === 'model_3d_asset' ? shape : assetKindMediaTypes[kind]
  // Settings are spread first, so kind, label, model and status cannot be overridden by them.
  return {
    id: nextNodeId(kind),
    type: 'workflow',
    position,
    data: {
      ...settings,
      kind,
      label: workflowNodeKinds[kind].label,
      model: model ?? '',
      status: 'idle',
      ...(kind === 'prompt' && { promptMediaType: 'text' }),
      ...(medium && { assetMediaType: medium, mediaType: medium }),
      ...(hasInstruction(kind) && { showInstruction: false }),
    },
  }
}

const hasInstruction = (kind: WorkflowNodeKind) =>
  ['image', 'model_3d', 'video', 'audio'].includes(kind) || isVideoToolKind(kind) || isAudioToolKind(kind)

let lastTime = 0

/** Two nodes can be added within a millisecond. */
function nextNodeId(kind: WorkflowNodeKind): string {
  // Never repeats within a session: two calls at 1000 give 1000 and 1001.
  lastTime = Math.max(Date.now(), lastTime + 1)
  return `${kind}-${lastTime}`
}
