import { itemsOf, type StoredComposition, type StoredItem } from './stored-composition'

export type Plan = Pick<StoredComposition, 'sections' | 'relations'>

export const areNeighbours = (items: readonly StoredItem[], from: string, to: string) =>
  items.some(({ id }, at) => id === from && items[at + 1]?.id === to)

/** Items that no longer follow each other have nothing to go over into. */
export function keepNeighbours(plan: Plan): Plan {
  const items = itemsOf(plan)
  return { ...plan, relations: plan.relations.filter(({ from, to }) => areNeighbours(items, from, to)) }
}
