import { execFileSync } from 'node:child_process'
import type { Locator } from 'playwright-core'

/** A picture in cells coarse enough to forget how it was encoded. */
export interface Cells {
  columns: number
  rows: number
  /** Red, green and blue of one cell after the other. */
  colours: Buffer
}

type Grid = Pick<Cells, 'columns' | 'rows'>

function readCells(input: readonly string[], { columns, rows }: Grid, filters: string, stdin?: Buffer) {
  const shape = [
    '-vf',
    `${filters}format=rgb24,scale=${columns}:${rows}:flags=area`,
    '-fps_mode',
    'passthrough',
  ]
  const output = ['-f', 'rawvideo', '-pix_fmt', 'rgb24', '-']
  const colours = execFileSync('ffmpeg', ['-v', 'error', ...input, ...shape, ...output], { input: stdin })
  const size = columns * rows * 3
  return Array.from({ length: colours.length / size }, (_, index) => ({
    columns,
    rows,
    colours: colours.subarray(index * size, (index + 1) * size),
  }))
}

/** These frames of a film, in order. */
export function framesOf(film: string, frames: readonly number[], grid: Grid): Cells[] {
  const wanted = frames.map((frame) => `eq(n,${frame})`).join('+')
  return readCells(['-i', film], grid, `select='${wanted}',`)
}

export async function cellsShown(picture: Locator, grid: Grid): Promise<Cells> {
  const png = await picture.screenshot({ animations: 'disabled' })
  const [cells] = readCells(['-f', 'png_pipe', '-i', '-'], grid, '', png)
  if (!cells) throw new Error('There is no picture.')
  return cells
}

/**
 * How far the colours lie apart where they differ most, of 255. A hundredth of the cells is left out: an edge that is
 * drawn half a pixel aside may fall into the next one.
 */
export function differenceOf(one: Cells, other: Cells): number {
  const cells = Array.from({ length: one.columns * one.rows }, (_, cell) => {
    const channels = [0, 1, 2].map((channel) => cell * 3 + channel)
    return Math.max(
      ...channels.map((place) => Math.abs((one.colours[place] ?? 0) - (other.colours[place] ?? 0))),
    )
  })
  return cells.sort((a, b) => b - a)[Math.floor(cells.length / 100)] ?? 0
}
