import { text } from '@/frontend/lib/language/text'
import { createCanvas } from '@/frontend/lib/media/canvas'
import type { CameraPath } from '@/frontend/lib/sets/stages/camera-path'
import type { ViewAspect } from '@/frontend/lib/sets/stages/stage-camera'
import { wait } from '@/frontend/lib/values/wait'

const filmSizes: Record<ViewAspect, { width: number; height: number }> = {
  '16:9': { width: 1280, height: 720 },
  '9:16': { width: 720, height: 1280 },
  '1:1': { width: 960, height: 960 },
  '4:3': { width: 960, height: 720 },
}

export const filmSizeOf = ({ keyframes }: CameraPath) => filmSizes[keyframes[0]?.aspectRatio ?? '16:9']

/** The first that the web view can write. */
const formats = [
  'video/mp4;codecs=avc1.42001f',
  'video/webm;codecs=vp9',
  'video/webm;codecs=vp8',
  'video/mp4',
]
const bitRate = 6_000_000
/** Seconds between two pictures. Screens are a little early or late. */
const shortestWait = 1 / 30 - 0.004
/** Bytes. A file without pictures has only a head. */
const emptyFilm = 32
/** Milliseconds. */
const longestPreparation = 15_000
const longestPause = 5000
/** Else the last picture would have no length. */
const lastPicture = 60

export interface FilmOptions {
  signal: AbortSignal
  /** Hears how much of the path is done, from 0 to 1. */
  onProgress: (share: number) => void
}

/**
 * Draws the set as it is seen after so many seconds, and hands over its canvas at once: a moment later, a canvas with
 * a 3D view is empty.
 */
export type DrawAt = (seconds: number, copy: (canvas: HTMLCanvasElement) => void) => Promise<void>

/** Films a path while the camera moves along it. It takes as long as the path, and longer on slow machines. */
export async function recordCameraPathVideo(
  path: CameraPath,
  drawAt: DrawAt,
  { signal, onProgress }: FilmOptions,
): Promise<Blob> {
  signal.throwIfAborted()
  const format = findFormat()
  const size = filmSizeOf(path)
  const picture = createCanvas(size.width, size.height)
  const surface = picture.getContext('2d', { alpha: false })
  const notReady = text('Wait for the set to finish loading.')
  if (!surface) throw new Error(notReady)
  const take = (seconds: number) =>
    drawAt(seconds, (canvas) => {
      if (!canvas.width) throw new Error(notReady)
      surface.fillStyle = '#000'
      surface.fillRect(0, 0, size.width, size.height)
      surface.drawImage(canvas, 0, 0, size.width, size.height)
    })
  await withPreparationTimeout(take(0), signal)

  const stream = picture.captureStream(0)
  const stopped = new AbortController()
  const ended = AbortSignal.any([signal, stopped.signal])
  const fail = (message: string) => stopped.abort(new Error(message))
  const watchPage = () => {
    if (!document.hidden) return
    fail(text('Keep this tab visible while rendering. Your camera path is saved; render again when ready.'))
  }
  document.addEventListener('visibilitychange', watchPage)
  try {
    const [track] = stream.getVideoTracks() as CanvasCaptureMediaStreamTrack[]
    if (!track?.requestFrame) {
      throw new Error(text('Frame capture is unavailable in this browser. Try Chrome or Edge.'))
    }
    const recorder = new MediaRecorder(stream, { mimeType: format, videoBitsPerSecond: bitRate })
    recorder.addEventListener('error', () =>
      fail(text('The browser could not finish encoding. Try a shorter camera path.')),
    )
    const film = filmOf(recorder)
    watchPage()
    ended.throwIfAborted()
    // Before it has written the first picture, a recorder counts its pauses as part of the film.
    const begun = new Promise((resolve) => recorder.addEventListener('start', resolve))
    recorder.start(1000)
    const clock = startFilmClock(recorder)
    track.requestFrame()
    await unlessEnded(Promise.race([begun, wait(longestPause)]), ended)
    await filmAlong(path.duration, ended, clock.read, async (seconds) => {
      try {
        await clock.holdWhile(() => take(seconds))
      } catch (failure) {
        console.error('A set could not be filmed:', failure)
        throw new Error(text('Could not capture the scene canvases.'), { cause: failure })
      }
      track.requestFrame()
      onProgress(seconds / path.duration)
    })
    await unlessEnded(wait(lastPicture), ended)
    if (recorder.state !== 'inactive') recorder.stop()
    const video = await unlessEnded(film, ended)
    if (video.size < emptyFilm) throw new Error(text('No video frames were captured. Render again.'))
    return video
  } finally {
    document.removeEventListener('visibilitychange', watchPage)
    // The recorder stops with its tracks.
    for (const track of stream.getTracks()) track.stop()
  }
}

