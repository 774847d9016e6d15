/** So many of a kind are kept. */
const mostMeasures = 100

/** Notes on the platform's timeline how long the preview took for something that ends now, in milliseconds. */
export function measurePreviewTiming(name: 'first-frame' | 'clip-switch' | 'seek', duration: number): void {
  const measure = `cut-preview:${name}`
  const end = performance.now()
  performance.measure(measure, { start: Math.max(0, end - duration), end })
  if (performance.getEntriesByName(measure, 'measure').length > mostMeasures)
    performance.clearMeasures(measure)
}
