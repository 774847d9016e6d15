/*
 * Adds a medium to the gallery of an entity chosen by type and id. Audio for a type that takes no
 * sound is refused before any request goes out. A scene's gallery request also needs the id of its
 * movie, which the caller doesn't pass, so that is searched for first; if the search fails,
 * nothing is added.
 */
import { apiPath } from '@/frontend/lib/api/api-client'
import { entityListApiPath } from '@/frontend/lib/cache/entity-keys'
import type { MediaAssetType } from '@/frontend/lib/media/media-asset'
import { addEntityGalleryMedia, entityMediaRequest } from './entity-media-requests'

/**
 * Types that accept audio. The match is exact and case-sensitive, and other kinds of media skip
 * this list.
 */
const typesWithSound = ['character', 'scene', 'place', 'item', 'movie', 'book', 'project', 'universe']

/** Puts a medium into another entity's gallery. */
export async function saveMediaToEntity(
  universeId: string,
  targetType: string,
  targetId: string,
  url: string,
  kind: MediaAssetType,
): Promise<void> {
  if (kind === 'audio' && !typesWithSound.includes(targetType)) {
    throw new Error(`${targetType} does not support audio files`)
  }
  const projectId = targetType === 'scene' ? await findSceneMovieId(universeId, targetId) : undefined
  await addEntityGalleryMedia(
    { entityType: targetType, entityId: targetId, universeId, projectId },
    kind,
    url,
  )
}

/**
 * Finds the movie by asking each movie in turn for its scenes and stops at the first that lists
 * the scene. That costs one request for the movies and up to one more per movie: a scene in the
 * third movie takes four.
 */
async function findSceneMovieId(universeId: string, sceneId: string): Promise<string> {
  const movies = entityListApiPath('movie', universeId)
  for (const { id } of await readList(movies)) {
    // The scenes path is appended to the list path, so that path must carry no query string. An
    // entry without an id gets an empty list and no request.
    const scenes = id ? await readList(movies + apiPath`/${id}/scenes`) : []
    if (id && scenes.some((scene) => scene.id === sceneId)) return id
  }
  throw new Error('Scene not found in any project')
}

/**
 * An answer that isn't an array counts as an empty list, so the search moves on and may end in
 * "Scene not found in any project".
 */
async function readList(path: string): Promise<{ id?: string }[]> {
  const answer = await entityMediaRequest(path, 'GET')
  return Array.isArray(answer) ? answer : []
}
