import { writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { Refusal } from '../refusal'
import { ffmpeg } from './media-tool'
import { finishOne, type Place } from './place'
import { hash } from './random'
import { soundFile, type SoundFormat } from './sound-file'

export interface SpeechOrder extends SoundFormat {
  /** `<#0.5#>` is a pause of half a second. Refused when it holds no Latin letters, which would give silence. */
  text: string
  /** Any id or description: the same one always sounds the same. */
  voice?: string
  /** 1 is usual. */
  speed?: number
  volume?: number
  /** Semitones. */
  pitch?: number
  emotion?: string
}

const voices = ['rms', 'slt', 'awb', 'kal']

/** Refuses what would become silence. */
export function checkSpeakable(text: string): void {
  if (/\p{Script=Latin}/u.test(text)) return
  throw new Refusal(422, 'This voice can only read texts in Latin letters.')
}

export function makeSpeech(order: SpeechOrder, place: Place): Promise<string> {
  checkSpeakable(order.text)
  return finishOne(place, async (folder) => {
    const { name, options } = soundFile(order)
    await writeFile(join(folder, 'text.txt'), order.text.replace(/<#[\d.]+#>/g, ', '))
    const voice = voices[hash(order.voice ?? '') % voices.length]
    const source = ['-f', 'lavfi', '-i', `flite=textfile=text.txt:voice=${voice}`]
    await ffmpeg([...source, '-af', `atempo=${order.speed ?? 1}`, ...options, name], {
      folder,
      signal: place.signal,
    })
    return name
  })
}
