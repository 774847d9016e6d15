/*
 * Builds the lost room twice over: as stored jobs that look like the work of a set builder, and as
 * stage data with figures placed in it. `addSet` saves the layout first, because the views job
 * records the revision that comes back, and the splat job in turn names the views job as its
 * source. `lostRoomStage` stores nothing; it only puts together a stage from the same set file and
 * from entities that already have ids.
 */
import { randomUUID } from 'node:crypto'
import { createReadStream } from 'node:fs'
import { jobIdFromSplatUrl } from '@/frontend/lib/sets/building/job-lineage'
import { createStageFromSplat } from '@/frontend/lib/sets/stages/new-stage'
import type { SceneStageData } from '@/frontend/lib/sets/stages/scene-stage'
import { newPlacement, type StageModel } from '@/frontend/lib/sets/stages/stage-placement'
import { requireAsset } from '../media/stored-assets'
import type { MediaFolder } from '../records/media-folder'
import { settleAsset } from '../records/media-links'
import type { Store } from '../records/store'
import { setJobKind, type StoredSetJob } from '../sets/stored-set-job'
import { lostRoom, lostRoomLayout } from './lost-room'
import type { SampleWorld } from './sample-world'
import { characters, items, places } from './story-world'

/** A set as if somebody had blocked it out, had its views made and then the set itself. */
export async function addSet(
  { send, ids, file }: SampleWorld,
  store: Store,
  media: MediaFolder,
): Promise<void> {
  // Put together by hand from the known id instead of being read from the store; it serves as the
  // owner when the pictures are settled.
  const [universe, place] = [{ id: ids.universe ?? '', universeId: null, kind: 'universe' }, ids.violet ?? '']
  const scope = new URLSearchParams({ universe_id: universe.id, entity_type: 'place', entity_id: place })
  const layout = { version: 0, document: lostRoomLayout }
  const { id: revision } = await send('PUT', `/ai/stage/atlas/scene?${scope}`, layout)
  const pictures = lostRoom.views.map(file)
  for (const { media_id: id } of pictures) settleAsset(store.database, requireAsset(store, id), universe)

  const { cameras, objects, prompt: direction } = lostRoomLayout
  // The depth files are saved side by side, but `Promise.all` keeps their order, so
  // `depths[index]` still belongs to the camera with that index.
  const depths = await Promise.all(
    lostRoom.depths.map((name) => {
      const content = createReadStream(new URL(`media/${name}`, import.meta.url))
      return media.save(content, { prefix: 'images', extension: name, userId: store.userId })
    }),
  )
  // Cameras, pictures and depths are joined by position alone, so the three lists in the lost room
  // have to keep the same order. A camera that lacks its picture or its depth is dropped: with
  // four cameras and three depths, three views remain.
  const made = cameras.flatMap((camera, index) => {
    const [picture, depth] = [pictures[index], depths[index]]
    return picture && depth ? { camera, picture, depth: depth.key } : []
  })
  const viewsId = randomUUID()
  // The id of a job is its idempotency key as well, and the place is its parent.
  const add = (id: string, job: Omit<StoredSetJob, 'idempotency_key'>) =>
    store.create(setJobKind, { ...job, idempotency_key: id }, { parent: store.find('place', place), id })
  add(viewsId, {
    task: 'atlasChisel',
    quote_usd: 0.36,
    scene_revision: revision,
    output: {
      views: made.map(({ camera, picture }) => {
        return { url: picture.url, media_id: picture.media_id, camera, has_linear_depth: true }
      }),
    },
    views: made.map(({ camera, picture, depth }) => {
      // The first character of the address is cut off here, so `/a/b.webp` becomes `a/b.webp`. The
      // output above keeps the full address.
      return { picture: picture.url.slice(1), depth, camera, isInWorld: true }
    }),
    world: { objects, direction, seed: lostRoom.seed },
  })
  const { url } = file(lostRoom.set)
  // The job takes its id from the address of the splat, so that whoever reads the id from that
  // address finds this job. A random id is used only if the address yields none.
  add(jobIdFromSplatUrl(url) ?? randomUUID(), {
    task: 'posedImages2Splats',
    quality: 'draft',
    quote_usd: 0.48,
    source_job_id: viewsId,
    source_frames: cameras.map((_camera, index) => index),
    output: { splat_url: url },
  })
}

/** Who meets whom in the lost room. */
export function lostRoomStage({ ids, file }: SampleWorld): SceneStageData {
  // Joins the id of an entity with the media entry and address of its shape. `name` is the key in
  // `ids`, `entityName` the text that people see.
  const model = (
    name: string,
    of: StageModel['entityType'],
    entityName: string,
    shape: string,
  ): StageModel => {
    const { media_id: entryId, url: glbUrl } = file(shape)
    return { entityType: of, entityId: ids[name] ?? '', entityName, entryId, glbUrl }
  }
  const { media_id: entryId, url } = file(lostRoom.set)
  const set = {
    placeId: ids.violet ?? '',
    placeName: places.violet.name,
    entryId,
    url,
    entryLabel: 'Splat 1',
  }
  // The preview and the placements come after the spread, so they replace what the new stage
  // brought along. The preview is the first view of the room.
  return {
    stages: [
      {
        ...createStageFromSplat(set, []),
        previewImageUrl: lostRoom.views.map((name) => file(name).url)[0],
        placements: [
          newPlacement(
            model('tove', 'character', characters.tove.name, 'tove-in-her-coat.glb'),
            [-0.6, 0.03, -1],
            1,
          ),
          newPlacement(model('barrel', 'item', items.barrel.name, 'coopers-barrel.glb'), [-2, 0, 0.4], 0.55),
        ],
      },
    ],
  }
}
