export interface DiffSegment {
  kind: 'same' | 'del' | 'ins'
  text: string
}

/** A larger table of words would take too much memory; the texts then count as rewritten. */
const mostCells = 4_000_000
/** Changes with fewer unchanged words between them read better as one. */
const longestGap = 3

const tokensOf = (text: string) => text.match(/\s+|\S+/g) ?? []
const wordsIn = (text: string) => text.match(/\S+/g)?.length ?? 0

/** How one text becomes the other, word by word, as an editor would mark it. */
export function diffWords(current: string, proposed: string): DiffSegment[] {
  const before = tokensOf(current.replaceAll('\r\n', '\n'))
  const after = tokensOf(proposed.replaceAll('\r\n', '\n'))
  const shorter = Math.min(before.length, after.length)
  let start = 0
  while (start < shorter && before[start] === after[start]) start++
  let end = 0
  while (end < shorter - start && before.at(-1 - end) === after.at(-1 - end)) end++

  const middleOf = (tokens: string[]) => tokens.slice(start, tokens.length - end)
  return foldSmallGaps(
    joined([
      { kind: 'same', text: before.slice(0, start).join('') },
      ...diffTokens(middleOf(before), middleOf(after)),
      { kind: 'same', text: before.slice(before.length - end).join('') },
    ]),
  )
}

function diffTokens(before: string[], after: string[]): DiffSegment[] {
  const width = after.length + 1
  if (before.length === 0 || after.length === 0 || (before.length + 1) * width > mostCells) {
    return [
      { kind: 'del', text: before.join('') },
      { kind: 'ins', text: after.join('') },
    ]
  }
  // How many tokens are common from each pair of places on.
  const common = new Uint32Array((before.length + 1) * width)
  const commonFrom = (i: number, j: number) => common[i * width + j] ?? 0
  for (let i = before.length - 1; i >= 0; i--) {
    for (let j = after.length - 1; j >= 0; j--) {
      common[i * width + j] =
        before[i] === after[j]
          ? commonFrom(i + 1, j + 1) + 1
          : Math.max(commonFrom(i + 1, j), commonFrom(i, j + 1))
    }
  }
  const segments: DiffSegment[] = []
  let i = 0
  let j = 0
  while (i < before.length || j < after.length) {
    const [old = '', next = ''] = [before[i], after[j]]
    if (i < before.length && j < after.length && old === next) {
      segments.push({ kind: 'same', text: old })
      i++
      j++
    } else if (j === after.length || (i < before.length && commonFrom(i + 1, j) >= commonFrom(i, j + 1))) {
      segments.push({ kind: 'del', text: old })
      i++
    } else {
      segments.push({ kind: 'ins', text: next })
      j++
    }
  }
  return segments
}

function joined(segments: readonly DiffSegment[]): DiffSegment[] {
  const all: DiffSegment[] = []
  for (const { kind, text } of segments) {
    const last = all.at(-1)
    if (text === '') continue
    if (last?.kind === kind) last.text += text
    else all.push({ kind, text })
  }
  return all
}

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
    if (kind !== 'same' || text.trim()) isInChange = kind !== 'same'
  }
  return { removed: words('del'), added: words('ins'), changes }
}

/** The diff as it is read, paragraph by paragraph. */
export function splitDiffParagraphs(segments: readonly DiffSegment[]): DiffSegment[][] {
  const paragraphs: DiffSegment[][] = [[]]
  for (const { kind, text } of segments) {
    text.split(/\n{2,}/).forEach((piece, index) => {
      if (index > 0) paragraphs.push([])
      if (piece) paragraphs.at(-1)?.push({ kind, text: piece })
    })
  }
  return paragraphs.filter((paragraph) => paragraph.length > 0)
}
