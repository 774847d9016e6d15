import type { MouseEvent } from 'react'

/** Leaves out the second press of a double-click, which would order, approve or close what nobody has looked at. */
export const onFirstPress =
  (act: () => void) =>
  ({ detail }: MouseEvent) => {
    if (detail < 2) act()
  }
