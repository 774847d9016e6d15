import type { CSSProperties } from 'react'

/** Narrower than this, nobody could read or press a segment. */
const narrowest = 130
const gap = 6

/** The row is at least so wide that every segment has its room. */
export const segmentRow = (count: number): CSSProperties => ({
  display: 'flex',
  gap,
  minWidth: count * narrowest + Math.max(0, count - 1) * gap,
})

/** What is left of the row is shared out by length. */
export const segmentWidth = (seconds: number): CSSProperties => ({
  flex: `${seconds} 1 0px`,
  minWidth: narrowest,
})
