/** The fewest items that explain how one order became the other. Items that only one of them has don't count. */
export function movedItems(before: readonly string[], after: readonly string[]): string[] {
  const places = new Map(before.map((id, place) => [id, place]))
  const common = after.filter((id) => places.has(id))
  const placeOf = (id = '') => places.get(id) ?? -1
  // For each item, the longest row of items up to it that kept their order.
  const lengths: number[] = []
  const previous: number[] = []
  for (const [at, id] of common.entries()) {
    previous[at] = -1
    lengths[at] = 1
    for (let other = 0; other < at; other++) {
      const length = (lengths[other] ?? 0) + 1
      if (placeOf(common[other]) < placeOf(id) && length > (lengths[at] ?? 0)) {
        lengths[at] = length
        previous[at] = other
      }
    }
  }
  const stayed = new Set<string | undefined>()
  let at = lengths.indexOf(Math.max(...lengths, 0))
  while (at >= 0) {
    stayed.add(common[at])
    at = previous[at] ?? -1
  }
  return common.filter((id) => !stayed.has(id))
}

/** The first order with what only the second one has, each after the item that it follows there. */
export function weave(order: readonly string[], other: readonly string[]): string[] {
  const woven = [...order]
  const known = new Set(order)
  for (const [place, id] of other.entries()) {
    if (!known.has(id)) woven.splice(woven.indexOf(other[place - 1] ?? '') + 1, 0, id)
    known.add(id)
  }
  return woven
}
