import { inSentences } from './sentences'

/** Fillers that a text reads better without. */
const fillers =
  /(?<!\p{L})(?:very|really|quite|just|actually|basically|somewhat|rather|simply|sehr|wirklich|eigentlich|ziemlich|einfach|muy|realmente|bastante|très|vraiment|assez|molto|davvero|abbastanza|muito|realmente) /giu

/** Says the same in about half of the words: the beginning of each paragraph, and what comes with it. */
export function shortened(text: string, wanted: { sentences?: number; words?: number } = {}): string {
  const paragraphs = text
    .trim()
    .split(/\n\s*\n/)
    .map((paragraph) => paragraph.split('\n').flatMap((line) => inSentences(line)))
  const all = paragraphs.flat()
  const most = wanted.sentences ?? (wanted.words ? Infinity : Math.max(1, Math.ceil(all.length / 2)))
  if (wanted.words && all.join(' ').split(/\s+/).length <= wanted.words) return text
  const room = wanted.words ?? (wanted.sentences ? Infinity : all.join(' ').split(/\s+/).length * 0.7)

  // In turn the first sentence of each paragraph, then the second ones, until enough is kept.
  const order = paragraphs
    .flatMap((sentences, paragraph) => sentences.map((sentence, at) => ({ sentence, paragraph, at })))
    .sort((a, b) => a.at - b.at || a.paragraph - b.paragraph)
  const kept = new Set<string>()
  let words = 0
  for (const { sentence } of order) {
    words += sentence.split(/\s+/).length
    if (kept.size >= most || (kept.size > 0 && words > room)) break
    kept.add(sentence)
  }
  const result = paragraphs
    .map((sentences) => sentences.filter((sentence) => kept.has(sentence)))
    .filter(({ length }) => length > 0)
    .map((sentences) => sentences.join(' ').replace(fillers, ''))
    .join('\n\n')
  return result.length < text.trim().length ? result : withoutLastClause(result)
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
