/*
 * Works out which ports a workflow node has on its card, what they take in and what the node
 * passes on. The node's kind picks ids from one table, a second table turns these into labels and
 * media types, and the model may add a port to a video or a voice. Lookups, accepted types and
 * shown ports all build on getInputPorts, so they agree on one list. Outputs are decided by kind,
 * and for libraries by the medium they hold. No state is kept between calls.
 */
import { text } from '../language/text'
import { VOICE_CLONE_MODEL } from '../making/models/audio-models'
import { isSeedanceModel } from '../making/models/seedance'
import { inferMediaTypeFromUrl, type WorkflowMediaType } from './media-words'
import { assetKindMediaTypes, type WorkflowNodeKind } from './node-kinds'
import { getPrimaryAssetUrl, type WorkflowNodeData } from './workflow-graph'
import { normalizeWorkflowModelId, WORKFLOW_DEFAULT_MODELS } from './workflow-models'

export interface WorkflowInputPort {
  id: string
  label: string
  accepts: readonly WorkflowMediaType[]
  /** Takes one link and no more. */
  isSingle?: boolean
}

/**
 * With satisfies, the rows are checked but their keys stay literal, and WorkflowPortId is made of
 * these. A row without isSingle takes several links.
 */
const portTable = {
  prompt: { label: text('Prompt'), accepts: ['text'] },
  image_inputs: { label: text('Images'), accepts: ['image'] },
  reference_images: { label: text('References'), accepts: ['image'] },
  start_image: { label: text('Start'), accepts: ['image'], isSingle: true },
  end_image: { label: text('End'), accepts: ['image'], isSingle: true },
  source_image: { label: text('Source'), accepts: ['image'], isSingle: true },
  source_video: { label: text('Video'), accepts: ['video'], isSingle: true },
  source_audio: { label: text('Audio'), accepts: ['audio'], isSingle: true },
  voice_audio: { label: text('Voice'), accepts: ['audio'], isSingle: true },
  clips: { label: text('Clips'), accepts: ['video'] },
} satisfies Record<string, Omit<WorkflowInputPort, 'id'>>

export type WorkflowPortId = keyof typeof portTable

/**
 * Ids stand in the order of the card, top first. A kind without an entry, such as a note or a
 * library, has no inputs.
 */
const portIds: Partial<Record<WorkflowNodeKind, WorkflowPortId[]>> = {
  text: ['prompt', 'image_inputs'],
  image: ['prompt', 'reference_images'],
  image_mask: ['source_image'],
  image_upscale: ['source_image'],
  video_merge: ['clips'],
  lip_sync: ['prompt', 'source_video', 'source_audio'],
  video_sound: ['prompt', 'source_video'],
  veed_subtitles: ['prompt', 'source_video'],
  video_upscaler: ['prompt', 'source_video'],
  video: ['prompt', 'start_image', 'end_image'],
  voice: ['prompt'],
  video_to_audio: ['prompt', 'source_video'],
  audio: ['prompt'],
  model_3d: ['prompt', 'reference_images', 'source_video'],
}

/** From the top of the card's left side. Some models have one more than others. */
export function getInputPorts(data: WorkflowNodeData): WorkflowInputPort[] {
  const { kind } = data
  const ports = (portIds[kind] ?? []).map(portOf)
  // Pushing and relabelling are harmless to the tables, as map and portOf make a new array and new
  // objects on each call.
  if (kind === 'video' && isSeedanceModel(normalizeWorkflowModelId(data.model))) {
    ports.push({ ...portOf('reference_images'), label: text('Refs') })
  }
  // An empty model id falls back to the default just as a missing one does, hence || and not ??.
  const voiceModel = data.model || WORKFLOW_DEFAULT_MODELS.voice
  if (kind === 'voice' && voiceModel === VOICE_CLONE_MODEL) ports.push(portOf('voice_audio'))
  return ports
}

const portOf = (id: WorkflowPortId): WorkflowInputPort => ({ id, ...portTable[id] })

/**
 * With the ports that a former model had, for as long as links enter them: those links still feed what is paid for, so
 * they have to be seen.
 */
export function listShownPorts(data: WorkflowNodeData, linkedPorts: readonly string[]): WorkflowInputPort[] {
  const ports = getInputPorts(data)
  // Former ports come after the current ones. An id that portTable doesn't know is shown under its
  // own name and accepts nothing, so its link stays visible but no medium fits it.
  const former = linkedPorts.filter((id) => !ports.some((port) => port.id === id))
  return [
    ...ports,
    ...former.map((id) =>
      Object.hasOwn(portTable, id) ? portOf(id as WorkflowPortId) : { id, label: id, accepts: [] },
    ),
  ]
}

/**
 * A port that only a former model had isn't found here, though listShownPorts still shows it.
 */
export const findInputPort = (data: WorkflowNodeData, id: string | null | undefined) =>
  id ? getInputPorts(data).find((port) => port.id === id) : undefined

export const getAcceptedInputTypes = (data: WorkflowNodeData): WorkflowMediaType[] => [
  ...new Set(getInputPorts(data).flatMap(({ accepts }) => accepts)),
]

/** What a library holds. */
export function getAssetNodeMediaType(data: WorkflowNodeData): WorkflowMediaType {
  // 'image' and 'text' are passed over in favour of a more telling word: assetMediaType 'image'
  // with mediaType 'video' gives 'video'. If none is left, it is a picture.
  const told = [data.assetMediaType, data.mediaType, inferMediaTypeFromUrl(getPrimaryAssetUrl(data))]
  return (
    assetKindMediaTypes[data.kind] ??
    told.find((word) => word && word !== 'image' && word !== 'text') ??
    'image'
  )
}

/** What a node can pass on. Whatever is made of words passes these on, too. */
export function getOutputTypes(data: WorkflowNodeData): WorkflowMediaType[] {
  switch (data.kind) {
    case 'prompt':
    case 'note':
    case 'text':
      return ['text']
    case 'image_mask':
      return ['image']
    case 'asset':
    case 'image_asset':
    case 'video_asset':
    case 'audio_asset':
      return [getAssetNodeMediaType(data)]
    case 'model_3d_asset': {
      const word = getAssetNodeMediaType(data)
      // Until the format is known, both are offered.
      return is3D(word) ? [word] : ['glb', 'splat']
    }
    case 'model_3d':
      return is3D(data.mediaType) ? [data.mediaType, 'text'] : ['glb', 'splat', 'text']
    case 'image':
    case 'image_upscale':
      return ['image', 'text']
    case 'voice':
    case 'video_to_audio':
    case 'audio':
      return ['audio', 'text']
    // Kinds not named above count as makers of video, so a new kind of another medium needs its
    // own case.
    default:
      return ['video', 'text']
  }
}

/**
 * TypeScript infers a type guard from this comparison, which rules out undefined where
 * getOutputTypes returns the word.
 */
const is3D = (word: WorkflowMediaType | undefined) => word === 'glb' || word === 'splat'

/** What the output shows: its words only where there is nothing else. */
export function getOutputPortTypes(data: WorkflowNodeData): WorkflowMediaType[] {
  // A picture node yields image and text, and shows image alone.
  const media = getOutputTypes(data).filter((word) => word !== 'text')
  return media.length > 0 ? media : ['text']
}
