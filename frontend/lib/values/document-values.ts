import { clamp } from './clamp'

/**
 * Documents are values that share what did not change. An edit of one clip then costs little however long the
 * document is, and a screen sees by identity which parts are new.
 */

/** The record with these fields, or the record itself when it has them already. A field without a value is left out. */
export function withFields<Whole extends object, Fields extends object>(
  record: Whole,
  fields: Fields,
): Whole & Fields {
  for (const key in fields) {
    if (!Object.is((record as Record<string, unknown>)[key], fields[key])) return withoutEmpty(record, fields)
  }
  return record as Whole & Fields
}

function withoutEmpty<Whole extends object, Fields extends object>(
  record: Whole,
  fields: Fields,
): Whole & Fields {
  const changed = { ...record, ...fields }
  for (const key in fields) {
    if (fields[key] === undefined) delete changed[key]
  }
  return changed
}

/** A patch changes only the fields for which it has a value. */
export function givenFields<Patch extends object>(patch: Patch): Patch {
  return Object.fromEntries(Object.entries(patch).filter(([, value]) => value !== undefined)) as Patch
}

/** Like `map`, but the list itself when every item stayed the same. */
export function mapItems<Item, Result extends Item>(
  list: readonly Item[],
  change: (item: Item, index: number) => Result,
): readonly Result[] {
  let changed: Result[] | undefined
  for (const [index, item] of list.entries()) {
    const result = change(item, index)
    if (changed) changed.push(result)
    else if (result !== item) changed = [...(list.slice(0, index) as Result[]), result]
  }
  return changed ?? (list as readonly Result[])
}

/** Sorted ascending, keeping the order among equals; the list itself when it is in order. */
export function sortedBy<Item>(list: readonly Item[], rank: (item: Item) => number): readonly Item[] {
  const inOrder = list.every((item, index) => {
    const previous = list[index - 1]
    return previous === undefined || rank(previous) <= rank(item)
  })
  return inOrder ? list : [...list].sort((a, b) => rank(a) - rank(b))
}

/** Parts of a document that are equal when written out say the same, whatever object holds them. */
export function sameValue(a: unknown, b: unknown): boolean {
  return Object.is(a, b) || JSON.stringify(a) === JSON.stringify(b)
}

export const finiteOr = (value: unknown, otherwise: number) =>
  typeof value === 'number' && Number.isFinite(value) ? value : otherwise

export const finiteWithin = (value: unknown, otherwise: number, low: number, high: number) =>
  clamp(finiteOr(value, otherwise), low, high)

/** The list, or an empty one in place of anything else. */
export const listOf = <Item>(value: readonly Item[] | undefined): readonly Item[] =>
  Array.isArray(value) ? (value as readonly Item[]) : []
