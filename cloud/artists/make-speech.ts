/*
 * Turns a text into one sound file by letting ffmpeg's flite filter read it aloud. The text is
 * checked first, then cut at its pause marks. Each piece becomes one input, spoken or silent, and
 * a filter graph joins them in order before the voice's own filters are applied. The words reach
 * flite through files in the working folder, already reduced to plain ASCII.
 */
import { writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { text } from '@/frontend/lib/language/text'
import { Refusal } from '../records/refusal'
import { ffmpeg } from './media-tool'
import { finishOne, type Place } from './place'
import { soundFile, type SoundFormat } from './sound-file'
import { type Delivery, voiceOf } from './voice'

export interface SpeechOrder extends SoundFormat, Delivery {
  /** `<#0.5#>` is a pause of half a second. Refused when it isn't in Latin letters, which would give silence. */
  text: string
}

/**
 * The capturing group makes split keep the marks, so "Good <#2#> morning" gives "Good ", "<#2#>"
 * and " morning".
 */
const pauses = /(<#[\d.]+#>)/g

/** Longer pauses are taken for slips of the pen. */
const longestPause = 20

const unspeakable = text('This voice can only read texts in Latin letters.')

/** Whether it would not become silence, or mostly that. */
export function isSpeakable(text: string): boolean {
  const words = text.replace(pauses, '')
  const letters = words.match(/\p{L}/gu) ?? []
  const latin = letters.filter((letter) => /\p{Script=Latin}/u.test(letter))
  // "こんにちは" has no Latin letter among its five and fails, while "2024" has no letters at all and
  // passes for its digits. The marks are gone by now, so digits inside a pause don't count.
  return letters.length > 0 ? latin.length >= letters.length / 2 : /\d/.test(words)
}

export function checkSpeakable(text: string): void {
  if (isSpeakable(text)) return
  throw new Refusal(422, unspeakable)
}

/** Path of the spoken text. */
export async function makeSpeech(order: SpeechOrder, place: Place): Promise<string> {
  checkSpeakable(order.text)
  return finishOne(place, async (folder) => {
    const { name, options } = soundFile(order)
    const { source, filters } = voiceOf(order)
    const parts = order.text.split(pauses).filter((part) => /[\p{L}\p{N}]/u.test(part))
    const inputs = await Promise.all(
      parts.map(async (part, index) => {
        const pause = /^<#([\d.]+)#>$/.exec(part)?.[1]
        // The silent source has no end of its own, so atrim sets one. A mark of 60 seconds is cut
        // to 20, and one of zero or without a valid number, such as "<#1.2.3#>", lasts 0.01.
        if (pause)
          return `anullsrc=r=16000:cl=mono,atrim=duration=${Math.min(Number(pause) || 0.01, longestPause)}`
        await writeFile(join(folder, `text-${index}.txt`), readable(part))
        return `flite=textfile=text-${index}.txt:voice=${source}`
      }),
    )
    // Two pieces give "[0:a][1:a]concat=n=2:v=0:a=1,…". The labels follow the order of the inputs,
    // which Promise.all keeps whichever file is written first.
    const graph = `${inputs.map((_, index) => `[${index}:a]`).join('')}concat=n=${inputs.length}:v=0:a=1,${filters}[speech]`
    const sources = inputs.flatMap((input) => ['-f', 'lavfi', '-i', input])
    const output = ['-filter_complex', graph, '-map', '[speech]', ...options, name]
    await ffmpeg([...sources, ...output], { folder, signal: place.signal })
    return name
  })
}

const spelled: Record<string, string> = {
  ß: 'ss',
  æ: 'ae',
  œ: 'oe',
  ø: 'o',
  ł: 'l',
  đ: 'd',
  '’': "'",
  '‘': "'",
  '–': ', ',
  '—': ', ',
  '…': '. ',
}

/** The voices know English letters only, and stumble over all others. */
function readable(text: string): string {
  // NFKD parts "é" into "e" and an accent, and the accent is then dropped. Letters such as "ø"
  // don't come apart that way and need the table. What is still not ASCII after that becomes a
  // space.
  return text
    .normalize('NFKD')
    .replace(/\p{M}/gu, '')
    .replace(/[ßæœøłđ’‘–—…]/gi, (letter) => spelled[letter.toLowerCase()] ?? letter)
    .replace(/[^\x20-\x7e\n]/g, ' ')
}
