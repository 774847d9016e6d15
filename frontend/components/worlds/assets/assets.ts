/*
 * Gathers characters, places and items into one list of assets, then orders and narrows it.
 * `collectAssets` tags each entity with its type and a numeric time, and `sortAssets` and
 * `filterAssets` work on that result without changing it. The table `orders` holds one comparison
 * per sort key, so the keys of `assetSorts` and the comparisons have to match.
 */
import type { ListedEntity, ListedEntityKind } from '@/frontend/components/worlds/shelves/listed-entity'
import { text } from '@/frontend/lib/language/text'

/** A character, a place or an item, in one list with the others. */
export interface Asset {
  type: ListedEntityKind
  entity: ListedEntity
  /** When it was last changed. */
  time: number
}

/** In English. */
export const assetTypes = {
  character: { label: text('Character'), plural: text('Characters'), createLabel: text('New Character') },
  place: { label: text('Place'), plural: text('Places'), createLabel: text('New Place') },
  item: { label: text('Item'), plural: text('Items'), createLabel: text('New Item') },
}

/**
 * Key order counts here: character, place, item is the order in which the types are collected, and
 * the order of any list built from these names.
 */
export const assetTypeNames = Object.keys(assetTypes) as Asset['type'][]

export const assetSorts = { az: text('A-Z'), oldest: text('Oldest'), recent: text('Recent'), za: text('Z-A') }
export type AssetSort = keyof typeof assetSorts

/** The latest first. */
export function collectAssets(entities: Record<Asset['type'], readonly ListedEntity[]>): Asset[] {
  // `entities` needs a list for each type, if only an empty one, since `map` is called on it
  // without a check.
  const assets = assetTypeNames.flatMap((type) =>
    entities[type].map((entity) => ({ type, entity, time: timeOf(entity) })),
  )
  // Sorting in place is fine, as `flatMap` has just made this array. Entities with equal times
  // stay in type order, characters first.
  return assets.sort(orders.recent)
}

function timeOf({ updated_at, created_at }: ListedEntity): number {
  // An empty `updated_at` falls back to `created_at`. A date that can't be parsed gives NaN, which
  // would upset the subtractions in `orders`, so it becomes 0: last under `recent`, first under
  // `oldest`.
  return Date.parse(updated_at || created_at) || 0
}

// Set up once: thousands of names are compared.
const names = new Intl.Collator(undefined, { numeric: true })

/**
 * Digits compare as numbers, so "Room 2" comes before "Room 10". A missing name counts as empty
 * text.
 */
export function compareNames(one: { name?: string }, other: { name?: string }): number {
  return names.compare(one.name ?? '', other.name ?? '')
}

const orders: Record<AssetSort, (one: Asset, other: Asset) => number> = {
  az: (one, other) => compareNames(one.entity, other.entity),
  za: (one, other) => compareNames(other.entity, one.entity),
  oldest: (one, other) => one.time - other.time,
  recent: (one, other) => other.time - one.time,
}

/** Assets that are equal keep their order. */
export function sortAssets(assets: readonly Asset[], sort: AssetSort): Asset[] {
  // `toSorted` returns a copy, so the caller's list keeps its order.
  return assets.toSorted(orders[sort])
}

export interface AssetFilter {
  query: string
  /** A universe's id, or "all". */
  universe: string
  type: Asset['type'] | 'all'
}

export function filterAssets(assets: readonly Asset[], { query, universe, type }: AssetFilter): Asset[] {
  // A blank query becomes '', which every label includes, so it narrows nothing. The type's
  // English label is searched too: "plac" finds all places, whatever their names.
  const wanted = query.trim().toLowerCase()
  return assets.filter(
    (asset) =>
      (type === 'all' || asset.type === type) &&
      (universe === 'all' || asset.entity.universe_id === universe) &&
      [assetTypes[asset.type].label, asset.entity.name, asset.entity.description].some((text) =>
        text?.toLowerCase().includes(wanted),
      ),
  )
}
