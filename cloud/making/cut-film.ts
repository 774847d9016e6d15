import { ffmpeg, film } from './media-tool'
import { finishOne, type Place } from './place'

interface PartOrder {
  clip: string
  /** Both in seconds. */
  from: number
  seconds: number
}

/** Path of a part of a film, exact to the frame. */
export function cutFilm({ clip, from, seconds }: PartOrder, place: Place): Promise<string> {
  return finishOne(place, async (folder) => {
    const part = ['-ss', String(from), '-t', String(seconds), ...film(clip)]
    await ffmpeg([...part, '-preset', 'ultrafast', 'part.mp4'], { folder, signal: place.signal })
    return 'part.mp4'
  })
}
