/*
 * Lists the films of a set, stores new ones and turns a stored one into a Cut. A recording is only
 * a blob in the window until storeCameraVideo has sent it; the CameraVideo that comes back has the
 * id and address that openCameraVideoAsTimeline needs. Answers of the service are read field by
 * field before they count as a film.
 */
import { useQuery } from '@tanstack/react-query'
import { apiPath } from '@/frontend/lib/api/api-client'
import { changeRecord, readRecord, saidIn } from '@/frontend/lib/api/record-request'
import { text } from '@/frontend/lib/language/text'
import { isRecord, readEach } from '@/frontend/lib/values/json-record'
import { numberIn, textIn } from '@/frontend/lib/values/stored-values'
import { type CameraPath, readCameraPath } from './camera-path'

/** A film of a set, taken along a camera path. */
export interface CameraVideo {
  id: string
  url: string
  width: number
  height: number
  fps: number
  created_at: string
  path: CameraPath
}

/** A set as it belongs to a place. */
export interface FilmedSet {
  mediaId: string
  placeId: string
}

/** What a window has filmed, until the service has it. */
export interface CameraRecording {
  video: Blob
  path: CameraPath
}

const addressOf = ({ mediaId }: FilmedSet) => apiPath`/api/media/${mediaId}/camera-renders`

export const cameraVideosKey = ({ mediaId, placeId }: Partial<FilmedSet>) => [
  'camera-videos',
  mediaId,
  placeId,
]

/**
 * Missing ids become empty strings, which keep the query from running until both are known.
 */
export const useCameraVideos = ({ mediaId = '', placeId = '' }: Partial<FilmedSet>) =>
  useQuery({
    queryKey: cameraVideosKey({ mediaId, placeId }),
    queryFn: async () => {
      const address = apiPath`/api/media/${mediaId}/camera-renders?place_id=${placeId}`
      return readEach(await readRecord(address, saidIn(['message', 'error'], '')), readCameraVideo)
    },
    enabled: Boolean(mediaId && placeId),
  })

/**
 * A film without an id, an address or a path is no film. Missing sizes and frame rates become 0
 * and a missing date an empty string, so 0 means unknown here.
 */
function readCameraVideo(stored: unknown): CameraVideo | undefined {
  if (!isRecord(stored)) return undefined
  const [id, url, path] = [textIn(stored.id), textIn(stored.url), readCameraPath(stored.path)]
  if (!id || !url || !path) return undefined
  // The numbers come out of a mapped array, whose length the type doesn't tell; hence the second
  // fallback to 0 below.
  const [width, height, fps] = [stored.width, stored.height, stored.fps].map((value) => numberIn(value) ?? 0)
  return {
    id,
    url,
    path,
    width: width ?? 0,
    height: height ?? 0,
    fps: fps ?? 0,
    created_at: textIn(stored.created_at) ?? '',
  }
}

export async function storeCameraVideo(
  set: FilmedSet,
  { video, path }: CameraRecording,
  signal: AbortSignal,
): Promise<CameraVideo> {
  const failure = text('Could not save the video. Retry saving without rendering again.')
  const form = new FormData()
  // The ending follows what was recorded: video/mp4 with any codecs gives mp4, and everything
  // else, even an empty type, gives webm.
  form.append('file', video, `camera-path.${video.type.includes('mp4') ? 'mp4' : 'webm'}`)
  form.append('place_id', set.placeId)
  form.append('camera_path', JSON.stringify(path))
  const request = {
    method: 'POST',
    body: form,
    failure: saidIn(['message', 'error'], failure),
    signal,
  } as const
  // An answer that can't be read as a film counts as a failure, though the request itself went
  // through.
  const stored = readCameraVideo(await changeRecord<unknown>(addressOf(set), request))
  if (!stored) throw new Error(failure)
  return stored
}

/** Makes a Cut of a film, and gives its address. However often that is asked for, it is one Cut. */
export async function openCameraVideoAsTimeline(
  universeId: string,
  movieId: string,
  { id, url, fps, width, height, path }: CameraVideo,
): Promise<string> {
  const failure = text('Could not create the timeline. Your video is saved; try again.')
  const movie = `universes/${universeId}/movies/${movieId}`
  // The key joins film and movie, so a repeated request carries the same key, while the same film
  // in another movie gets its own. The shape of the picture is taken from the first keyframe.
  const { success, data, message } = await changeRecord<{
    success?: boolean
    data?: { id?: string }
    message?: string
  }>(`/api/${movie}/cuts/assemble`, {
    method: 'POST',
    body: {
      name: path.name,
      media_urls: [url],
      fps,
      width,
      height,
      aspect_ratio: path.keyframes[0]?.aspectRatio,
      idempotency_key: `camera-video:${id}:${movieId}`,
    },
    failure: saidIn(['message', 'error'], failure),
  })
  // Both the flag and an id are needed, since the address is built from the id. An empty message
  // gives way to the general one.
  if (!success || !data?.id) throw new Error(message || failure)
  return `/studio/${movie}/cuts/${data.id}?backTab=edition`
}