function findFormat(): string {
  if (typeof MediaRecorder === 'undefined' || !('captureStream' in HTMLCanvasElement.prototype)) {
    throw new Error(
      text('Video rendering is unavailable in this browser. Use a recent Chrome, Edge or Safari.'),
    )
  }
  const format = formats.find((type) => MediaRecorder.isTypeSupported(type))
  if (!format) throw new Error(text('This browser cannot encode scene video. Try Chrome or Edge.'))
  return format
}

function filmOf(recorder: MediaRecorder): Promise<Blob> {
  const parts: Blob[] = []
  recorder.addEventListener('dataavailable', ({ data }) => parts.push(data))
  return new Promise((resolve) => {
    recorder.addEventListener('stop', () => resolve(new Blob(parts, { type: recorder.mimeType })))
  })
}

/**
 * Tells how many seconds are recorded. Where a picture takes longer than it is shown, the recorder waits for it: else
 * it would come late, and the film would end before the path does.
 */
function startFilmClock(recorder: MediaRecorder) {
  let begin = performance.now()
  let isSlow = true
  return {
    read: () => (performance.now() - begin) / 1000,
    async holdWhile(drawing: () => Promise<void>) {
      const start = performance.now()
      if (isSlow) recorder.pause()
      await drawing()
      const time = performance.now() - start
      if (isSlow) {
        recorder.resume()
        begin += time
      }
      isSlow = time / 1000 > shortestWait
    },
  }
}

/** Takes a picture every thirtieth of a second, on fast screens, too. */
async function filmAlong(
  duration: number,
  ended: AbortSignal,
  readClock: () => number,
  take: (seconds: number) => Promise<void>,
) {
  const takeNext = async (last: number) => {
    await nextFrame()
    const seconds = Math.min(duration, readClock())
    if (seconds - last < shortestWait && seconds < duration) return last
    await take(seconds)
    return seconds
  }
  const tooLong = text('Rendering paused for too long. Keep the tab visible and try again.')
  let seconds = 0
  while (seconds < duration) seconds = await withLimit(takeNext(seconds), ended, longestPause, tooLong)
}

const nextFrame = () => new Promise<number>((resolve) => requestAnimationFrame(resolve))

/** Waits for what a film needs before it begins, unless that takes too long. */
export const withPreparationTimeout = <Result>(
  preparation: Promise<Result>,
  signal: AbortSignal,
): Promise<Result> =>
  withLimit(
    preparation,
    signal,
    longestPreparation,
    text('The scene took too long to prepare. Keep this tab visible and render again.'),
  )

async function withLimit<Result>(
  task: Promise<Result>,
  signal: AbortSignal,
  longest: number,
  message: string,
): Promise<Result> {
  const late = new AbortController()
  const timer = setTimeout(() => late.abort(new Error(message)), longest)
  try {
    return await unlessEnded(task, AbortSignal.any([signal, late.signal]))
  } finally {
    clearTimeout(timer)
  }
}

function unlessEnded<Result>(task: Promise<Result>, signal: AbortSignal): Promise<Result> {
  return new Promise((resolve, reject) => {
    const stop = () => reject(signal.reason as Error)
    if (signal.aborted) stop()
    signal.addEventListener('abort', stop)
    task.then(resolve, reject).finally(() => signal.removeEventListener('abort', stop))
  })
}
