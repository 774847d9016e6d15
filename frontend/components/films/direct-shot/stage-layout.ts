import { TAKE_TILE_SIZES, takeStripSizeFor } from './take-tile-sizes'

interface Room {
  width: number
  height: number
}

const phoneWidth = 640
const widestStage = 1280
/** Beside the stage and the strip: the row above, the captions and the spaces between. */
const otherHeight = 112

export function stageSideMargin(width: number): number {
  if (width >= 1700) return 64
  return width >= 1400 ? 48 : 32
}

/** In pixels: as large as the stage can be with the Takes still in view. */
export function directStageLayout({ width, height }: Room) {
  const isSmall = width < phoneWidth
  const tileSize = takeStripSizeFor(width, height)
  const stripHeight = TAKE_TILE_SIZES[tileSize].height + 8
  const margin = isSmall ? 12 : stageSideMargin(width)
  const widthForHeight = Math.max(320, ((height - stripHeight - otherHeight) * 16) / 9)
  return {
    tileSize,
    stageWidth: Math.max(0, Math.min(widestStage, width - 2 * margin, widthForHeight)),
    spaceAbove: isSmall ? 8 : 16,
  }
}
