import { alignParagraphs } from './join-changes'

/** Where a place in a text lies once others have changed the text around it. */
export function movedPlace(before: string, after: string, place: number): number {
  const lines = before.split('\n')
  const nextLines = after.split('\n')
  const line = before.slice(0, place).split('\n').length - 1
  const column = place - startOf(lines, line)
  const [former = 0, next = 0] = alignParagraphs(lines, nextLines).findLast(([one]) => one <= line) ?? []
  const length = nextLines[next]?.length ?? 0
  return startOf(nextLines, next) + (former === line ? Math.min(column, length) : length)
}

const startOf = (lines: readonly string[], line: number) =>
  lines.slice(0, line).reduce((sum, { length }) => sum + length + 1, 0)
