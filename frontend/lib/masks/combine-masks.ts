import { dilateMask } from './dilate-mask'
import type { Mask } from './mask'

/** What a new selection does with the present one. */
export type MaskCombineMode = 'replace' | 'add' | 'remove' | 'keep' | 'refine'

/** Gives a new mask, or the selection itself where there is nothing to join it with. */
export function combineMasks(mode: MaskCombineMode, current: Mask | undefined, selection: Mask): Mask {
  if (!current || mode === 'replace') return selection
  if (mode === 'add') return joined(current, selection, either)
  if (mode === 'remove') return joined(current, selection, without)
  // A little around it stays: fine edges that the selection cut off.
  if (mode === 'keep') return joined(current, dilateMask(selection), both)
  // New detail counts only near what was chosen before.
  return joined(current, joined(selection, dilateMask(current), both), either)
}

/** What of both masks is turned into its opposite before they are multiplied, and the product after it. */
interface Joining {
  one: 0 | 255
  other: 0 | 255
  product: 0 | 255
}

const both: Joining = { one: 0, other: 0, product: 0 }
const either: Joining = { one: 255, other: 255, product: 255 }
const without: Joining = { one: 0, other: 255, product: 0 }

/** One loop for all ways to join: with a function for each pixel, large pictures would take ten times as long. */
function joined(one: Mask, { strengths: others }: Mask, turned: Joining): Mask {
  const strengths = one.strengths.slice()
  const { one: turnOne, other: turnOther, product: turnProduct } = turned
  for (let index = 0; index < others.length; index++) {
    const other = others[index]! ^ turnOther
    // Most pixels lie far from the selection and stay as they are.
    if (other !== 255) strengths[index] = product(strengths[index]! ^ turnOne, other) ^ turnProduct
  }
  return { ...one, strengths }
}

/** `a · b`, where 255 stands for 1. */
export const product = (a: number, b: number) => ((a * b + 128) * 257) >> 16
