import { mp4HasAudioTrack } from './mp4-sound'

export interface MediaMetadata {
  /** Pixels; 0 where the file couldn't be measured. */
  width: number
  height: number
  /** Seconds, of videos alone. */
  duration?: number
  hasAudio?: boolean
}

/** Reports what is found out about a file, bit by bit, and resolves when its size is known or can't be. */
type Measure = (
  address: string,
  report: (found: Partial<MediaMetadata>) => void,
  signal: AbortSignal,
) => Promise<void>

export const measurePicture: Measure = async (address, report, signal) => {
  const picture = new Image()
  const loading = firstEvent(picture, ['load', 'error'], signal)
  picture.src = address
  await loading
  report({ width: picture.naturalWidth, height: picture.naturalHeight })
}

export const measureVideo: Measure = async (address, report, signal) => {
  void mp4HasAudioTrack(address, signal).then(
    (hasAudio) => hasAudio && !signal.aborted && report({ hasAudio }),
    () => undefined,
  )
  const video = document.createElement('video')
  video.muted = true
  video.preload = 'metadata'
  try {
    const loading = firstEvent(video, ['loadedmetadata', 'error'], signal)
    video.src = address
    await loading
    const { videoWidth: width, videoHeight: height, duration } = video
    report({
      width,
      height,
      duration: Number.isFinite(duration) ? duration : 0,
      hasAudio: elementHasAudio(video),
    })
  } finally {
    // Without a source the web view stops loading the film.
    video.removeAttribute('src')
    video.load()
  }
}

/** Each engine tells it in its own way, some only after playing a little. */
export function elementHasAudio(element: HTMLMediaElement): boolean {
  const { audioTracks, mozHasAudio, webkitAudioDecodedByteCount } = element as HTMLMediaElement & {
    audioTracks?: { length: number }
    mozHasAudio?: boolean
    webkitAudioDecodedByteCount?: number
  }
  return Boolean(audioTracks?.length || mozHasAudio || webkitAudioDecodedByteCount)
}

/** Resolves with the first of these events, and fails when the signal comes before. */
export function firstEvent(target: EventTarget, names: string[], signal: AbortSignal): Promise<void> {
  return new Promise((resolve, reject) => {
    for (const name of names) target.addEventListener(name, () => resolve(), { once: true, signal })
    signal.addEventListener('abort', () => reject(signal.reason as Error), { once: true })
  })
}
