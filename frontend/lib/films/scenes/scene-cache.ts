import type { QueryClient } from '@tanstack/react-query'
import { queryKeys } from '@/frontend/lib/cache/query-keys'
import type { Scene } from '@/frontend/lib/records/scene'
import type { SceneAddress } from '@/frontend/lib/records/scene-requests'
import {
  type BreadcrumbItem,
  sortBreadcrumbItems,
} from '@/frontend/lib/studio-frame/breadcrumbs/breadcrumb-siblings'
import { breadcrumbTreeKey } from '@/frontend/lib/studio-frame/breadcrumbs/breadcrumb-tree'

export function sceneKey({ universeId, projectId, sceneId }: SceneAddress): string[] {
  return queryKeys.scene(universeId, projectId, sceneId)
}

export function sceneSiblingsKey({ universeId, projectId }: Omit<SceneAddress, 'sceneId'>): string[] {
  return breadcrumbTreeKey('scenes', { universes: universeId, movies: projectId })
}

/** The scene as a screen shows it now. */
export function cachedScene(client: QueryClient, address: SceneAddress): Scene | undefined {
  const { universeId, projectId, sceneId } = address
  return (
    client.getQueryData<Scene>(sceneKey(address)) ??
    client.getQueryData<Scene[]>(queryKeys.scenes(universeId, projectId))?.find(({ id }) => id === sceneId)
  )
}

/** Changes a scene wherever it is cached: by itself, and in the list of its movie. */
export function editCachedScene(
  client: QueryClient,
  address: SceneAddress,
  edit: (scene: Scene) => Scene,
): void {
  const { universeId, projectId, sceneId } = address
  client.setQueryData<Scene>(sceneKey(address), (scene) => scene && edit(scene))
  client.setQueryData<Scene[]>(queryKeys.scenes(universeId, projectId), (scenes) =>
    scenes?.map((scene) => (scene.id === sceneId ? edit(scene) : scene)),
  )
}

/** Puts a scene under its newest title into the breadcrumbs' list, when that is cached. */
export function upsertBreadcrumbScene(
  client: QueryClient,
  project: Omit<SceneAddress, 'sceneId'>,
  { id, title, order }: Pick<Scene, 'id' | 'title' | 'order'>,
): void {
  client.setQueryData<BreadcrumbItem[]>(
    sceneSiblingsKey(project),
    (items) =>
      items &&
      sortBreadcrumbItems([
        ...items.filter((item) => item.id !== id),
        { id, label: title?.trim() || 'Untitled Scene', order },
      ]),
  )
}
