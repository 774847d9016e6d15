import { joinEmptyLines } from './text-lines'

/** A number with a full stop, behind the blanks or the sign that it can follow. */
const numbers = /(?<!\s)(\s+)(\d+)\.(?=\s+(\p{Lu})?)|(?<=[:?!)])(\d+)\.(?=\s)/gu

/** A sentence that follows another one without a blank, unless that is an address. */
const joinedSentences = /https?:\/\/\S*|\]\([^)\s]*|([!?.])(?=\p{Lu}\p{Ll})/gu

/**
 * Begins a line with each item of a numbered list that was written as running text. Within a line, only numbers that
 * count on from 1 are items: others are years and amounts. A list within an item stays there.
 */
export function repairNumberedLists(text: string): string {
  const lines = text.replaceAll('\r\n', '\n').trim()
  let next = Number(/^(\d+)\.\s/.exec(lines)?.[1] ?? 0) + 1
  let inner = ''
  const listed = lines.replace(
    numbers,
    (found, gap: string | undefined, afterGap: string, capital: string | undefined, direct, at: number) => {
      const number = Number(afterGap ?? direct)
      const before = lines[at - 1] ?? ''
      const beginsLine = gap?.includes('\n')
      const beginsItem =
        number === next && (/[:?!)]/.test(before) || (capital !== undefined && !/[\d.]/.test(before)))
      if (!beginsLine && !beginsItem) return found
      next = number + 1
      inner = beginsLine ? indentWithinItem(lines, { at, gap, number, inner }) : ''
      return `\n\n${inner}${number}.`
    },
  )
  const parted = listed.replace(joinedSentences, (found, end?: string) => (end ? `${end} ` : found))
  return joinEmptyLines(parted).trim()
}

/** The blanks before a number that belongs to a list within an item, where `inner` are those of the last one. */
function indentWithinItem(
  text: string,
  { at, gap = '', number, inner }: { at: number; gap?: string; number: number; inner: string },
): string {
  const indent = gap.slice(gap.lastIndexOf('\n') + 1)
  if (indent === inner || number !== 1) return indent === inner ? inner : ''
  const lineBefore = text.slice(text.lastIndexOf('\n', at - 1) + 1, at)
  return /^(?:\s|[-*+]\s|\d+\.\s)/.test(lineBefore) ? indent : ''
}
