import { isRecord, readEach } from '@/frontend/lib/values/json-record'
import { numberIn, textIn } from '@/frontend/lib/values/stored-values'
import { type AtlasCamera, readAtlasCamera } from './atlas-camera'

/** What a set belongs to. */
export interface SetBuildScope {
  universe_id: string
  entity_type: 'place' | 'scene'
  entity_id: string
  /** The movie that holds the scene. */
  project_id?: string
}

/** Where unsaved words for a set wait. */
export const wordsOfSet = (scope: SetBuildScope, kind: string) =>
  [scope.universe_id, scope.project_id, scope.entity_type, scope.entity_id, kind].join('/')

export type AtlasTask =
  | 'atlasTextToImage'
  | 'images2PosedRGBD'
  | 'atlasGenerate'
  | 'atlasChisel'
  | 'posedImages2Splats'

export type AtlasJobStatus = 'queued' | 'running' | 'completed' | 'failed' | 'needs_review'

export type SetQuality = 'draft' | 'refined'

/** One step on the way to a set. */
export interface AtlasJob {
  id: string
  task: AtlasTask
  status: AtlasJobStatus
  /** Of reconstructions. */
  quality?: SetQuality
  /** What the service says of it. */
  message?: string
  created_at: string
  updated_at?: string
  /** The job whose views this one used, and which of them. */
  source_job_id?: string
  source_frames?: number[]
  /** The stored layout that it was made from. */
  scene_revision?: string
  /** US dollars: held until it ends, then spent or returned. */
  quote_usd: number
  output?: AtlasJobOutput
}

export interface AtlasJobOutput {
  splat_url?: string
  views?: AtlasJobView[]
}

/** A picture that a job made. */
export interface AtlasJobView {
  url: string
  media_id: string
  /** Where it was taken from, if that is known. */
  camera?: AtlasCamera
  /** Only pictures whose depth is known can become a set. */
  has_linear_depth: boolean
}

/** A camera of a job that was given a name. */
export interface StageCameraSetup {
  id: string
  name: string
  source_job_id: string
  /** Which of the job's views. */
  frame_index: number
}

/** The jobs of a list that can be shown. Views keep their places, by which other jobs name them. */
export const readAtlasJobs = (stored: unknown): AtlasJob[] => readEach(stored, readAtlasJob)

export function readAtlasJob(stored: unknown): AtlasJob | undefined {
  if (!isRecord(stored) || typeof stored.id !== 'string' || !stored.id) return undefined
  const { source_frames: frames, output } = stored
  return {
    ...(stored as unknown as AtlasJob),
    task: (textIn(stored.task) ?? '') as AtlasTask,
    status: (textIn(stored.status) ?? '') as AtlasJobStatus,
    message: textIn(stored.message),
    created_at: textIn(stored.created_at) ?? '',
    source_job_id: textIn(stored.source_job_id) || undefined,
    source_frames: Array.isArray(frames) ? frames.filter(Number.isInteger) : undefined,
    scene_revision: textIn(stored.scene_revision) || undefined,
    quote_usd: numberIn(stored.quote_usd) ?? 0,
    output: isRecord(output)
      ? {
          splat_url: textIn(output.splat_url) || undefined,
          views: Array.isArray(output.views) ? output.views.map(readView) : undefined,
        }
      : undefined,
  }
}

function readView(stored: unknown): AtlasJobView {
  const view = isRecord(stored) ? stored : {}
  const camera = readAtlasCamera(view.camera)
  return {
    url: textIn(view.url) ?? '',
    media_id: textIn(view.media_id) ?? '',
    camera,
    has_linear_depth: view.has_linear_depth === true && camera !== undefined,
  }
}

export const readCameraSetups = (stored: unknown): StageCameraSetup[] => readEach(stored, readSetup)

function readSetup(stored: unknown): StageCameraSetup | undefined {
  if (!isRecord(stored)) return undefined
  const [id, source] = [textIn(stored.id), textIn(stored.source_job_id)]
  const frame = numberIn(stored.frame_index) ?? 0
  return id && source
    ? { id, name: textIn(stored.name) ?? '', source_job_id: source, frame_index: frame }
    : undefined
}
