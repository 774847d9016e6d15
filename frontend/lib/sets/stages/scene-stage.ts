import { toProxy3DMediaUrl } from '@/frontend/lib/media/media-urls'
import { mapItems, sameValue, withFields } from '@/frontend/lib/values/document-values'
import { isRecord, readEach } from '@/frontend/lib/values/json-record'
import { readAlike } from '@/frontend/lib/values/read-alike'
import { textIn } from '@/frontend/lib/values/stored-values'
import { type GroundPlane, normalizeGroundPlane } from './ground-plane'
import {
  type CameraPreset,
  normalizeCameraPreset,
  normalizeStageMode,
  parseStageCamera,
  type StageCamera,
  type StageMode,
  usualStageCamera,
} from './stage-camera'
import { normalizeStagePlacements, type StagePlacement } from './stage-placement'

/** What a scene keeps of its stages, the newest last. */
export interface SceneStageData {
  stages: readonly SceneStage[]
}

/** Characters and items of a scene, standing in a set. */
export interface SceneStage {
  id: string
  name: string
  /** None while it has no set. */
  splat: StageSplat | null
  placements: readonly StagePlacement[]
  stageMode: StageMode
  groundPlane: GroundPlane
  camera?: StageCamera
  cameraPresets: readonly CameraPreset[]
  activeCameraPresetId?: string
  shots: readonly StageShot[]
  /** The picture on its card. */
  previewImageUrl?: string
  updatedAt?: string
  /** New pictures are also added to those of the place. */
  copySnapshotToPlace: boolean
}

export interface StageSplat {
  /** Empty for a set that was built for the scene. */
  placeId: string
  /** The set's entry in the place's gallery. */
  entryId: string
  url: string
}

/** A picture that was taken on a stage. */
export interface StageShot {
  id: string
  stageId: string
  sceneId?: string
  placeId?: string
  imageUrl: string
  camera: StageCamera
  /** The saved view from which it was taken. */
  cameraPresetId?: string
  /** All models as they stood then. */
  objects: readonly StagePlacement[]
  createdAt: string
}

const emptySceneStageData = (): SceneStageData => ({ stages: [] })

/** Reads whatever a scene holds: nothing, stages of another client, or one stage in the older form. */
export function parseSceneStageData(stored: unknown): SceneStageData {
  if (!isRecord(stored)) return emptySceneStageData()
  if (Array.isArray(stored.stages)) {
    const stages = stored.stages.filter(isRecord)
    return {
      ...stored,
      stages: stages.map((stage, index) => readStage(stage, `Stage ${index + 1}`)),
    }
  }
  return isLegacyStageShape(stored) ? { stages: [readStage(stored)] } : emptySceneStageData()
}

const readStage = readAlike(normalizeSceneStage)

/** Scenes once held a single stage in place of the list. */
const isLegacyStageShape = (stored: object) =>
  ['splat', 'placements', 'camera'].some((field) => Object.hasOwn(stored, field))

export function normalizeSceneStage(raw: unknown, defaultName = 'Stage 1'): SceneStage {
  const stored = isRecord(raw) ? raw : {}
  const id = textIn(stored.id) || newStageId()
  const placements = normalizeStagePlacements(stored.placements)
  const cameraPresets = readEach(stored.cameraPresets, normalizeCameraPreset)
  const preview = textIn(stored.previewImageUrl)
  return {
    ...stored,
    id,
    name: textIn(stored.name) || defaultName,
    splat: readSplat(stored.splat),
    placements,
    stageMode: normalizeStageMode(stored.stageMode),
    groundPlane: normalizeGroundPlane(stored, placements),
    camera: parseStageCamera(stored.camera),
    cameraPresets,
    activeCameraPresetId: textIn(stored.activeCameraPresetId) || cameraPresets[0]?.id,
    shots: readEach(stored.shots, (shot, index) => normalizeStageShot(shot, id, index)).filter(
      ({ imageUrl }) => imageUrl,
    ),
    previewImageUrl: preview ? toProxy3DMediaUrl(preview) : undefined,
    updatedAt: textIn(stored.updatedAt),
    copySnapshotToPlace: Boolean(stored.copySnapshotToPlace),
  }
}

export const newStageId = (): string => crypto.randomUUID()

function readSplat(stored: unknown): StageSplat | null {
  const { url, placeId, entryId } = isRecord(stored) ? stored : {}
  if (typeof url !== 'string' || !url) return null
  return { placeId: textIn(placeId) ?? '', entryId: textIn(entryId) || url, url: toProxy3DMediaUrl(url) }
}

export function normalizeStageShot(stored: unknown, stageId: string, index: number): StageShot | undefined {
  if (!isRecord(stored)) return undefined
  return {
    id: textIn(stored.id) || `shot-${index + 1}`,
    stageId: textIn(stored.stageId) || stageId,
    sceneId: textIn(stored.sceneId) || undefined,
    placeId: textIn(stored.placeId) || undefined,
    imageUrl: toProxy3DMediaUrl(textIn(stored.imageUrl) ?? ''),
    camera: parseStageCamera(stored.camera) ?? usualStageCamera,
    cameraPresetId: textIn(stored.cameraPresetId) || undefined,
    objects: normalizeStagePlacements(stored.objects),
    createdAt: textIn(stored.createdAt) || new Date().toISOString(),
  }
}

/** Changes one stage. What already is so leaves all as it was, so that nothing is saved for it. */
export function patchStage(
  data: SceneStageData,
  stageId: string,
  patch: Partial<SceneStage>,
): SceneStageData {
  const stages = mapItems(data.stages, (stage) => {
    const fields = Object.keys(patch) as (keyof SceneStage)[]
    const isNews = stage.id === stageId && fields.some((field) => !sameValue(stage[field], patch[field]))
    return isNews ? { ...stage, ...patch, updatedAt: new Date().toISOString() } : stage
  })
  return withFields(data, { stages })
}

/** Keeps a picture that was taken on a stage, and shows it on its card. */
export function addStageShot(
  data: SceneStageData,
  stageId: string,
  taken: Pick<StageShot, 'imageUrl' | 'sceneId' | 'camera' | 'cameraPresetId' | 'objects'>,
): SceneStageData {
  const stage = data.stages.find(({ id }) => id === stageId)
  if (!stage) return data
  const shot = {
    ...taken,
    id: `shot-${crypto.randomUUID()}`,
    stageId,
    placeId: stage.splat?.placeId || undefined,
    createdAt: new Date().toISOString(),
  }
  return patchStage(data, stageId, { previewImageUrl: taken.imageUrl, shots: [...stage.shots, shot] })
}
