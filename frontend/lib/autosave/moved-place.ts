import { alignParagraphs } from './align-paragraphs'

/** Where a place in a text lies once others have changed the text around it. */
export function movedPlace(before: string, after: string, place: number): number {
  const lines = before.split('\n')
  const nextLines = after.split('\n')
  const line = before.slice(0, place).split('\n').length - 1
  const column = place - startOf(lines, line)
  const [former = 0, next = 0] = alignParagraphs(lines, nextLines).findLast(([one]) => one <= line) ?? []
  const nextLine = nextLines[next] ?? ''
  const isSameLine = former === line
  return (
    startOf(nextLines, next) +
    (isSameLine ? movedColumn(lines[line] ?? '', nextLine, column) : nextLine.length)
  )
}

/** The line may have changed before the place, behind it, or around it. */
function movedColumn(before: string, after: string, column: number): number {
  const shorter = Math.min(before.length, after.length)
  let start = 0
  while (start < shorter && before[start] === after[start]) start++
  if (start >= column) return column
  let end = 0
  while (end < shorter - start && before.at(-1 - end) === after.at(-1 - end)) end++
  const rest = before.length - column
  return end >= rest ? after.length - rest : Math.min(column, after.length - end)
}

const startOf = (lines: readonly string[], line: number) =>
  lines.slice(0, line).reduce((sum, { length }) => sum + length + 1, 0)
