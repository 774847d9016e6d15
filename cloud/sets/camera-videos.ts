/*
 * Lists the camera videos of a set and takes in new recordings for it. Both routes name the set in
 * the address and the place in the query or the form, and a video is shown only where both match.
 * An upload is checked here and handed to cameraVideoJob, whose record becomes the answer.
 */
import { isWholePath, readCameraPath } from '@/frontend/lib/sets/stages/camera-path'
import { findEntity } from '../media/entity-media'
import { receiveUpload } from '../media/receive-upload'
import { findAssetByUrl, requireAsset } from '../media/stored-assets'
import { Refusal } from '../records/refusal'
import type { Fields } from '../records/store'
import type { Call, RouteGroup } from '../requests/family'
import { cameraVideoJob, cameraVideoKind, shownCameraVideo } from './camera-video-job'

const path = '/media/:asset/camera-renders'

/** Films of sets that were taken along camera paths. */
export const cameraVideos: RouteGroup = {
  routes: [
    { method: 'GET', path, run: listVideos },
    { method: 'POST', path, runAsync: takeVideo },
  ],
}

/** Newest first, and without those whose file somebody has deleted. */
function listVideos({ store, params, query }: Call): Fields[] {
  const { id } = requireAsset(store, params.asset)
  // The videos are children of the place, which may hold films of several sets, so they are
  // filtered by set_id.
  return store
    .children(cameraVideoKind, findEntity(store, 'place', query.place_id))
    .filter(({ fields }) => fields.set_id === id && findAssetByUrl(store, fields.url as string))
    .reverse()
    .map(shownCameraVideo)
}

async function takeVideo(call: Call): Promise<Fields> {
  const { store, params, jobs } = call
  const { id: setId } = requireAsset(store, params.asset)
  // The recording goes after a day; the film that is made of it stays.
  const { file, fields } = await receiveUpload(call, 'temp')
  const place = findEntity(store, 'place', fields.place_id)
  // The path arrives as JSON text in a form field, so it can be checked only after the upload was
  // received.
  const cameraPath = readCameraPath(jsonOf(fields.camera_path))
  if (!cameraPath || !isWholePath(cameraPath))
    throw new Refusal(422, 'A camera path has a name, a length and two views.')
  const task = {
    universeId: place.universeId ?? '',
    placeId: place.id,
    setId,
    recording: file.key,
    path: cameraPath,
  }
  return jobs.run(store, cameraVideoJob, task)
}

/**
 * A missing field becomes an empty text, which JSON.parse rejects. It therefore ends as undefined
 * like broken JSON, and the caller needs a single refusal.
 */
function jsonOf(text: string | undefined): unknown {
  try {
    return JSON.parse(text ?? '')
  } catch {
    return undefined
  }
}
