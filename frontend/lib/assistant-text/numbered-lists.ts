import { joinEmptyLines } from './text-lines'

/** A number with a full stop, behind the blanks or the sign that it can follow. */
const numbers = /(?<!\s)(\s+)(\d+)\.(?=\s+(\p{Lu})?)|(?<=[:?!)])(\d+)\.(?=\s)/gu

/**
 * Begins a line with each item of a numbered list that was written as running text. Within a line, only numbers that
 * count on from 1 are items: others are years and amounts.
 */
export function repairNumberedLists(text: string): string {
  const lines = text.replaceAll('\r\n', '\n').trim()
  let next = Number(/^(\d+)\.\s/.exec(lines)?.[1] ?? 0) + 1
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
      return `\n\n${number}.`
    },
  )
  return joinEmptyLines(listed.replace(/([!?.])(?=\p{Lu}\p{Ll})/gu, '$1 ')).trim()
}
