import { film, ffmpeg, ffprobe, onlyFilms } from './media-tool'
import { finishIn, finishOne, type Place } from './place'

export interface FrameOrder {
  clip: string
  /** Seconds from the start, or the film's last frame. */
  time: number | 'last'
}

/** Path of a PNG of the film's own size. */
export function takeFrame({ clip, time }: FrameOrder, place: Place): Promise<string> {
  return finishOne(place, async (folder) => {
    const seek = time === 'last' ? ['-sseof', '-0.5'] : ['-ss', String(Math.max(0, time))]
    const frame = time === 'last' ? ['-update', '1'] : ['-frames:v', '1']
    const run = { folder, signal: place.signal }
    await ffmpeg([...seek, ...film(clip), '-vf', 'scale=iw*sar:ih,setsar=1', ...frame, 'frame.png'], run)
    return 'frame.png'
  })
}

/** Path of the film's sound, or nothing when it is silent. */
export async function takeSound({ clip }: { clip: string }, place: Place): Promise<string | undefined> {
  const streams = ['-select_streams', 'a', '-show_entries', 'stream=index', '-of', 'csv=p=0']
  const found = await ffprobe([...streams, ...onlyFilms, `file:${clip}`], { signal: place.signal })
  if (!found.trim()) return undefined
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

/** Small pictures of a film, one every so many seconds. */
export async function takeKeyframes(
  { clip, interval }: { clip: string; interval: number },
  place: Place,
): Promise<Keyframe[]> {
  const paths = await finishIn(place, async (folder) => {
    const filters = `fps=1/${interval}:round=up:start_time=0,scale=320:-2`
    await ffmpeg([...film(clip), '-vf', filters, '%05d.webp'], { folder, signal: place.signal })
    const { readdir } = await import('node:fs/promises')
    return (await readdir(folder)).sort()
  })
  return paths.map((path, index) => ({ path, time: index * interval }))
}
