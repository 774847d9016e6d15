import cv from '@techstark/opencv-js'
import type { Mask } from '@/frontend/lib/making/masks/mask'
import { freeing } from './open-cv'

interface Part {
  x: number
  y: number
  width: number
  height: number
  /** In pixels. */
  area: number
}

/** The connected parts of a mask: their number for each pixel, where 0 is none. */
function partsOf({ width, height, strengths }: Mask): { numbers: Int32Array; parts: Part[] } {
  return freeing((keep) => {
    const mask = keep(new cv.Mat(height, width, cv.CV_8UC1))
    mask.data.set(strengths)
    const [numbers, stats, middles] = [keep(new cv.Mat()), keep(new cv.Mat()), keep(new cv.Mat())]
    const count = cv.connectedComponentsWithStats(mask, numbers, stats, middles, 4, cv.CV_32S)
    const parts = Array.from({ length: count }, (_, index) => {
      const [x, y, wide, high, area] = stats.data32S.slice(index * 5, index * 5 + 5) as Int32Array
      return { x: x!, y: y!, width: wide!, height: high!, area: area! }
    })
    return { numbers: Int32Array.from(numbers.data32S), parts }
  })
}

/** Each part for itself, without the smallest. */
export function separateParts(mask: Mask): Mask[] {
  const { numbers, parts } = partsOf(mask)
  return parts.flatMap(({ area }, number) => {
    if (number === 0 || area < mask.strengths.length * 0.004) return []
    const strengths = mask.strengths.map((value, index) => (numbers[index] === number ? value : 0))
    return [{ ...mask, strengths }]
  })
}

/** Only the part at a pixel, or nothing where there is none. */
export function partAt(mask: Mask, x: number, y: number): Mask | undefined {
  const { numbers } = partsOf(mask)
  const wanted = numbers[y * mask.width + x]
  if (!wanted) return undefined
  return { ...mask, strengths: mask.strengths.map((value, index) => (numbers[index] === wanted ? value : 0)) }
}

/** Without the parts that lie below a row as a whole. */
export function beginningAbove(mask: Mask, row: number): Mask {
  const { numbers, parts } = partsOf(mask)
  const strengths = mask.strengths.map((value, index) => (parts[numbers[index]!]!.y < row ? value : 0))
  return { ...mask, strengths }
}

/** Without specks beside the thing and without small holes in it: what has the background's colour still belongs to it. */
export function tidied(mask: Mask): Mask {
  const { numbers, parts } = partsOf(mask)
  const largest = Math.max(0, ...parts.slice(1).map(({ area }) => area))
  const strengths = mask.strengths.map((value, index) =>
    parts[numbers[index]!]!.area < largest * 0.08 ? 0 : value,
  )
  const gaps = partsOf({ ...mask, strengths: strengths.map((value) => 255 - value) })
  const isHole = ({ x, y, width, height, area }: Part) =>
    x > 0 && y > 0 && x + width < mask.width && y + height < mask.height && area < largest * 0.03
  const holes = gaps.parts.map((part, index) => index > 0 && isHole(part))
  return { ...mask, strengths: strengths.map((value, index) => (holes[gaps.numbers[index]!] ? 255 : value)) }
}
