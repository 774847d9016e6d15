/*
 * Writes scenes to the service and keeps the query cache in step with them. A change shows in the
 * cache before its request goes out; the answer is then merged in, or the old fields are put back
 * on failure, and at the end the entries are read again. Several changes of one scene can overlap,
 * so the steps after the request ask for later changes before they touch fields or read anew.
 * Creating shows nothing until the service has answered, and deleting takes the scene out of the
 * list through `optimisticEdit`.
 */
import { type QueryClient, useMutation } from '@tanstack/react-query'
import { changeRecord, type FailureText, saidIn } from '@/frontend/lib/api/record-request'
import { changeAddress } from '@/frontend/lib/api/seen-state'
import { forgetWordsOf } from '@/frontend/lib/autosave/unsaved-forms'
import { queryKeys } from '@/frontend/lib/cache/query-keys'
import { forgetRecentWork } from '@/frontend/lib/navigation/recent-work'
import { normalizeScene, type Scene, type SceneContext } from '@/frontend/lib/records/scene'
import { normalizeScenePayload } from '@/frontend/lib/records/scene-payload'
import { type SceneAddress, sceneApiPath, scenesApiPath } from '@/frontend/lib/records/scene-requests'
import type { BreadcrumbItem } from '@/frontend/lib/studio-frame/breadcrumbs/breadcrumb-siblings'
import { newestFields, inTurn, laterChanges } from '@/frontend/lib/worlds/entities/changes-in-turn'
import { optimisticEdit } from '@/frontend/lib/worlds/entities/optimistic-edit'
import {
  cachedScene,
  editCachedScene,
  sceneKey,
  sceneSiblingsKey,
  upsertBreadcrumbScene,
} from './scene-cache'

type NewScene = Omit<SceneAddress, 'sceneId'> &
  Pick<Scene, 'title' | 'description' | 'content'> & { context?: Partial<SceneContext> }

/**
 * Lies beneath the context of the caller, so a new scene that names only its places still sends
 * empty lists of characters and items.
 */
const emptyContext: SceneContext = { characters: [], places: [], items: [] }

export function useCreateScene() {
  return useMutation({
    async mutationFn({ universeId, projectId, title, description, content, context }: NewScene) {
      const scene = await changeRecord<Scene>(scenesApiPath(universeId, projectId), {
        method: 'POST',
        body: { title, description, content, context: { ...emptyContext, ...context } },
        failure: saidIn(['message'], 'Failed to create scene'),
      })
      return normalizeScene(scene)
    },
    // Fills the breadcrumbs and the scene's own entry from the answer, so that opening the new
    // scene finds it in the cache.
    onSuccess(scene, project, _shown, { client }) {
      const { universeId, projectId } = project
      upsertBreadcrumbScene(client, project, scene)
      client.setQueryData(queryKeys.scene(universeId, projectId, scene.id), scene)
      const list = queryKeys.scenes(universeId, projectId)
      // Adds the scene only to a list that is already cached and doesn't hold it yet. Without a
      // list, `every` isn't called, the updater returns undefined and no entry is made: a list of
      // just this one scene would pass for the whole.
      client.setQueryData<Scene[]>(list, (scenes) =>
        scenes?.every(({ id }) => id !== scene.id) ? [...scenes, scene] : scenes,
      )
      refresh(client, [list, sceneSiblingsKey(project), queryKeys.movie(universeId, projectId)])
    },
  })
}

export interface SceneChange extends SceneAddress {
  /** Only these fields are changed. */
  updatedData: Partial<Scene>
  /** The time of the scene on which the change builds. */
  seen?: string
}

/** The fields that the service changes without the rest of the scene. */
const plainFields = new Set(['title', 'description', 'order', 'context'])

/**
 * Compares the scene alone, so changes of other scenes neither hold back a field nor delay the
 * reading at the end.
 */
const laterThan = (change: SceneChange, client: QueryClient) =>
  laterChanges(client, 'scene', change, ({ sceneId }) => sceneId === change.sceneId)

