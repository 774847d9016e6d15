export interface Ordered {
  order?: number
  created_at?: string
}

/** Scenes or chapters in their order; of two with the same place, the older one comes first. */
export function sortByOrder<Part extends Ordered>(parts: readonly Part[]): Part[] {
  return parts.toSorted((one, other) => place(one) - place(other) || compareTimes(one, other))
}

const place = ({ order }: Ordered) => (typeof order === 'number' ? order : 0)

function compareTimes({ created_at: one }: Ordered, { created_at: other }: Ordered): number {
  if (!one || !other || one === other) return 0
  return one < other ? -1 : 1
}

export function moveListItem<Item>(list: readonly Item[], from: number, to: number): Item[] {
  const moved = [...list]
  moved.splice(to, 0, ...moved.splice(from, 1))
  return moved
}

export function assignOrderByPosition<Part extends Ordered>(parts: readonly Part[]): Part[] {
  return parts.map((part, order) => ({ ...part, order }))
}
