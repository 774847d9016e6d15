import { existsSync } from 'node:fs'
import { readdir } from 'node:fs/promises'
import { join } from 'node:path'
import { Refusal } from '../records/refusal'
import { readFilm } from './film-facts'
import { ffmpeg, film } from './media-tool'
import { finishIn, finishOne, type Place } from './place'

export interface FrameOrder {
  clip: string
  /** Seconds from the start, or the film's last frame. */
  time: number | 'last'
}

/** The tool reads no exponents, which very large and very small numbers have as texts. */
const seconds = (time: number) => Math.min(Math.max(0, time), 1_000_000).toFixed(6)

/** As a player shows it: turned and stretched. */
const upright = 'scale=iw*sar:ih,setsar=1'

/** Path of a PNG of the film's own size. After its end, a film shows its last frame. */
export function takeFrame({ clip, time }: FrameOrder, place: Place): Promise<string> {
  return finishOne(place, async (folder) => {
    const run = { folder, signal: place.signal }
    const isThere = () => existsSync(join(folder, 'frame.png'))
    if (time !== 'last') {
      const seek = ['-ss', seconds(time)]
      await ffmpeg([...seek, ...film(clip), '-vf', upright, '-frames:v', '1', 'frame.png'], run)
    }
    // The sound may go on long after the last picture, so the search begins ever earlier.
    for (const seek of [['-sseof', '-0.5'], ['-sseof', '-8'], []]) {
      if (isThere()) break
      await ffmpeg([...seek, ...film(clip), '-vf', upright, '-update', '1', 'frame.png'], run)
    }
    if (!isThere()) throw new Refusal(422, 'This film has no pictures.')
    return 'frame.png'
  })
}

/** Path of the film's sound, or nothing when it is silent. */
export async function takeSound({ clip }: { clip: string }, place: Place): Promise<string | undefined> {
  if (!(await readFilm(clip, place.signal)).hasSound) return undefined
  return finishOne(place, async (folder) => {
    await ffmpeg([...film(clip), '-vn', '-q:a', '2', 'sound.mp3'], { folder, signal: place.signal })
    return 'sound.mp3'
  })
}

export interface Keyframe {
  /** Seconds. */
  time: number
  path: string
}

/** Small pictures of a film, one every so many seconds from its start on. */
export async function takeKeyframes(
  { clip, interval }: { clip: string; interval: number },
  place: Place,
): Promise<Keyframe[]> {
  const paths = await finishIn(place, async (folder) => {
    const chosen = String.raw`select=isnan(prev_selected_t)+gte(t-prev_selected_t\,${interval - 0.001})`
    const filters = `${chosen},scale=320:-2`
    await ffmpeg(
      [...film(clip), '-vf', filters, '-fps_mode', 'vfr', '-c:v', 'libwebp', '-f', 'image2', '%05d.webp'],
      {
        folder,
        signal: place.signal,
      },
    )
    return (await readdir(folder)).sort()
  })
  return paths.map((path, index) => ({ path, time: index * interval }))
}
