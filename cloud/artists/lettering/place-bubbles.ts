import type { ReadingDirection } from '@/frontend/lib/books/pages/panels'
import type { Box } from '@/frontend/lib/records/page'
import { clamp } from '@/frontend/lib/values/clamp'

/** Something that is said in a panel. */
export interface Spoken {
  /** How large its bubble is, by the ways in which its words can be broken into lines. */
  sizes: readonly Pick<Box, 'width' | 'height'>[]
  /** Of whoever says it. */
  face?: Box
  /** Nobody says it: it may as well stand at the lower edge. */
  isCaption?: boolean
}

export interface Room extends Box {
  direction: ReadingDirection
  /** No bubble may lie over these. */
  taken: readonly Box[]
  /** Nor over faces, where there is another place. */
  faces: readonly Box[]
  /** What is left free between two bubbles. */
  gap: number
}

export interface Placed extends Box {
  /** Which of the sizes it has. */
  size: number
}

const [across, down] = [7, 12]

/**
 * Finds a place for each bubble, so that they are read in their order: from above, and from the side on which reading
 * begins. Nothing when there is no room for all of them. `cost` tells how well they lie; from 10, a face is covered.
 */
export function placeBubbles(
  spoken: readonly Spoken[],
  room: Room,
): { placed: Placed[]; cost: number } | undefined {
  const placed: Placed[] = []
  let cost = 0
  for (const one of spoken) {
    const best = placesFor(one, room)
      .filter((place) => isFree(place, placed, room))
      .map((place) => ({ place, cost: costOf(place, one, placed.length / spoken.length, room) }))
      .reduce<{ place: Placed; cost: number } | undefined>(
        (best, next) => (best && best.cost <= next.cost ? best : next),
        undefined,
      )
    if (!best) return undefined
    placed.push(best.place)
    cost = Math.max(cost, best.cost)
  }
  return { placed, cost }
}

function placesFor({ sizes }: Spoken, room: Room): Placed[] {
  return sizes.flatMap(({ width, height }, size) => {
    const [free, below] = [room.width - width, room.height - height]
    if (free < 0 || below < 0) return []
    return Array.from({ length: across * down }, (_, index) => ({
      size,
      width,
      height,
      x: room.x + (free * (index % across)) / (across - 1),
      y: room.y + (below * Math.floor(index / across)) / (down - 1),
    }))
  })
}

/** It comes after the last one for whoever reads, and touches none. */
function isFree(place: Box, placed: readonly Box[], { direction, taken, gap }: Room): boolean {
  if ([...placed, ...taken].some((other) => sharedArea(withRoom(place, gap), other) > 0)) return false
  const last = placed.at(-1)
  if (!last || place.y >= last.y + last.height) return true
  const isBeside = direction === 'rtl' ? place.x + place.width <= last.x : place.x >= last.x + last.width
  return isBeside && place.y >= last.y
}

/** Bubbles hang from the upper edge, above whoever speaks. */
function costOf(place: Placed, { face, isCaption }: Spoken, share: number, room: Room): number {
  const covered = room.faces.reduce((sum, one) => sum + sharedArea(place, one) / (one.width * one.height), 0)
  const start = room.direction === 'rtl' ? 1 - share : share
  const wanted = face ? face.x + face.width / 2 : room.x + room.width * clamp(start, 0.2, 0.8)
  const aside = Math.abs(place.x + place.width / 2 - wanted) / room.width
  const above = (place.y - room.y) / room.height
  const below = 1 - above - place.height / room.height
  return (
    (covered > 0 ? 10 + covered * 10 : 0) +
    (isCaption ? Math.min(above, below + 0.2) * 3 : above * 2) +
    aside +
    (face ? costBelow(place, face) : 0) +
    place.size * 0.15
  )
}

/** Tails hang down: best from above a head, still well from beside it. */
function costBelow(place: Box, face: Box): number {
  const middle = face.y + face.height / 2
  if (place.y + place.height <= middle) return 0
  return place.y < middle ? 0.4 : 2
}

const withRoom = ({ x, y, width, height }: Box, gap: number): Box => ({
  x: x - gap,
  y: y - gap,
  width: width + 2 * gap,
  height: height + 2 * gap,
})

const sharedArea = (one: Box, other: Box): number =>
  sharedLength(one.x, one.width, other.x, other.width) *
  sharedLength(one.y, one.height, other.y, other.height)

const sharedLength = (from: number, length: number, otherFrom: number, otherLength: number) =>
  Math.max(0, Math.min(from + length, otherFrom + otherLength) - Math.max(from, otherFrom))
