import { toProxy3DMediaUrl } from '@/frontend/lib/media/media-urls'
import type { SceneContext } from '@/frontend/lib/records/scene'
import { textIn } from '@/frontend/lib/values/stored-values'
import { levelFloorAt } from './ground-plane'
import { newStageId, type SceneStage } from './scene-stage'
import type { SplatWorkspace } from './splat-workspace'

/** A set of a place on which a scene can be staged. */
export interface PlaceSplatChoice {
  placeId: string
  placeName: string
  entryId: string
  url: string
  entryLabel: string
  placeProfileImage?: string | null
}

export function collectPlaceSplats({ places }: Pick<SceneContext, 'places'>): PlaceSplatChoice[] {
  return places.flatMap(({ id, name, profile_image: placeProfileImage, gallery_3d: gallery }) =>
    (Array.isArray(gallery) ? gallery : [])
      .filter((entry) => entry?.url && (entry.kind === 'splat' || /\.spz$/i.test(entry.url)))
      .map((entry, index) => ({
        placeId: id,
        placeName: name,
        entryId: entry.id || entry.url,
        url: toProxy3DMediaUrl(entry.url),
        entryLabel: textIn(entry.metadata?.name)?.trim() || `Splat ${index + 1}`,
        placeProfileImage,
      })),
  )
}

/** A place's name, with a number from its second stage on. */
export function uniqueStageName(
  placeName: string,
  stages: readonly Pick<SceneStage, 'name' | 'splat'>[],
): string {
  const taken = stages.filter(({ name, splat }) => splat?.placeId && name.startsWith(placeName))
  let number = taken.length + 1
  const name = () => (number === 1 ? placeName : `${placeName} ${number}`)
  // After a stage was deleted, the next number may still be in use.
  while (taken.some((stage) => stage.name === name())) number++
  return name()
}

/** A stage that begins with whatever was arranged in the set itself. */
export function createStageFromSplat(
  { placeId, placeName, entryId, url }: PlaceSplatChoice,
  stages: readonly SceneStage[],
  saved?: SplatWorkspace,
): SceneStage {
  const id = newStageId()
  return {
    id,
    name: uniqueStageName(placeName, stages),
    splat: { placeId, entryId, url },
    placements: saved?.staging.placements ?? [],
    stageMode: 'direct',
    groundPlane: saved?.staging.groundPlane ?? levelFloorAt(0, id),
    cameraPresets: saved?.bookmarks.presets ?? [],
    activeCameraPresetId: saved?.bookmarks.activePresetId,
    shots: [],
    updatedAt: new Date().toISOString(),
    copySnapshotToPlace: false,
  }
}
