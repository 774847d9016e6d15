import { clamp } from '@/frontend/lib/values/clamp'

/** A part of the window, in pixels from its top left. */
export interface Box {
  left: number
  top: number
  width: number
  height: number
}

export interface GuideCardPlace {
  left: number
  top: number
  width: number
  /** Under what it explains; else above it. */
  isBelow: boolean
  /** The badge on the card's edge that points at it; none where it would touch the window's edge. */
  connector?: { left: number; top: number }
}

const margin = 16
const gap = 26
const connectorSize = 34

/** Places a card of this height, which is as wide as the window lets it. */
export function placeGuideCard(
  target: Box,
  height: number,
  window: { width: number; height: number },
): GuideCardPlace {
  const width = Math.min(420, window.width - 2 * margin)
  const middle = target.left + target.width / 2
  const left = clamp(middle - width / 2, margin, window.width - width - margin)

  const under = target.top + target.height + gap
  const over = target.top - gap - height
  const isBelow = under + height <= window.height || over < 0
  const top = isBelow ? clamp(under, margin, window.height - height - margin) : Math.max(margin, over)

  const connector = {
    left: clamp(middle - connectorSize / 2, left + 18, left + width - connectorSize - 18),
    top: (isBelow ? top : top + height) - connectorSize / 2,
  }
  const isInside = connector.top >= margin && connector.top + connectorSize <= window.height - margin
  return { left, top, width, isBelow, connector: isInside ? connector : undefined }
}
