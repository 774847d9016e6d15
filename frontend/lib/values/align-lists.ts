/** A larger table would take too much memory; the lists then count as different. */
const mostCells = 4_000_000

/** How much one item is like another, from 0 for nothing in common. */
type Likeness<Item> = (one: Item, other: Item) => number

const isEqual = (one: unknown, other: unknown) => (one === other ? 1 : 0)

/**
 * Which items of two lists belong together, in their order: the places of each pair. Together they are as alike as
 * possible.
 */
export function alignLists<Item>(
  before: readonly Item[],
  after: readonly Item[],
  likeness: Likeness<Item> = isEqual,
): [number, number][] {
  const shorter = Math.min(before.length, after.length)
  let start = 0
  while (start < shorter && before[start] === after[start]) start++
  let end = 0
  while (end < shorter - start && before.at(-1 - end) === after.at(-1 - end)) end++
  const inMiddle = alignMiddle(
    before.slice(start, before.length - end),
    after.slice(start, after.length - end),
    likeness,
  )
  return [
    ...Array.from({ length: start }, (_, place): [number, number] => [place, place]),
    ...inMiddle.map(([one, other]): [number, number] => [one + start, other + start]),
    ...Array.from({ length: end }, (_, place): [number, number] => [
      before.length - end + place,
      after.length - end + place,
    ]),
  ]
}

function alignMiddle<Item>(before: Item[], after: Item[], likeness: Likeness<Item>): [number, number][] {
  const width = after.length + 1
  if (before.length === 0 || after.length === 0 || (before.length + 1) * width > mostCells) return []
  // How alike the lists are from each pair of places on.
  const table = new Float64Array((before.length + 1) * width)
  const from = (one: number, other: number) => table[one * width + other] ?? 0
  for (let one = before.length - 1; one >= 0; one--) {
    for (let other = after.length - 1; other >= 0; other--) {
      const alike = likeness(before[one] as Item, after[other] as Item)
      table[one * width + other] = Math.max(
        alike > 0 ? from(one + 1, other + 1) + alike : 0,
        from(one + 1, other),
        from(one, other + 1),
      )
    }
  }
  const pairs: [number, number][] = []
  let one = 0
  let other = 0
  while (one < before.length && other < after.length) {
    const here = from(one, other)
    const alike = likeness(before[one] as Item, after[other] as Item)
    if (alike > 0 && here === from(one + 1, other + 1) + alike) pairs.push([one++, other++])
    else if (here === from(one + 1, other)) one++
    else other++
  }
  return pairs
}
