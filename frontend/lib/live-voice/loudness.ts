const silence = 128

/** How high each bar of a meter stands: the loudest moment of its share of the samples, of which some of it is enough. */
export function barHeights(samples: Uint8Array, bars: number): number[] {
  const share = Math.floor(samples.length / bars)
  return Array.from({ length: bars }, (_, bar) => {
    let loudest = 0
    for (let at = bar * share; at < (bar + 1) * share; at++) {
      loudest = Math.max(loudest, Math.abs((samples[at] ?? silence) - silence) / silence)
    }
    return Math.min(1, Math.max(lowest, loudest * 3))
  })
}

export const lowest = 0.15
