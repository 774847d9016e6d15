import { text } from '../language/text'
import type { WorkflowMediaType, workflowChannels } from './media-words'

export interface WorkflowNodeKindInfo {
  /** Also the title of a new node. */
  label: string
  /** The medium whose colour its icon has; neutral without one. */
  channel?: keyof typeof workflowChannels
}

/** Everything that can stand on the canvas. */
export const workflowNodeKinds = {
  prompt: { label: text('Prompt'), channel: 'text' },
  text: { label: text('Text model'), channel: 'text' },
  image: { label: text('Image model'), channel: 'image' },
  image_mask: { label: text('Image mask'), channel: 'image' },
  video: { label: text('Video model'), channel: 'video' },
  lip_sync: { label: text('Lip sync'), channel: 'video' },
  video_sound: { label: text('Add sound'), channel: 'video' },
  veed_subtitles: { label: text('Subtitles'), channel: 'video' },
  video_upscaler: { label: text('Video upscale'), channel: 'video' },
  video_merge: { label: text('Video clip merge'), channel: 'video' },
  voice: { label: text('Voice'), channel: 'audio' },
  video_to_audio: { label: text('Video to audio'), channel: 'audio' },
  audio: { label: text('Speech & music'), channel: 'audio' },
  image_upscale: { label: text('Image upscale'), channel: 'image' },
  model_3d: { label: text('3D model'), channel: 'glb' },
  /** Older graphs hold it. Loading turns it into one of the libraries below. */
  asset: { label: text('Asset'), channel: 'mixed' },
  image_asset: { label: text('Image library'), channel: 'image' },
  video_asset: { label: text('Video library'), channel: 'video' },
  audio_asset: { label: text('Audio library'), channel: 'audio' },
  model_3d_asset: { label: text('3D library'), channel: 'glb' },
  note: { label: text('Note') },
} satisfies Record<string, WorkflowNodeKindInfo>

export type WorkflowNodeKind = keyof typeof workflowNodeKinds

export const legacyWorkflowKindAliases: ReadonlyMap<unknown, WorkflowNodeKind> = new Map([
  ['upscale', 'image_upscale'],
  ['mmaudio', 'video_sound'],
  ['sfx', 'video_sound'],
])

export const isWorkflowNodeKind = (value: unknown): value is WorkflowNodeKind =>
  typeof value === 'string' && Object.hasOwn(workflowNodeKinds, value)

/** Whatever nobody knows is shown as a note. */
export function normalizeWorkflowNodeKind(value: unknown): WorkflowNodeKind {
  const kind = legacyWorkflowKindAliases.get(value) ?? value
  return isWorkflowNodeKind(kind) ? kind : 'note'
}

const family =
  <Kind extends WorkflowNodeKind>(...kinds: Kind[]) =>
  (kind: WorkflowNodeKind): kind is Kind =>
    (kinds as WorkflowNodeKind[]).includes(kind)

/** They hold media that somebody picked. */
export const isAssetNodeKind = family('asset', 'image_asset', 'video_asset', 'audio_asset', 'model_3d_asset')

/** They work on a video that comes in. */
export const isVideoToolKind = family('lip_sync', 'video_sound', 'veed_subtitles', 'video_upscaler')
export const isAudioToolKind = family('voice', 'video_to_audio')
export const isThreeDNodeKind = family('model_3d', 'model_3d_asset')

/** Their cards open a panel of settings. */
export const hasParameterPanel = family(
  'image',
  'model_3d',
  'image_mask',
  'video',
  'lip_sync',
  'video_sound',
  'veed_subtitles',
  'video_upscaler',
  'voice',
  'video_to_audio',
  'audio',
)

/** Their cards show a price. */
export const pricedNodeKinds: ReadonlySet<WorkflowNodeKind> = new Set([
  'text',
  'image',
  'model_3d',
  'video',
  'lip_sync',
  'video_sound',
  'veed_subtitles',
  'video_upscaler',
  'voice',
  'video_to_audio',
  'audio',
  'image_upscale',
])

/** Only they have a gallery of 3D models or splats. */
export const supportsWorkflow3d = (entityType: string): boolean =>
  ['character', 'item', 'place'].includes(entityType)

/** The medium that a library always holds. */
export const assetKindMediaTypes: Partial<Record<WorkflowNodeKind, WorkflowMediaType>> = {
  image_asset: 'image',
  video_asset: 'video',
  audio_asset: 'audio',
}
