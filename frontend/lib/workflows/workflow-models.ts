import { text } from '../language/text'
import {
  KLING_VIDEO_TO_AUDIO_MODEL,
  MUSIC_MODEL,
  SPEECH_MODEL,
  VOICE_CLONE_MODEL,
  VOICE_DESIGN_MODEL,
} from '../making/models/audio-models'
import { FLUX_PRO_EDIT_MODEL, FLUX_PRO_TEXT_TO_IMAGE_MODEL } from '../making/models/flux'
import {
  CRYSTAL_UPSCALER_MODEL,
  findImageFamily,
  IMAGE_MODEL_OPTIONS,
  isCurrentImageModel,
} from '../making/models/image-models'
import { KLING_V4_MODEL } from '../making/models/kling'
import { MINIMAX_H3_LORA_MODEL, MINIMAX_H3_MAX_TURBO_MODEL } from '../making/models/minimax-h3'
import { textModelTab, type ModelOption } from '../making/models/model-tabs'
import { BUILD_SET_OPTION, HUNYUAN3D_PRO_MODEL, PIXAL3D_MODEL } from '../making/models/models-3d'
import { SEEDANCE_25_MODEL } from '../making/models/seedance'
import { VEO_FAST_MODEL, VEO_MODEL } from '../making/models/veo'
import {
  LIP_SYNC_MODEL,
  MMAUDIO_MODEL,
  SFX_VIDEO_TO_VIDEO_MODEL,
  SUBTITLES_MODEL,
  VIDEO_UPSCALER_MODEL,
} from '../making/models/video-tools'
import { normalizeWorkflowNodeKind, type WorkflowNodeKind, workflowNodeKinds } from './node-kinds'

type ByKind<Value> = Partial<Record<WorkflowNodeKind, Value>>

const objectModels: readonly ModelOption[] = [
  { value: PIXAL3D_MODEL, label: 'Pixal 3D' },
  { value: HUNYUAN3D_PRO_MODEL, label: 'Hunyuan3D Pro' },
]
const setBuilder: ModelOption = { ...BUILD_SET_OPTION, label: text('Build set · review views') }

/** What a node can run on. Its first model stands in for those that nobody knows any more. */
export const WORKFLOW_MODEL_OPTIONS: ByKind<readonly ModelOption[]> = {
  text: textModelTab.models,
  image: IMAGE_MODEL_OPTIONS,
  video: [
    { value: KLING_V4_MODEL, label: 'Kling 4' },
    { value: MINIMAX_H3_LORA_MODEL, label: 'MiniMax H3 LoRA' },
    { value: MINIMAX_H3_MAX_TURBO_MODEL, label: 'MiniMax H3 Max Turbo' },
    { value: SEEDANCE_25_MODEL, label: 'Seedance 2.5' },
    { value: VEO_MODEL, label: 'Veo 3.1' },
    { value: VEO_FAST_MODEL, label: 'Veo 3.1 Fast' },
  ],
  audio: [
    { value: SPEECH_MODEL, label: 'MiniMax Speech HD' },
    { value: MUSIC_MODEL, label: text('Music generation') },
  ],
  video_sound: [
    { value: MMAUDIO_MODEL, label: 'MMAudio v2' },
    { value: SFX_VIDEO_TO_VIDEO_MODEL, label: 'SFX 2.0' },
  ],
  voice: [
    { value: VOICE_CLONE_MODEL, label: 'MiniMax Voice Cloning' },
    { value: VOICE_DESIGN_MODEL, label: 'MiniMax Voice Design' },
  ],
  image_upscale: [{ value: CRYSTAL_UPSCALER_MODEL, label: 'Crystal Upscaler' }],
  model_3d: objectModels,
}

/** Each of these tools has one model, and is called by its own name. */
const FIXED_TOOL_MODELS: ByKind<string> = {
  lip_sync: LIP_SYNC_MODEL,
  veed_subtitles: SUBTITLES_MODEL,
  video_upscaler: VIDEO_UPSCALER_MODEL,
  video_to_audio: KLING_VIDEO_TO_AUDIO_MODEL,
}

/** What a new node starts with. */
export const WORKFLOW_DEFAULT_MODELS: ByKind<string> = {
  ...FIXED_TOOL_MODELS,
  ...Object.fromEntries(
    Object.entries(WORKFLOW_MODEL_OPTIONS).map(([kind, [first]]) => [kind, first?.value]),
  ),
}

