/** The scales that zooming stops at: pixels of the screen for each pixel of the page. */
const zoomSteps = [0.25, 0.33, 0.5, 0.67, 0.75, 1, 1.25, 1.5, 2]

/** The next step beyond a scale, or the scale itself where there is none. */
export function stepReaderZoom(scale: number, direction: 'in' | 'out'): number {
  const next =
    direction === 'in'
      ? zoomSteps.find((step) => step > scale + 0.001)
      : zoomSteps.findLast((step) => step < scale - 0.001)
  return next ?? scale
}
