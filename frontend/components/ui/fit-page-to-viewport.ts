/** The scale at which a whole page can be seen, between the smallest and the largest that make sense. */
export function fitPageToViewport({
  pageWidth,
  pageHeight,
  viewportWidth,
  viewportHeight,
  padding = 32,
  minScale = 0.05,
  maxScale = 1,
}: {
  pageWidth: number
  pageHeight: number
  viewportWidth: number
  viewportHeight: number
  /** Stays free on every side. */
  padding?: number
  minScale?: number
  maxScale?: number
}): number {
  const fit = (room: number, page: number) => Math.max(1, room - 2 * Math.max(0, padding)) / Math.max(1, page)
  const scale = Math.min(fit(viewportWidth, pageWidth), fit(viewportHeight, pageHeight))
  // The largest scale holds, also against a smallest one above it.
  return Math.min(Math.max(maxScale, 0.01), Math.max(minScale, 0.01, scale))
}
