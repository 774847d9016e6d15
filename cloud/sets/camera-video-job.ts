/*
 * Turns an uploaded recording into a film that lasts as long as its camera path, and stores it
 * with the place it belongs to. The slow work on files happens in run; the record function it
 * returns then makes the asset, the gallery entry and the camera video together. Routes that list
 * these videos use the same shownCameraVideo, so both answers look alike.
 */
import { createReadStream } from 'node:fs'
import type { CameraPath } from '@/frontend/lib/sets/stages/camera-path'
import { settledRate, settleFilm } from '../artists/settle-film'
import type { JobKind } from '../jobs/job-kind'
import { describeFile } from '../media/describe-file'
import { addToGallery } from '../media/entity-media'
import { pathOfOwnFile } from '../media/own-files'
import { createAsset } from '../media/stored-assets'
import { notFound } from '../records/refusal'
import type { Fields, StoredRecord } from '../records/store'

interface CameraVideoTask {
  universeId: string
  placeId: string
  /** The set that was filmed. */
  setId: string
  /** Storage key of what was recorded. */
  recording: string
  path: CameraPath
}

export const cameraVideoKind = 'cameraVideo'

/** Makes a film of what a window has recorded of a camera path, and enters it among the place's videos. */
export const cameraVideoJob: JobKind<CameraVideoTask> = {
  kind: 'set_camera_video',
  // A place without a lineage in the store no longer wants its film.
  isWanted: ({ placeId }, store) => store.lineage(placeId).length > 0,
  async run({ placeId, setId, recording, path }, work) {
    const { store, save } = work
    // The length comes from the path, not from the recording: a path of 1.5 seconds gives a film
    // of 1.5 seconds.
    const film = await settleFilm({ clip: pathOfOwnFile(work, recording), seconds: path.duration }, work)
    const file = await save(createReadStream(film), { prefix: 'videos', extension: 'mp4' })
    const described = await describeFile(file, { path: film }, save)
    return {
      record() {
        // Looked up only now, because the place may have been deleted while the film was being
        // made.
        const place = store.find('place', placeId)
        if (!place) throw notFound('place')
        // The set becomes the parent of the film's asset, while the camera video itself is a child
        // of the place.
        const origin = { name: `${path.name || 'Camera path'}.mp4`, source: 'exported', parentId: setId }
        const { url } = createAsset(store, {
          ...described,
          ...origin,
          universeId: place.universeId ?? undefined,
        })
        addToGallery(store, place, 'video', url)
        const { width, height } = described
        const fields = { set_id: setId, url, width, height, fps: settledRate, path }
        return shownCameraVideo(store.create(cameraVideoKind, fields, { parent: place }))
      },
    }
  },
}

/**
 * The record's own id and time come last, so they win over fields of the same name.
 */
export const shownCameraVideo = ({ id, fields, createdAt }: StoredRecord): Fields => ({
  ...fields,
  id,
  created_at: createdAt,
})
