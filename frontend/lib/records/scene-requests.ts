/*
 * Builds the addresses of a project's scenes and loads a list of them, normalizing each scene
 * before a caller gets it.
 */
import { apiPath } from '../api/api-client'
import { fetchWithTimeout } from '../api/fetch-with-timeout'
import { entityDetailApiPath } from '../cache/entity-keys'
import { normalizeScene, type Scene } from './scene'
import type { Shelf } from './shelves'

export interface SceneAddress {
  universeId: string
  projectId: string
  sceneId: string
}

export function scenesApiPath(universeId: string, projectId: string, shelf: Shelf = 'movie'): string {
  return `${entityDetailApiPath(shelf, universeId, projectId)}/scenes`
}

export function sceneApiPath({ universeId, projectId, sceneId }: SceneAddress): string {
  // Passes no shelf, so a single scene is always addressed under a movie.
  return scenesApiPath(universeId, projectId) + apiPath`/${sceneId}`
}

export async function fetchScenes(path: string): Promise<Scene[]> {
  // Gives up after 10 s.
  const scenes = await fetchWithTimeout<Scene[]>(path, {}, 10_000)
  return scenes.map(normalizeScene)
}
