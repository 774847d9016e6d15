/*
 * Turns the metadata stored with a set into its staging and bookmarks. Missing or malformed halves
 * are read as empty records, so both are there even for null. Each half keeps unknown stored
 * fields and overwrites the known ones with what was read.
 */
import { isRecord, readEach } from '@/frontend/lib/values/json-record'
import { textIn } from '@/frontend/lib/values/stored-values'
import { type CameraPath, readCameraPath } from './camera-path'
import { type GroundPlane, normalizeGroundPlane } from './ground-plane'
import { type CameraPreset, normalizeCameraPreset } from './stage-camera'
import { normalizeStagePlacements, type StagePlacement } from './stage-placement'

/** What a set keeps of the work on it, beside its file. */
export interface SplatWorkspace {
  staging: SplatStaging
  bookmarks: CameraBookmarks
}

export interface SplatStaging {
  placements: readonly StagePlacement[]
  /** None before somebody has worked there. */
  groundPlane?: GroundPlane
}

/** Saved views and moves of the camera. */
export interface CameraBookmarks {
  presets: readonly CameraPreset[]
  activePresetId?: string
  paths?: readonly CameraPath[]
}

export function readSplatWorkspace(metadata: unknown): SplatWorkspace {
  const { splat_staging: staging, camera_bookmarks: bookmarks } = isRecord(metadata) ? metadata : {}
  return {
    staging: readStaging(isRecord(staging) ? staging : {}),
    bookmarks: readBookmarks(isRecord(bookmarks) ? bookmarks : {}),
  }
}

function readStaging(stored: Record<string, unknown>): SplatStaging {
  const placements = normalizeStagePlacements(stored.placements)
  // Stays undefined unless a record was stored, so that a new stage can tell that the set has no
  // floor yet and lay a level one.
  const groundPlane = isRecord(stored.groundPlane) ? normalizeGroundPlane(stored, placements) : undefined
  // The spread comes first; after the others it would bring the unread values back.
  return { ...stored, placements, groundPlane }
}

/**
 * An empty activePresetId becomes undefined, so it can't pass for a chosen view.
 */
const readBookmarks = (stored: Record<string, unknown>): CameraBookmarks => ({
  ...stored,
  presets: readEach(stored.presets, normalizeCameraPreset),
  activePresetId: textIn(stored.activePresetId) || undefined,
  paths: readEach(stored.paths, readCameraPath),
})