export const getWorkflowModelOptions = (kind: WorkflowNodeKind): readonly ModelOption[] =>
  WORKFLOW_MODEL_OPTIONS[kind] ?? []

/** A place has a set built; all else gets a model made. */
export const getWorkflow3dModelOptions = (entityType?: string): readonly ModelOption[] =>
  entityType === 'place' ? [setBuilder] : objectModels

export const getWorkflowModelOptionsForScope = (kind: WorkflowNodeKind, entityType?: string) =>
  kind === 'model_3d' ? getWorkflow3dModelOptions(entityType) : getWorkflowModelOptions(kind)

export const getDefaultWorkflow3dModel = (entityType: string): string =>
  entityType === 'place' ? setBuilder.value : PIXAL3D_MODEL

/** Brings the names that Veo had before to its present ones. */
export function normalizeWorkflowModelId(model: string): string {
  const name = model.trim().toLowerCase()
  if (name === 'veo3-fast' || name === 'veo3.1-fast') return VEO_FAST_MODEL
  return name === VEO_MODEL ? VEO_MODEL : model.trim()
}

/** Each image model has a twin that edits pictures. People choose neither: it follows from what is linked. */
export function toTextToImageModel(model: string): string {
  if (model === FLUX_PRO_EDIT_MODEL) return FLUX_PRO_TEXT_TO_IMAGE_MODEL
  const family = findImageFamily(model)
  return model === family?.editModel ? family.textModel : model.replace(/\/edit$/, '')
}

export function switchImageModelForReferences(model: string, hasReferences: boolean): string {
  const family = findImageFamily(model)
  if (family) return hasReferences ? family.editModel : family.textModel
  return hasReferences ? model : toTextToImageModel(model)
}

export const isSwitchableImageModel = isCurrentImageModel

/** What a model is called on a node of this kind. One that no list holds is its own name. */
export function getWorkflowModelLabel(model: string, kind: WorkflowNodeKind): string {
  if (FIXED_TOOL_MODELS[kind]) return workflowNodeKinds[kind].label
  const name = toTextToImageModel(model)
  const options = [...getWorkflowModelOptions(kind), setBuilder]
  return options.find(({ value }) => value === name)?.label ?? name
}

/** The models that a node can have. A tool with a single one offers no choice. */
function listModels(kind: WorkflowNodeKind, entityType?: string): string[] {
  const fixed = FIXED_TOOL_MODELS[kind]
  if (fixed) return [fixed]
  // Nobody knows yet for whom a template will be used.
  const isForAnybody = kind === 'model_3d' && entityType === undefined
  const options = isForAnybody
    ? [...objectModels, setBuilder]
    : getWorkflowModelOptionsForScope(kind, entityType)
  return options.map(({ value }) => value)
}

/** A present model for a stored one, which may be old or missing. */
export function resolveWorkflowModel(kind: WorkflowNodeKind, stored: string, entityType?: string): string {
  const model = currentName(kind, stored)
  const models = listModels(kind, entityType)
  if (models.includes(model)) return model
  const isMeant = (value: string) => model.includes(value.replace('fal-ai/', '').replace('openai/', ''))
  return models.find(isMeant) ?? models[0] ?? model
}

function currentName(kind: WorkflowNodeKind, stored: string): string {
  if (kind === 'video') return normalizeWorkflowModelId(stored)
  return kind === 'image' ? toTextToImageModel(stored.trim()) : stored.trim()
}

const toolsOf: ByKind<readonly WorkflowNodeKind[]> = {
  video: ['lip_sync', 'video_sound', 'veed_subtitles', 'video_upscaler'],
  audio: ['voice', 'video_to_audio'],
}

/** Older graphs keep tools as nodes of their medium: such a node becomes the tool that its model is. */
export function resolveWorkflowNodeModel(storedKind: unknown, stored: string, entityType?: string) {
  const named = normalizeWorkflowNodeKind(storedKind)
  const kind = toolsOf[named]?.find((tool) => listModels(tool).includes(stored.trim())) ?? named
  return { kind, model: resolveWorkflowModel(kind, stored, entityType) }
}
