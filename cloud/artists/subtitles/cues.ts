import { Refusal } from '@/cloud/records/refusal'
import { text } from '@/frontend/lib/language/text'
import { inSentences, joined } from '../texts/sentences'

/** Words that are shown from one second to another. */
export interface Cue {
  from: number
  to: number
  text: string
}

const time = String.raw`(?:(\d+):)?(\d{1,2}):(\d{1,2})[,.](\d{1,3})`
const timing = new RegExp(String.raw`^\s*${time}\s*-->\s*${time}`)

function secondsOf([hours = '0', minutes = '0', seconds = '0', rest = '0']: readonly (
  | string
  | undefined
)[]): number {
  return Number(hours) * 3600 + Number(minutes) * 60 + Number(seconds) + Number(rest.padEnd(3, '0')) / 1000
}

/** Reads SubRip text, as people and programs write it. */
export function readSrt(srt: string): Cue[] {
  const cues: Cue[] = []
  const lines = srt.replace(/^\uFEFF/, '').split(/\r?\n/)
  for (const [index, line] of lines.entries()) {
    const parts = timing.exec(line)?.slice(1)
    if (!parts) continue
    const end = lines.findIndex((other, at) => at > index && other.trim() === '')
    const words = lines
      .slice(index + 1, end < 0 ? undefined : end)
      .map((words) => words.replace(/<[^>]*>|\{\\[^}]*\}/g, '').trim())
    cues.push({
      from: secondsOf(parts.slice(0, 4)),
      to: secondsOf(parts.slice(4)),
      text: words.join('\n').trim(),
    })
  }
  const readable = cues.filter(({ from, to, text: words }) => to > from && words)
  if (readable.length === 0) {
    throw new Refusal(422, text('The subtitles hold no lines with times. Write them as SRT text.'))
  }
  return readable
}

/** People say about three words a second. */
export const secondsToSay = (text: string): number => wordsOf(text).length * 0.36 + 0.5

const mostWords = 7
const wordsOf = (text: string) => text.split(/\s+/).filter(Boolean)

/** Cuts what was heard in one breath into lines that can be read, where a sentence ends if that is possible. */
export function linesOf({ from, to, text }: Cue): Cue[] {
  const lines: string[] = []
  for (const sentence of inSentences(text)) {
    const more = joined([lines.at(-1) ?? '', sentence])
    if (wordsOf(more).length <= mostWords) lines.splice(-1, 1, more)
    else lines.push(...inParts(wordsOf(sentence)))
  }
  const length = lines.join('').length
  let at = from
  return lines.map((line) => {
    const cue = { from: at, to: Math.min(to, at + ((to - from) * line.length) / length), text: line }
    at = cue.to
    return cue
  })
}

/** Parts of the same length, none of them too long. */
function inParts(words: string[]): string[] {
  const count = Math.ceil(words.length / mostWords)
  const size = Math.ceil(words.length / count)
  return Array.from({ length: count }, (_, index) =>
    words.slice(index * size, (index + 1) * size).join(' '),
  ).filter(Boolean)
}