export function useUpdateScene(failure: FailureText = saidIn([], 'Failed to update scene')) {
  return useMutation({
    ...inTurn('scene'),
    async mutationFn({ updatedData, seen, ...address }: SceneChange) {
      // `{ title }` is plain and goes out unchanged as a PATCH. `{ title, stage_data }` isn't,
      // because one field outside the set is enough, and goes out as a PUT through
      // `normalizeScenePayload`. A change without fields counts as plain.
      const isPlain = Object.keys(updatedData).every((field) => plainFields.has(field))
      // `seen` belongs to the address and not to the body, which holds only fields of the scene.
      const scene = await changeRecord<Scene>(changeAddress(sceneApiPath(address), seen), {
        method: isPlain ? 'PATCH' : 'PUT',
        body: isPlain ? updatedData : normalizeScenePayload(updatedData),
        failure,
      })
      return normalizeScene(scene)
    },
    async onMutate({ updatedData, ...address }: SceneChange, { client }) {
      const { universeId, projectId } = address
      // A read that is under way would bring the old scene back.
      for (const queryKey of [sceneKey(address), queryKeys.scenes(universeId, projectId)]) {
        // `exact` spares reads whose longer keys merely begin with one of these.
        await client.cancelQueries({ queryKey, exact: true })
      }
      // Has to come after the cancelling and before the edit: `onError` takes the old values of
      // the changed fields from this copy.
      const before = cachedScene(client, address)
      editCachedScene(client, address, (scene) => normalizeScene({ ...scene, ...updatedData }))
      return { before }
    },
    onSuccess(stored, change, _shown, { client }) {
      const { updatedData, ...address } = change
      // The breadcrumbs take the title that was sent, and the stored one only when the change had
      // none.
      const title = updatedData.title ?? stored.title
      upsertBreadcrumbScene(client, address, { ...stored, title })
      client.setQueryData(['breadcrumb-entity', sceneApiPath(address)], { id: stored.id, title })
      // Fills the entry when nothing was cached. A scene that is there stays, because it may show
      // later changes, and gets just the saved fields below.
      client.setQueryData<Scene>(sceneKey(address), (scene) => scene ?? stored)
      // Other fields may be changing at this moment.
      const saved = newestFields(stored, change, laterThan(change, client))
      editCachedScene(client, address, (scene) => ({ ...scene, ...saved }))
    },
    onError(_failure, change, shown, { client }) {
      // Nothing was cached before, or `onMutate` itself failed, so there is nothing to put back.
      // `onSettled` runs all the same.
      if (!shown?.before) return
      const before = newestFields(shown.before, change, laterThan(change, client))
      editCachedScene(client, change, (scene) => ({ ...scene, ...before }))
    },
    // Runs after success and failure alike. Of two overlapping changes, the earlier one leaves the
    // reading to the later one.
    onSettled(_stored, _failure, address, _shown, { client }) {
      // The service doesn't know yet what is shown.
      if (laterThan(address, client).length > 0) return
      const { universeId, projectId } = address
      refresh(client, [
        sceneKey(address),
        queryKeys.scenes(universeId, projectId),
        sceneSiblingsKey(address),
        queryKeys.universeAudios(universeId),
      ])
    },
  })
}

export function useDeleteScene() {
  return useMutation({
    mutationFn: (address: SceneAddress) =>
      changeRecord(sceneApiPath(address), {
        method: 'DELETE',
        failure: saidIn([], 'Failed to delete scene'),
      }),
    // Unsaved words and recent work are dropped only once the service has deleted the scene; after
    // a failure they are still there.
    onSuccess(_nothing, address, _shown, { client }) {
      forgetWordsOf(address.sceneId)
      forgetRecentWork(address.sceneId)
      // A page that shows it forgets it on leaving, or it would ask for it again.
      client.removeQueries({ queryKey: sceneKey(address), type: 'inactive' })
      client.setQueryData<BreadcrumbItem[]>(sceneSiblingsKey(address), (items) =>
        items?.filter(({ id }) => id !== address.sceneId),
      )
    },
    ...optimisticEdit<Scene[], SceneAddress>({
      // The list and the breadcrumb siblings are separate entries: this edit takes the scene out
      // of the list, and `onSuccess` takes it out of the siblings.
      keyOf: ({ universeId, projectId }) => queryKeys.scenes(universeId, projectId),
      edit: (scenes, { sceneId }) => scenes.filter(({ id }) => id !== sceneId),
      alsoRefresh: (address) => [
        sceneSiblingsKey(address),
        queryKeys.movie(address.universeId, address.projectId),
      ],
    }),
  })
}

/**
 * Nobody waits for these reads, so a mutation is done before they are. Unlike the cancelling in
 * `useUpdateScene`, the keys match by their beginning and also reach entries with longer keys.
 */
function refresh(client: QueryClient, queryKeys: string[][]): void {
  for (const queryKey of queryKeys) void client.invalidateQueries({ queryKey })
}
