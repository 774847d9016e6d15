import { inSentences } from './sentences'

/** Fillers that a text reads better without. */
const fillers =
  /(?<!\p{L})(?:very|really|quite|just|actually|basically|somewhat|rather|simply|sehr|wirklich|eigentlich|ziemlich|einfach|muy|realmente|bastante|très|vraiment|assez|molto|davvero|abbastanza|muito|realmente) /giu

/** Says the same in about half of the words: the beginning of each paragraph, and what comes with it. */
export function shortened(text: string, wanted: { sentences?: number; words?: number } = {}): string {
  // Paragraphs, and between them the breaks that the text has.
  const lines = text.trim().matchAll(/(\n\s*)?(.+)/g)
  const paragraphs = Array.from(lines, ([, gap = '', line = '']) => ({ gap, line }))
  const all = paragraphs.flatMap(({ line }, paragraph) =>
    inSentences(line).map((sentence, at) => ({
      sentence,
      paragraph,
      at,
      words: sentence.split(/\s+/).length,
    })),
  )
  const length = all.reduce((sum, { words }) => sum + words, 0)
  if (wanted.words && length <= wanted.words) return text
  const most = wanted.sentences ?? (wanted.words ? Infinity : Math.max(1, Math.ceil(all.length / 2)))
  const room = wanted.words ?? (wanted.sentences ? Infinity : length * 0.7)

  // In turn the first sentence of each paragraph, then the second ones, until enough is kept.
  const kept = new Set<(typeof all)[number]>()
  let words = 0
  for (const sentence of all.toSorted((a, b) => a.at - b.at || spread(a.paragraph) - spread(b.paragraph))) {
    words += sentence.words
    if (kept.size >= most || (kept.size > 0 && words > room)) break
    kept.add(sentence)
  }
  const result = paragraphs
    .map(({ gap }, place) => {
      const told = all
        .filter((one) => one.paragraph === place && kept.has(one))
        .map(({ sentence }) => sentence)
      return told.length > 0 ? gap + told.join(' ').replace(fillers, '') : ''
    })
    .join('')
    .trim()
  return result.length < text.trim().length ? result : withoutLastClause(result)
}

/** Where there is no room for all paragraphs, the text is told to its end: 0, 4, 2, 6, 1, 5, 3, 7. */
function spread(paragraph: number): number {
  const bits = Array.from(paragraph.toString(2))
  return Number.parseInt(bits.reverse().join(''), 2) / 2 ** bits.length
}

/** Of a single sentence, what stands before its last "and", "which" or comma. */
function withoutLastClause(sentence: string): string {
  const [end = '.'] = /[.!?…。]+["”’»]*$/.exec(sentence) ?? []
  const cut = sentence.replace(
    /(?:[,;、] ?| (?=(?:and|but|because|when|while|until|und|aber|weil|y|pero|porque|et|mais|e|ma|perché|in|at|on|with|mit|con|avec|com|sur|auf) ))(?:(?![,;、]).){3,}$/u,
    '',
  )
  return cut.length > 8 && cut !== sentence ? cut.replace(/[\s,;]+$/, '') + end : sentence
}
