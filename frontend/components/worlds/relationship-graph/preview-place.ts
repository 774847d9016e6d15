/**
 * Works out where a preview of 340 by 400 pixels goes next to a description, keeping 8 pixels away
 * from the window's edges wherever it fits.
 */
interface Area {
  left: number
  top: number
  right: number
  bottom: number
}

interface Size {
  width: number
  height: number
}

const preview: Size = { width: 340, height: 400 }
const margin = 8

/** Where the preview of a description stands: beside it if there is room, else below or above. */
export function placePreview(area: Area, window: Size): { left: number; top: number } {
  const farthest = {
    left: window.width - preview.width - margin,
    top: window.height - preview.height - margin,
  }
  // The margin is applied last, so a window smaller than the preview gives 8 and not a negative
  // offset.
  const within = (value: number, last: number) => Math.max(margin, Math.min(value, last))

  // The right side is tried first. In a window 1000 wide, farthest.left is 652; an area from 600
  // to 800 gives 808 on the right, which is too far, so the left side is taken at 600 - 340 - 8 =
  // 252.
  const beside = [area.right + margin, area.left - preview.width - margin].find(
    (left) => left >= margin && left <= farthest.left,
  )
  if (beside !== undefined) return { left: beside, top: within(area.top, farthest.top) }

  const below = area.bottom + margin
  const above = area.top - margin - preview.height
  return {
    left: within((area.left + area.right - preview.width) / 2, farthest.left),
    top: within(below > farthest.top ? above : below, farthest.top),
  }
}
