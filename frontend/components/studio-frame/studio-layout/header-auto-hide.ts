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
/** What the page gains when the header goes. */
const headerRoom = 52

/** What one scroll event does to the header: "show", "hide" or nothing. */
export function followScroll(
  last: ScrollRecord,
  { position, max }: Pick<ScrollRecord, 'position' | 'max'>,
  { isHiddenByHand, isLocked }: HeaderState,
): { record: ScrollRecord; header?: 'show' | 'hide' } {
  const rested = { position, travel: 0, max }
  const moved = position - last.position
  // A rail that is scrolled sideways reports itself, too.
  if (moved === 0) return { record: { ...last, max } }

  // A page that gets shorter, as it does when the header hides, moves without anybody scrolling.
  const wasPulledUp = max < last.max && moved < 0 && position >= max - 2
  if (isLocked || (wasPulledUp && (isHiddenByHand || position > top))) return { record: rested }

  if (position <= top) return { record: rested, header: isHiddenByHand && moved > 0 ? undefined : 'show' }

  const travel = moved * last.travel >= 0 ? last.travel + moved : moved
  if (Math.abs(travel) < shortestTravel) return { record: { position, travel, max } }
  if (moved < 0) return { record: rested, header: 'show' }
  // Where the page would fit without the header, nothing could be scrolled to bring it back.
  return { record: rested, header: max - headerRoom > top ? 'hide' : undefined }
}
