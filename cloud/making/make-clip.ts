import { join } from 'node:path'
import { draw } from './artists'
import { ffmpeg } from './media-tool'
import type { PictureSize } from './picture-size'
import { finishOne, type Place } from './place'

export interface Shot {
  prompt: string
  seconds: number
  /** Path of the picture it begins with. */
  picture?: string
}

export interface ClipOrder extends PictureSize {
  /** What happens, and how the camera moves. Not read when there are shots. */
  prompt: string
  seconds: number
  /** One after the other; their lengths add up to `seconds`. */
  shots?: readonly Shot[]
  /** Paths of pictures. The clip begins with the first, passes the middle ones and ends with the last. */
  firstFrame?: string
  middleFrames?: readonly string[]
  lastFrame?: string
  /** Paths of pictures that show who and what appears. */
  references?: readonly string[]
  sound?: boolean
  seed: number
}

/** Path of the finished MP4. */
export function makeClip(order: ClipOrder, place: Place): Promise<string> {
  return finishOne(place, async (folder) => {
    const { width, height, seconds, seed, prompt } = order
    const references = order.firstFrame ? [order.firstFrame] : order.references
    const path = join(folder, 'first.png')
    const { signal } = place
    await draw(
      'drawPicture',
      { prompt, references, width, height, format: 'png', seed, take: 0, path },
      signal,
    )
    const frames = Math.round(seconds * 24)
    const move = `zoompan=z=1+0.1*on/${frames}:x=(iw-iw/zoom)/2:y=(ih-ih/zoom)/2:d=${frames}:s=${width}x${height}:fps=24`
    await ffmpeg(['-i', 'first.png', '-vf', `${move},format=yuv420p`, 'clip.mp4'], {
      folder,
      signal,
      onTime: (time) => place.onProgress?.(Math.min(1, time / seconds)),
    })
    return 'clip.mp4'
  })
}
