/** How a list lays out its cards; their placeholders stand in the same columns. */
const wideGaps = 'grid gap-x-5 gap-y-8'

/**
 * Each `grid` must make a CSS grid, because `EntityCardGrid` counts its columns from the computed
 * style. The `min(…, 100%)` stops a column from outgrowing a narrow container: at 15rem,
 * `railWide` asks for 15rem and not 18rem.
 */
export const entityListLayouts = {
  railWide: {
    grid: `${wideGaps} grid-cols-[repeat(auto-fill,minmax(min(18rem,100%),1fr))]`,
    tile: 'aspect-video',
  },
  railTallRoomy: {
    grid: `${wideGaps} grid-cols-[repeat(auto-fill,minmax(min(16rem,100%),1fr))]`,
    tile: 'aspect-2/3',
  },
  railTall: {
    grid: `${wideGaps} grid-cols-[repeat(auto-fill,minmax(min(12rem,100%),1fr))]`,
    tile: 'aspect-2/3',
  },
  rail: {
    grid: 'grid grid-cols-[repeat(auto-fill,16rem)] justify-center gap-4 sm:justify-start',
    tile: 'aspect-square',
  },
  grid: {
    grid:
      'grid grid-cols-[minmax(14rem,18rem)] justify-center gap-4 ' +
      'sm:grid-cols-[repeat(auto-fill,minmax(14rem,18rem))] sm:justify-start',
    tile: 'aspect-square',
  },
}

/**
 * Follows the keys above, so a new layout is accepted as `cardLayout` at once.
 */
export type EntityListLayout = keyof typeof entityListLayouts
