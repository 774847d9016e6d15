/*
 * Floods from the upper edge over far pixels that hardly differ from their neighbours, then lets
 * refine settle the border. With shapes, their nearness tells what is far; without them, a pixel
 * must resemble the topmost one of its column.
 */
import type { Mask } from '@/frontend/lib/making/masks/mask'
import type { Shapes } from '../pictures/references/kept-shapes'
import type { Look } from './look'
import { guessAround, refine } from './refine'
import { contrast, tonesOf } from './tones'

/** What can be reached from the upper edge without crossing an outline; pictures that were drawn here tell what is far. */
export function findSky(look: Look, shapes?: Shapes): Mask | undefined {
  const { values, width, height } = tonesOf(look, Math.max(look.width, look.height))
  const strengths = new Uint8Array(width * height)
  const isFar = (index: number) => {
    if (!shapes) return contrast(values, index, index % width) < 100
    const column = Math.floor(((index % width) / width) * shapes.width)
    const row = Math.floor((Math.floor(index / width) / height) * shapes.height)
    return shapes.nearness[row * shapes.width + column]! < 2
  }
  let open = Array.from({ length: width }, (_, x) => x).filter(isFar)
  for (const index of open) strengths[index] = 255
  let count = open.length
  while (open.length > 0) {
    const next: number[] = []
    for (const index of open) {
      const x = index % width
      // Without the checks at the sides, a step left or right would wrap into another row; steps
      // above or below the picture fail the range check.
      const around = [x > 0 ? index - 1 : -1, x < width - 1 ? index + 1 : -1, index - width, index + width]
      for (const other of around) {
        if (other < 0 || other >= strengths.length || strengths[other] || !isFar(other)) continue
        // Compared with the neighbour, not the start, so slow gradients pass and sharp outlines
        // stop the flood.
        if (contrast(values, index, other) > (shapes ? 20 : 3.5)) continue
        strengths[other] = 255
        next.push(other)
        count++
      }
    }
    open = next
  }
  const share = count / strengths.length
  const mask = { width, height, strengths }
  if (share < 0.04 || share > 0.85) return undefined
  return refine(look, guessAround(mask))
}
