/** All shots together. */
const longestClip = 15
const longestShot = 15
const usualShot = 5

type ShotLength = string | number | null | undefined

interface Shot {
  duration?: ShotLength
}

/** In seconds. */
export function parseKlingShotDuration(duration: ShotLength): number {
  // parseInt reads the leading digits, so '7s' gives 7.
  const seconds = typeof duration === 'number' ? duration : Number.parseInt(duration ?? '', 10)
  // NaN has to go before the limits, since Math.max and Math.min would pass it on. A missing
  // length becomes 5, '0' becomes 1 and '20' becomes 15.
  return Math.min(Math.max(1, Number.isNaN(seconds) ? usualShot : seconds), longestShot)
}

export function totalKlingShotDuration(shots: readonly Shot[]): number {
  return shots.reduce((total, { duration }) => total + parseKlingShotDuration(duration), 0)
}

/** The room for a new shot, or for the one at the index. */
export function remainingKlingShotDuration(shots: readonly Shot[], index?: number): number {
  // Without an index every shot stays in. Shots of 5 and 8 leave 2 seconds for a third, and 10 for
  // the second itself.
  const others = shots.filter((_, position) => position !== index)
  return Math.max(0, longestClip - totalKlingShotDuration(others))
}

export function clampKlingShotDuration(duration: ShotLength, limit: number): string {
  // A full clip has a limit of 0, yet the shot still gets 1 second.
  return String(Math.min(parseKlingShotDuration(duration), Math.max(1, limit)))
}
