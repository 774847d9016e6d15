import type { MediaAsset } from './media-asset'

export interface WallColumns {
  columns: number
  /** Of a column, in pixels. */
  width: number
  gap: number
}

export interface PlacedTile<Item> {
  item: Item
  left: number
  top: number
  height: number
}

/** Lays tiles of different heights into columns without holes, each where the wall is shortest. */
export function placeTiles<Item>(
  items: readonly Item[],
  heightOf: (item: Item, width: number) => number,
  { columns, width, gap }: WallColumns,
): { tiles: PlacedTile<Item>[]; height: number } {
  const ends = Array.from({ length: columns }, () => 0)
  const tiles = items.map((item) => {
    // Columns that end nearly alike are filled from the left, as one reads.
    const shortest = Math.min(...ends) + width / 8
    const column = ends.findIndex((end) => end <= shortest)
    const top = ends[column] ?? 0
    const height = heightOf(item, width)
    ends[column] = top + height + gap
    return { item, left: column * (width + gap), top, height }
  })
  return { tiles, height: Math.max(0, Math.max(...ends) - gap) }
}

/** Extreme shapes are cropped, so that a panorama can be seen and a column leaves room for others. */
const [narrowest, widest] = [0.55, 2.2]

/** Width to height of an asset's tile; the asset itself knows it before its picture has loaded. */
export function tileRatio({ width, height }: Pick<MediaAsset, 'width' | 'height'>, loaded?: number): number {
  const ratio = width && height ? width / height : loaded
  return ratio && Number.isFinite(ratio) ? Math.min(widest, Math.max(narrowest, ratio)) : 4 / 3
}
