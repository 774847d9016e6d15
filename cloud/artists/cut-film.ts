import { ffmpeg, film } from './media-tool'
import { finishOne, type Place } from './place'

interface PartOrder {
  clip: string
  /** Both in seconds. */
  from: number
  seconds: number
  /** A film that is too short begins anew. */
  repeats?: boolean
}

/** Path of a part of a film, exact to the frame. */
export function cutFilm({ clip, from, seconds, repeats }: PartOrder, place: Place): Promise<string> {
  return finishOne(place, async (folder) => {
    const loop = repeats ? ['-stream_loop', '-1'] : []
    const part = [...loop, '-ss', String(from), '-t', String(seconds), ...film(clip)]
    await ffmpeg([...part, '-preset', 'ultrafast', 'part.mp4'], { folder, signal: place.signal })
    return 'part.mp4'
  })
}
