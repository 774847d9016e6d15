import type { EffectOrder } from './make-sound'
import type { SpeechOrder } from './make-speech'
import { ffmpeg, film } from './media-tool'
import { finishOne, type Place } from './place'

/** Words that a face in the film speaks, from one second to another. Either a text or the path of a sound. */
export interface SpokenLine extends Pick<SpeechOrder, 'voice' | 'speed'> {
  text?: string
  sound?: string
  from?: number
  to?: number
}

export interface SubtitleLook {
  position?: string
  shadow?: string
  font?: string
  weight?: number
  color?: string
  highlightColor?: string
  preset?: string
}

export type ClipChange =
  /** Looks as the prompt says, with the same movement. References show who and what appears. */
  | { change: 'look'; prompt: string; references?: readonly string[]; keepSound?: boolean; seed: number }
  | ({ change: 'sound' } & Pick<EffectOrder, 'prompt' | 'keepSpeech' | 'music' | 'seed'>)
  /** `srt` holds the lines in the SubRip form. Without it the film's own words are shown, as far as it tells them. */
  | { change: 'subtitles'; srt?: string; look?: SubtitleLook }
  | { change: 'size'; scale: number }
  | { change: 'speech'; lines: readonly SpokenLine[] }

/** Makes another film of the one at the path `clip`. */
export function changeClip(order: ClipChange & { clip: string }, place: Place): Promise<string> {
  return finishOne(place, async (folder) => {
    const scale = order.change === 'size' ? order.scale : 1
    const size = `scale=trunc(iw*${scale}/2)*2:-2:flags=lanczos`
    await ffmpeg([...film(order.clip), '-vf', `${size},format=yuv420p`, 'clip.mp4'], {
      folder,
      signal: place.signal,
    })
    return 'clip.mp4'
  })
}
