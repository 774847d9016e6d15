import { ffmpeg, film } from './media-tool'
import { finishOne, type Place } from './place'

interface SoundtrackOrder {
  clip: string
  sound: string
  /** The clip's length; a shorter sound is followed by silence. */
  seconds: number
}

/** Path of the same clip with this sound in place of its own. */
export function setSound({ clip, sound, seconds }: SoundtrackOrder, place: Place): Promise<string> {
  return finishOne(place, async (folder) => {
    const tracks = ['-map', '0:v', '-map', '1:a', '-c:v', 'copy', '-af', 'apad', '-t', String(seconds)]
    await ffmpeg([...film(clip), ...film(sound), ...tracks, 'clip.mp4'], { folder, signal: place.signal })
    return 'clip.mp4'
  })
}
