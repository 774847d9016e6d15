import { formatRatio } from './sheet-options'

/** What an empty cell costs in comparison with a sheet that isn't square. */
const EMPTY_CELL = 0.15

/**
 * Puts the shots on as few sheets as hold their frames. A continued shot begins with the end of the one before, so it
 * needs one frame of its own instead of two.
 */
export function splitShotsIntoSheets(
  shotIds: readonly string[],
  continuedIds: readonly string[],
  maxFrames = 12,
): string[][] {
  const sheets: string[][] = []
  let room = 0
  for (const id of shotIds) {
    const frames = continuedIds.includes(id) ? 1 : 2
    if (frames > room || sheets.length === 0) {
      sheets.push([])
      room = maxFrames
    }
    sheets.at(-1)?.push(id)
    room -= frames
  }
  return sheets
}

/** The grid that makes a sheet nearly square and leaves few cells empty. */
export function suggestSheetGrid(
  shotCount: number,
  format: string,
  continuedCount = 0,
): { columns: number; rows: number } {
  const ratio = formatRatio(format)
  let best = { columns: 2, rows: 1, score: Infinity }
  if (shotCount < 1 || !ratio) return { columns: best.columns, rows: best.rows }

  const frames = 2 * shotCount - continuedCount
  for (let columns = 1; columns <= 8; columns++) {
    const rows = Math.ceil(frames / columns)
    const score = Math.abs(Math.log((columns * ratio) / rows)) + EMPTY_CELL * (columns * rows - frames)
    if (score < best.score) best = { columns, rows, score }
  }
  return { columns: best.columns, rows: best.rows }
}
