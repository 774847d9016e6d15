/*
 * Picks the gallery that a clip made by extending a medium goes to, going by the source fields of
 * that medium and falling back on the open movie.
 */
import type { MediaTarget } from '@/frontend/lib/worlds/entity-media/entity-media-requests'
import type { TimelineMedia } from '../cut-document/cut-types'

const owners = new Set(['character', 'place', 'item', 'scene', 'project', 'universe'])

export interface ExtensionTarget {
  /** In whose gallery the new clip belongs: where its film is from, else in the movie's. */
  entityRef: MediaTarget
  sourceName: string
}

/** Nothing where no gallery can be told. */
export function resolveExtensionTarget(
  media: TimelineMedia,
  movieUniverseId: string | undefined,
  movieId: string | undefined,
): ExtensionTarget | undefined {
  const { sourceType = '', sourceId, projectId, sourceName = 'AI extension' } = media
  const universeId = media.universeId || movieUniverseId
  if (!universeId) return undefined
  if (sourceId && owners.has(sourceType)) {
    const isScene = sourceType === 'scene'
    // A scene is only accepted together with a project: its own, else the open movie. Other owners
    // keep whatever projectId the medium has, even none.
    const ownProject = projectId || (isScene ? movieId : undefined)
    if (isScene && !ownProject) return undefined
    // For a universe the id is universeId, whatever sourceId says.
    const entityId = sourceType === 'universe' ? universeId : sourceId
    return { entityRef: { entityType: sourceType, entityId, universeId, projectId: ownProject }, sourceName }
  }
  if (!movieId) return undefined
  return {
    entityRef: { entityType: 'project', entityId: movieId, universeId, projectId: movieId },
    sourceName,
  }
}
