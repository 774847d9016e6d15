import type { MouseEvent } from 'react'

/**
 * What is decided here goes at once, and the next decision takes its place. The second press of a double-click isn't
 * meant for that: it would begin a production, or approve what nobody has looked at.
 */
export const onFirstPress =
  (act: () => void) =>
  ({ detail }: MouseEvent) => {
    if (detail < 2) act()
  }
