import { ffmpeg } from './media-tool'
import { finishOne, type Place } from './place'
import { soundFile, type SoundFormat } from './sound-file'

export interface EffectOrder extends SoundFormat {
  /** What is heard: "Car tires screech on wet asphalt". */
  prompt: string
  seconds: number
  /** A film whose sound it becomes; what is seen there and its length count when the prompt says little. */
  clip?: string
  /** Keeps the words that are spoken in the film. */
  keepSpeech?: boolean
  /** Music below the effects, described in words. */
  music?: string
  seed: number
}

export interface MusicOrder extends SoundFormat {
  /** Mood, genre, tempo and instruments in words. */
  prompt: string
  lyrics?: string
  /** As long as the lyrics need when left out. */
  seconds?: number
  seed: number
}

export function makeEffect(order: EffectOrder, place: Place): Promise<string> {
  return finishOne(place, async (folder) => {
    const { name, options } = soundFile(order)
    const source = ['-f', 'lavfi', '-i', `anoisesrc=color=brown:duration=${order.seconds}:seed=${order.seed}`]
    await ffmpeg([...source, ...options, name], { folder, signal: place.signal })
    return name
  })
}

export function makeMusic(order: MusicOrder, place: Place): Promise<string> {
  return finishOne(place, async (folder) => {
    const { name, options } = soundFile(order)
    const chord = [220, 277.18, 329.63].map((pitch) => `0.1*sin(2*PI*${pitch}*t)`).join('+')
    const source = ['-f', 'lavfi', '-i', `aevalsrc=${chord}:duration=${order.seconds ?? 30}`]
    await ffmpeg([...source, ...options, name], { folder, signal: place.signal })
    return name
  })
}
