let misses = 0

/** A measured figure as its report tells it. One above its limit counts as missed. */
export function within(limit: number, figure: number, digits = 0): string {
  const told = `${figure.toFixed(digits)} (limit ${limit}`
  if (figure <= limit) return `${told})`
  misses += 1
  return `${told}, missed)`
}

/** How many figures were above their limits until now. */
export const missedLimits = (): number => misses
