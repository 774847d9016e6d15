import { parse, postprocess, preprocess } from 'micromark'
import { writtenMarkdown } from './written-markdown'

const signs = new Set(['emphasisSequence', 'strongSequence'])

/** A text without the signs that make words of it italic or bold, for pages that print plain letters. */
export function withoutEmphasis(markdown: string): string {
  const read = parse({ extensions: [writtenMarkdown(markdown)] }).document()
  let plain = ''
  let end = 0
  for (const [way, { type, start, end: after }] of postprocess(
    read.write(preprocess()(markdown, undefined, true)),
  )) {
    if (way === 'exit' || !signs.has(type)) continue
    plain += markdown.slice(end, start.offset)
    end = after.offset
  }
  return plain + markdown.slice(end)
}
