/*
 * Compares two texts word by word and groups the result for reading. Both are cut into words and
 * whitespace, aligned, and turned into segments; neighbours of one kind are joined, and short
 * unchanged stretches are then folded into the changes around them. Counting and splitting into
 * paragraphs work on the finished segments.
 */
import { alignLists } from '@/frontend/lib/values/align-lists'

export interface DiffSegment {
  kind: 'same' | 'del' | 'ins'
  text: string
}

/** Changes with fewer unchanged words between them read better as one. */
const longestGap = 3

/**
 * Whitespace is kept as tokens of its own, so joining the tokens gives back the text exactly.
 */
const tokensOf = (text: string) => text.match(/\s+|\S+/g) ?? []
const wordsIn = (text: string) => text.match(/\S+/g)?.length ?? 0

/** How one text becomes the other, word by word, as an editor would mark it. */
export function diffWords(current: string, proposed: string): DiffSegment[] {
  const before = tokensOf(current.replaceAll('\r\n', '\n'))
  const after = tokensOf(proposed.replaceAll('\r\n', '\n'))
  const segments: DiffSegment[] = []
  let [last, lastNext] = [0, 0]
  // The added pair lies just past both ends, so the last round also takes the words after the
  // final match. Its 'same' text is empty and is dropped by joined.
  for (const [place, next] of [...alignLists(before, after), [before.length, after.length] as const]) {
    segments.push(
      { kind: 'del', text: before.slice(last, place).join('') },
      { kind: 'ins', text: after.slice(lastNext, next).join('') },
      { kind: 'same', text: before[place] ?? '' },
    )
    ;[last, lastNext] = [place + 1, next + 1]
  }
  return foldSmallGaps(joined(segments))
}

function joined(segments: readonly DiffSegment[]): DiffSegment[] {
  const all: DiffSegment[] = []
  for (const { kind, text } of segments) {
    const last = all.at(-1)
    if (text === '') continue
    // Changes an object that was made here, so the segments passed in stay as they were.
    if (last?.kind === kind) last.text += text
    else all.push({ kind, text })
  }
  return all
}

/**
 * Needs joined input: an unchanged segment that isn't the last is then followed by a change, which
 * picks up the waiting gap.
 */
function foldSmallGaps(segments: DiffSegment[]): DiffSegment[] {
  const folded: DiffSegment[] = []
  const change = { del: '', ins: '' }
  let gap = ''
  const endChange = () => {
    folded.push({ kind: 'del', text: change.del }, { kind: 'ins', text: change.ins })
    change.del = ''
    change.ins = ''
  }
  segments.forEach(({ kind, text }, index) => {
    if (kind !== 'same') {
      // The gap goes to both sides, so each text still reads whole: "one b c d two" against "ONE b
      // c d TWO".
      change.del += gap
      change.ins += gap
      gap = ''
      change[kind] += text
      return
    }
    const isInChange = change.del + change.ins !== ''
    const isSmall = wordsIn(text) <= longestGap && !/\n\s*\n/.test(text) && index < segments.length - 1
    if (isInChange && isSmall) gap = text
    else {
      endChange()
      folded.push({ kind, text })
    }
  })
  // Writes out a change that ends the text; with none open, the empty pair vanishes in joined.
  endChange()
  return joined(folded)
}

/** How many words a diff takes out and brings in, in how many places. */
export function summarizeDiff(segments: readonly DiffSegment[]) {
  const words = (kind: DiffSegment['kind']) =>
    segments.reduce((sum, segment) => sum + (segment.kind === kind ? wordsIn(segment.text) : 0), 0)
  let changes = 0
  let isInChange = false
  for (const { kind, text } of segments) {
    if (kind !== 'same' && !isInChange) changes++
    // Unchanged whitespace doesn't end a change, so a removal and an addition on either side of a
    // blank line count as one place.
    if (kind !== 'same' || text.trim()) isInChange = kind !== 'same'
  }
  return { removed: words('del'), added: words('ins'), changes }
}

/** The diff as it is read, paragraph by paragraph. */
export function splitDiffParagraphs(segments: readonly DiffSegment[]): DiffSegment[][] {
  const paragraphs: DiffSegment[][] = [[]]
  for (const { kind, text } of segments) {
    text.split(/\n{2,}/).forEach((piece, index) => {
      // Each piece after the first follows a break, so it opens a paragraph even when empty; the
      // next segment then lands in the new one. Paragraphs that stay empty are filtered out at the
      // end.
      if (index > 0) paragraphs.push([])
      if (piece) paragraphs.at(-1)?.push({ kind, text: piece })
    })
  }
  return paragraphs.filter((paragraph) => paragraph.length > 0)
}
