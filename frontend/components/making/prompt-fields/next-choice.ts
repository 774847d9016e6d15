/** Where a key leads among choices that stand in rows, or nothing for keys that lead nowhere. */
export function nextChoice(key: string, from: number, count: number, columns: number): number | undefined {
  const steps = new Map([
    ['ArrowRight', from + 1],
    ['ArrowLeft', from - 1],
    ['ArrowDown', from + columns],
    ['ArrowUp', from - columns],
    ['Home', 0],
    ['End', count - 1],
  ])
  const to = steps.get(key)
  return to === undefined ? undefined : Math.min(Math.max(to, 0), count - 1)
}
