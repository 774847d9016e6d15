/*
 * Measures the mask operations on masks of 6000 by 4000 pixels, and separately the making of a
 * mask's PNG file. The figures are painted before any step is timed and then shared by the steps.
 * Each step runs five times, and its fastest time is printed.
 */
import { combineMasks } from '@/frontend/lib/making/masks/combine-masks'
import { dilateMask } from '@/frontend/lib/making/masks/dilate-mask'
import { emptyMask, type Mask } from '@/frontend/lib/making/masks/mask'
import { maskPng } from '@/frontend/lib/making/masks/mask-png'
import { paintStroke } from '@/frontend/lib/making/masks/paint-stroke'
import { stretchMask } from '@/frontend/lib/making/masks/stretch-mask'
import { widenMask } from '@/frontend/lib/making/masks/widen-mask'

/** A figure in the middle of a photo of 24 megapixels. */
function figure(middle: number): Mask {
  const mask = emptyMask(6000, 4000)
  paintStroke(mask, { from: { x: middle, y: 1000 }, to: { x: middle, y: 3000 }, width: 1400, mode: 'add' })
  return mask
}

/** Whoever selects, waits for these. */
export function measureMasks() {
  // The middles lie 400 pixels apart, less than the stroke's width of 1400, so the two figures
  // overlap and combining them has common pixels to work on.
  const [one, other] = [figure(2800), figure(3200)]
  // 1067 is 4000 × 1600 / 6000, rounded, which keeps the photo's proportions.
  const small = stretchMask(one, 1600, 1067)
  const stroke = { from: { x: 3000, y: 2000 }, to: { x: 3020, y: 2010 }, width: 300, mode: 'add' } as const
  // The brush step paints into the shared mask itself. It stands last so that the other steps work
  // on the figure as first painted.
  const steps: Record<string, () => unknown> = {
    grow: () => dilateMask(one),
    add: () => combineMasks('add', one, other),
    keep: () => combineMasks('keep', one, other),
    refine: () => combineMasks('refine', one, other),
    widen: () => widenMask(one, 3),
    'stretch from 1600 pixels': () => stretchMask(small, 6000, 4000),
    'brush step': () => paintStroke(one, stroke),
  }
  for (const [name, step] of Object.entries(steps)) {
    // Nothing here is awaited, so a step has to finish its work before it returns.
    const times = Array.from({ length: 5 }, () => {
      const start = performance.now()
      step()
      return performance.now() - start
    })
    console.log(`mask of 24 megapixels, ${name}: ${Math.min(...times).toFixed(1)} ms`)
  }
}

export async function measureMaskFile() {
  // The clock starts before the figure is painted, so the time printed covers painting as well as
  // encoding.
  const start = performance.now()
  const { size } = await maskPng(figure(3000))
  console.log(`mask of 24 megapixels, file of ${size} bytes: ${(performance.now() - start).toFixed(0)} ms`)
}
