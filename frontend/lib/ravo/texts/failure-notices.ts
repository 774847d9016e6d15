import { scanBraces } from './matching-brace'
import { joinEmptyLines, trimLineEnds } from './text-lines'

const warning = '⚠️'
const beginnings = /⚠️\s*|Failed to/gu

/** The warnings in a reply, each with what it says. */
export function findFailureNotices(text: string): string[] {
  const notices = new Set<string>()
  let end = 0
  for (const { 0: beginning, index: start } of text.matchAll(beginnings)) {
    // What a warning says of another failure is a part of it.
    if (start < end) continue
    if (!beginning.startsWith(warning) && text.slice(Math.max(0, start - 10), start).includes(warning))
      continue
    end = scanBraces(text, start, {
      // An inch mark in a sentence opens no quotation.
      quotesCount: 'within braces',
      stopsBefore: (character, at) => character === '\n' && at - start > 20,
      stopsAfter: (at) => at - start > 50,
    }).at
    const notice = text.slice(start, end).trim()
    if (notice) notices.add(notice)
  }
  return [...notices]
}

export function removeFailureNotices(text: string): string {
  const left = findFailureNotices(text).reduce((rest, notice) => rest.replace(notice, () => ''), text)
  return trimLineEnds(joinEmptyLines(left)).trim()
}
