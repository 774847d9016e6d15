import type { TimelineClip } from './cut-types'

/** A text and when it is read, in seconds. */
export interface CaptionCue {
  start: number
  duration: number
  text: string
}

/** What is said in a file, in seconds of the file. */
export interface TranscriptSegment {
  start: number
  end: number
  text: string
}

const lineLength = 42
const shortestCue = 0.6
/** Less than this of a sentence is cut off with the clip. */
const shortestRest = 0.05

/** A word that is longer than a line is a line of its own. */
export function splitCaptionLines(text: string, length = lineLength): string[] {
  const lines: string[] = []
  for (const word of text.split(/\s+/).filter(Boolean)) {
    const last = lines.at(-1)
    if (last !== undefined && last.length + 1 + word.length <= length) lines.splice(-1, 1, `${last} ${word}`)
    else lines.push(word)
  }
  return lines
}

/** One cue for each line. They follow each other, and longer ones stand longer. */
export function splitCaptionCues({ start, duration, text }: CaptionCue, length = lineLength): CaptionCue[] {
  const lines = splitCaptionLines(text, length)
  const all = Math.max(shortestCue, duration)
  const letters = lines.reduce((sum, line) => sum + line.length, 0)
  let next = start
  return lines.map((line, index) => {
    const isLast = index === lines.length - 1
    const share = isLast ? start + all - next : (line.length / letters) * all
    const cue = { start: next, duration: Math.max(shortestCue, share), text: line }
    next += cue.duration
    return cue
  })
}

/** What is said in the part of a file that a clip plays, at the clip's place. No two captions stand at once. */
export function clipCaptions(segments: readonly TranscriptSegment[], clip: TimelineClip): CaptionCue[] {
  const captions: CaptionCue[] = []
  let free = 0
  for (const segment of segments) {
    const from = Math.max(segment.start, clip.in)
    const to = Math.min(segment.end, clip.out)
    if (to - from <= shortestRest) continue
    const start = Math.max(free, clip.start + from - clip.in)
    const end = clip.start + to - clip.in
    captions.push(...splitCaptionCues({ start, duration: end - start, text: segment.text }))
    const last = captions.at(-1)
    if (last) free = last.start + last.duration
  }
  return captions
}
