/** What is remembered of something that scrolls. */
export interface ScrollRecord {
  /** Where it stood last, in pixels from its top. */
  position: number
  /** How far it has moved in one direction. */
  travel: number
  /** How far it can scroll. */
  max: number
}

interface HeaderState {
  /** The person hid the header by hand. */
  isHiddenByHand: boolean
  /** Scrolling changes nothing: the header has just been shown or hidden by hand. */
  isLocked: boolean
}

const top = 4
const shortestTravel = 12

/** What one scroll event does to the header: "show", "hide" or nothing. */
export function followScroll(
  last: ScrollRecord,
  { position, max }: Pick<ScrollRecord, 'position' | 'max'>,
  { isHiddenByHand, isLocked }: HeaderState,
): { record: ScrollRecord; header?: 'show' | 'hide' } {
  const rested = { position, travel: 0, max }
  // A page that gets shorter, as it does when the header hides, moves without anybody scrolling.
  const wasPulledUp = max < last.max && position < last.position && position >= max - 2
  if (isLocked || wasPulledUp) return { record: rested }

  const moved = position - last.position
  if (position <= top) {
    return { record: rested, header: isHiddenByHand && moved >= 0 ? undefined : 'show' }
  }
  const travel = moved * last.travel >= 0 ? last.travel + moved : moved
  if (Math.abs(travel) < shortestTravel) return { record: { position, travel, max } }
  return { record: rested, header: moved < 0 ? 'show' : 'hide' }
}
