import type { Point } from '@/frontend/lib/records/page'

/** A letter of an SVG path and its coordinates, as a rule in a box of 100 × 100 that is stretched over a layer. */
export type PathCommand = readonly ['M' | 'L' | 'Q' | 'C' | 'Z', ...number[]]

type Place = (point: Point) => Point

/** The path as text, with every point where `place` puts it. */
export function pathString(commands: readonly PathCommand[], place: Place = (point) => point): string {
  const parts = commands.map(([letter, ...coordinates]) => {
    const numbers: number[] = []
    for (let index = 0; index < coordinates.length; index += 2) {
      const { x, y } = place({ x: coordinates[index] ?? 0, y: coordinates[index + 1] ?? 0 })
      numbers.push(x, y)
    }
    return [letter, ...numbers.map(formatPathNumber)].join(' ')
  })
  return parts.join(' ')
}

/** Stretches a box of 100 × 100 to this size. `moved` is in hundredths, too. */
export const stretchedTo =
  ({ width, height }: { width: number; height: number }, moved: Point = { x: 0, y: 0 }): Place =>
  ({ x, y }) => ({ x: ((x + moved.x) * width) / 100, y: ((y + moved.y) * height) / 100 })

/** With at most three decimals. */
export const formatPathNumber = (value: number): string => String(Number(value.toFixed(3)))

/** A closed line through all points. */
export function polygon(points: readonly Point[]): PathCommand[] {
  if (points.length === 0) return []
  return [...points.map(({ x, y }, index): PathCommand => [index === 0 ? 'M' : 'L', x, y]), ['Z']]
}
