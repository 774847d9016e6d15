/** In pixels. */
export const TAKE_TILE_SIZES = {
  sm: { width: 96, height: 54 },
  md: { width: 128, height: 72 },
  lg: { width: 144, height: 81 },
}

export type TakeTileSize = keyof typeof TAKE_TILE_SIZES

/** What fits below the stage in a workspace of this size. */
export function takeStripSizeFor(width: number, height: number): TakeTileSize {
  if (height < 600) return 'sm'
  if (width >= 1700) return height < 760 ? 'md' : 'lg'
  return width >= 1200 ? 'md' : 'sm'
}
