import { product } from './combine-masks'
import type { Mask } from './mask'

/** A cut-out keeps at least this much of itself, or a detail was clicked. */
const leastShare = 0.2

/**
 * Whether a click chose the body of a cut-out. Keeping an eye or a button alone would throw the figure away.
 */
export function isMainBodySelection(
  selection: Mask,
  current: Mask,
  clicked: { x: number; y: number },
): boolean {
  if (!liesAt(selection, clicked)) return false
  let [kept, whole] = [0, 0]
  for (let index = 0; index < current.strengths.length; index++) {
    whole += current.strengths[index]!
    kept += product(current.strengths[index]!, selection.strengths[index]!)
  }
  return whole > 0 && kept >= whole * leastShare
}

/** Selections are found on smaller copies, so their edge may miss a click by a little. */
function liesAt({ width, height, strengths }: Mask, { x, y }: { x: number; y: number }): boolean {
  const near = Math.ceil(Math.min(width, height) / 100)
  for (let row = Math.max(0, y - near); row <= Math.min(height - 1, y + near); row++) {
    for (let column = Math.max(0, x - near); column <= Math.min(width - 1, x + near); column++) {
      if (strengths[row * width + column]! > 127) return true
    }
  }
  return false
}
