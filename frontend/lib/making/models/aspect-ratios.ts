/** Width over height; none for "auto" and what is no ratio. */
function readRatio(ratio: string): number | undefined {
  const [across = Number.NaN, down = Number.NaN] = ratio.split(':').map(Number)
  return across / down > 0 ? across / down : undefined
}

/** A shape that was chosen for another model, as this one makes it: the one that looks most alike. */
export function nearestRatio(offered: readonly string[], wanted: string): string | undefined {
  const shape = readRatio(wanted)
  if (offered.includes(wanted) || shape === undefined) return offered.find((ratio) => ratio === wanted)
  const distance = (ratio: string) => Math.abs(Math.log((readRatio(ratio) ?? Infinity) / shape))
  return [...offered].sort((one, other) => distance(one) - distance(other))[0]
}
