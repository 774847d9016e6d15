/*
 * Uploads a picture, records it as a shot on its stage and, where the stage asks for it, copies it
 * to the place of its set. The shot needs the address that the upload returns, so a failed upload
 * ends the run before anything is recorded. The copy comes last and catches its own failure, which
 * leaves the saved shot as it is. All of it runs inside `work.keepOpen`.
 */
import type { StageSnapshotMeta } from '@/frontend/components/sets/splat-stage/playground-props'
import { toast } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Scene } from '@/frontend/lib/records/scene'
import type { SceneAddress } from '@/frontend/lib/records/scene-requests'
import { addStageShot } from '@/frontend/lib/sets/stages/scene-stage'
import { useEntityMedia } from '@/frontend/lib/worlds/entity-media/use-entity-media'
import type { OpenStages } from './use-open-stages'

/** Saves pictures that were taken on a stage among the images of its scene, and where wished of its place. */
export function useStagePictures(
  { universeId, projectId, sceneId }: SceneAddress,
  scene: Scene,
  work: OpenStages['work'],
) {
  const copy = useStudioCopy()
  const target = { entityType: 'scene', entityId: sceneId, universeId, projectId }
  const { uploadMedia, saveToEntity } = useEntityMedia({ detail: {}, entity: scene, ...target })
  return (stageId: string, picture: Blob, name: string, meta: StageSnapshotMeta) =>
    work.keepOpen(async () => {
      // A blob may have an empty type; it is then passed on as a PNG.
      const file = new File([picture], name, { type: picture.type || 'image/png' })
      const { url } = await uploadMedia(file, 'image')
      // `sceneId` and `imageUrl` come after the spread, so they win over fields of the same name
      // in `meta`.
      work.change((data) => addStageShot(data, stageId, { ...meta, sceneId, imageUrl: url }))
      toast.success(copy('Stage picture saved to scene images.'))
      // Read again after the upload, during which the stage may have been changed or deleted.
      const stage = work.read().stages.find(({ id }) => id === stageId)
      // Falsy when the stage is gone, copying is off, there is no splat, or its `placeId` is
      // empty. No copy is tried in any of these cases.
      const placeId = stage?.copySnapshotToPlace && stage.splat?.placeId
      if (!placeId) return
      try {
        await saveToEntity('place', placeId, url)
      } catch {
        // The picture is there. Told that it failed, people would take it again.
        toast.error(copy('The picture couldn’t be copied to the place.'))
      }
    })
}
