/** Stands in a wish where the name of a known one stood. */
export const tokenOf = (index: number): string =>
  `known${String.fromCodePoint(97 + Math.floor(index / 26), 97 + (index % 26))}`

export const tokens = /known[a-z]{2}/
