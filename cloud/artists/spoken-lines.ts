import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { makeSpeech, type SpeechOrder } from './make-speech'
import { ffmpeg, film } from './media-tool'
import type { Place } from './place'

/** Words that a face in the film speaks, from one second to another. Either a text or the path of a sound. */
export interface SpokenLine extends Pick<SpeechOrder, 'voice' | 'speed'> {
  text?: string
  sound?: string
  from?: number
  to?: number
  /** Number of the face that speaks it, from the left. The largest when left out. */
  face?: number
}

const name = 'spoken.wav'

/** All lines at their times, in one sound as long as the film. Gives its name in the place's folder. */
export async function speakLines(
  lines: readonly SpokenLine[],
  seconds: number,
  place: Place,
): Promise<string> {
  const sounds = await Promise.all(
    lines.map(async ({ text = '', sound, voice, speed }) =>
      film(sound ?? (await makeSpeech({ text, voice, speed, format: 'wav' }, place))),
    ),
  )
  const parts = lines.map(({ from = 0, to }, index) => {
    const length = to === undefined ? '' : `atrim=duration=${Math.max(0.05, to - from)},`
    return `[${index}:a]${length}aresample=48000,adelay=${Math.round(from * 1000)}:all=1[line${index}]`
  })
  const names = lines.map((_, index) => `[line${index}]`).join('')
  const graph = `${parts.join(';')};${names}amix=inputs=${lines.length}:normalize=0,apad,atrim=duration=${seconds}[all]`
  await ffmpeg([...sounds.flat(), '-filter_complex', graph, '-map', '[all]', '-ac', '2', name], place)
  return name
}

/** How loud a sound is at each picture of a film, from 0 to 1. */
export async function loudnessOf(path: string, seconds: number, rate: number): Promise<number[]> {
  const samples = await readSamples(path)
  const step = samples.length / Math.max(1, Math.round(seconds * rate))
  const levels = Array.from({ length: Math.round(seconds * rate) }, (_, frame) => {
    let sum = 0
    for (let index = Math.floor(frame * step); index < (frame + 1) * step; index += 4) {
      sum += (samples[index] ?? 0) ** 2
    }
    return Math.sqrt((sum * 4) / step)
  })
  const loudest = Math.max(...levels, 1)
  return levels.map((level) => Math.min(1, (level / loudest) * 1.4))
}

async function readSamples(path: string): Promise<Int16Array> {
  const file = await readFile(join(path))
  const start = file.indexOf('data') + 8
  return new Int16Array(Uint8Array.from(file.subarray(start, start + ((file.length - start) & ~1))).buffer)
}
