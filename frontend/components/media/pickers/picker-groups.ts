import type { PickKind } from './pick-kinds'

/** A medium that a picker offers. */
export interface PickerItem {
  /** Its place in the group: the same file can stand in a universe twice. */
  id: string
  url: string
  /** Where a picker has media of several kinds. */
  kind?: PickKind
}

/** The entity that media belong to. */
export interface PickerOwner {
  id: string
  name: string
  type: string
}

export interface PickerGroup<Item extends PickerItem = PickerItem> extends PickerOwner {
  items: Item[]
}

export const itemsOfUrls = (urls: readonly string[]): PickerItem[] =>
  urls.map((url, place) => ({ id: String(place), url }))

export const countItems = (groups: readonly PickerGroup[]) =>
  groups.reduce((count, { items }) => count + items.length, 0)

export const urlsOf = (groups: readonly PickerGroup[]) =>
  groups.flatMap(({ items }) => items.map(({ url }) => url))

/** Groups with those of their items that pass; none of them is empty. */
export function narrowItems<Item extends PickerItem>(
  groups: readonly PickerGroup<Item>[],
  narrow: (items: Item[]) => Item[],
): PickerGroup<Item>[] {
  return groups.flatMap((group) => {
    const items = narrow(group.items)
    if (items.length === 0) return []
    // An unchanged list isn't laid out again.
    return [items.length === group.items.length ? group : { ...group, items }]
  })
}

/** Finds entities by their name or by what they are, in English and as it is shown. */
export function findOwners<Owner extends PickerOwner>(
  owners: readonly Owner[],
  search: string,
  typeLabel: (type: string) => string,
): readonly Owner[] {
  const wanted = search.trim().toLowerCase()
  if (!wanted) return owners
  return owners.filter(({ name, type }) =>
    [name, type, typeLabel(type)].some((words) => words.toLowerCase().includes(wanted)),
  )
}
