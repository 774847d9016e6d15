/**
 * Holds the Tailwind classes that set the column counts of picker grids, each with the same gap in
 * front.
 */
const gap = 'gap-2'

/** How many tiles stand side by side in a library. */
export const libraryColumns = {
  wide: `${gap} grid-cols-2 sm:grid-cols-3 md:grid-cols-4 lg:grid-cols-5 xl:grid-cols-6`,
  sheet: `${gap} grid-cols-3 sm:grid-cols-4 md:grid-cols-5 lg:grid-cols-6 xl:grid-cols-8 2xl:grid-cols-10 min-[2200px]:grid-cols-12`,
  video: `${gap} grid-cols-2 md:grid-cols-3 lg:grid-cols-4 2xl:grid-cols-6`,
  sound: `${gap} sm:grid-cols-2 lg:grid-cols-3 2xl:grid-cols-4`,
  row: gap,
  besideList: `${gap} grid-cols-2 sm:grid-cols-3 lg:grid-cols-4`,
  compact: `${gap} grid-cols-2`,
  dense: `${gap} grid-cols-3 @min-[440px]:grid-cols-4`,
}

/**
 * Gives a tile's width back as its height, whatever the file is: 180 wide means 180 high.
 */
export const squareTile = (_file: unknown, width: number) => width
