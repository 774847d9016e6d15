/** Which tile of a grid a key leads to. */
export function gridKeyTarget(key: string, index: number, count: number, columns: number): number {
  const last = count - 1
  // Without tiles last is -1, and so is from; each case below then gives -1.
  const from = Math.min(Math.max(0, index), last)
  // Keeps the divisions below from dividing by zero when there are no columns.
  const step = Math.max(1, columns)
  const isInLastRow = Math.floor(from / step) === Math.floor(last / step)
  switch (key) {
    case 'ArrowLeft':
      return Math.max(Math.min(0, last), from - 1)
    case 'ArrowRight':
      return Math.min(last, from + 1)
    case 'ArrowUp':
      return from >= step ? from - step : from
    case 'ArrowDown':
      // With 7 tiles in 3 columns, down from 4 gives min(6, 7) = 6, the last tile, though it is
      // not straight below.
      return isInLastRow ? from : Math.min(last, from + step)
    case 'Home':
      return Math.min(0, last)
    case 'End':
      return last
    default:
      return from
  }
}
