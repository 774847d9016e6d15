import type { FocalPoint } from '@/frontend/lib/records/entity-records'
import { type ConnectedKind, type EntityConnection } from './connected-entities'

export const KEY_RELATIONSHIPS_MAX_CATEGORIES = 8
export const KEY_RELATIONSHIPS_MAX_PER_CATEGORY = 6

/** One entity in a category: an ally among the allies. */
export interface KeyRelationshipEntry {
  type: ConnectedKind
  id: string
  name: string
  profileImage?: string | null
  focalPoint?: FocalPoint | null
  /** It was deleted. */
  isMissing: boolean
}

/** By what the others are to the entity, in lower case. Who is both ally and rival stands in both categories. */
export function groupKeyRelationships(
  connections: readonly EntityConnection[],
): Map<string, KeyRelationshipEntry[]> {
  const groups = new Map<string, KeyRelationshipEntry[]>()
  for (const { relationship, type, id, entity } of connections) {
    if (!type) continue
    const category = (relationship.type || 'related').trim().toLowerCase()
    const group = groups.get(category) ?? []
    if (group.some((entry) => entry.type === type && entry.id === id)) continue
    groups.set(category, group)
    group.push({
      type,
      id,
      name: entity?.name || placeholderEntityName(type, id),
      profileImage: entity?.profile_image,
      focalPoint: entity?.focal_point,
      isMissing: !entity,
    })
  }
  return groups
}

/** The largest categories, with the names of the first few in each and how many more there are. */
export function largestCategories(
  groups: ReadonlyMap<string, readonly KeyRelationshipEntry[]>,
  maxCategories = KEY_RELATIONSHIPS_MAX_CATEGORIES,
  maxPerCategory = KEY_RELATIONSHIPS_MAX_PER_CATEGORY,
) {
  return [...groups]
    .toSorted(([, one], [, other]) => other.length - one.length)
    .slice(0, maxCategories)
    .map(([category, entries]) => ({
      category,
      heading: relationshipCategoryLabel(category, entries.length),
      entries: entries.slice(0, maxPerCategory),
      more: Math.max(0, entries.length - maxPerCategory),
    }))
}

const RELATIONSHIP_CATEGORY_PLURALS: ReadonlyMap<string, string> = new Map([
  ['ally', 'Allies'],
  ['enemy', 'Enemies'],
  ['family', 'Family'],
  ['rival', 'Rivals'],
  ['friend', 'Friends'],
  ['mentor', 'Mentors'],
  ['student', 'Students'],
  ['sibling', 'Siblings'],
  ['parent', 'Parents'],
  ['child', 'Children'],
  ['son', 'Sons'],
  ['daughter', 'Daughters'],
  ['spouse', 'Spouses'],
  ['wife', 'Wives'],
  ['ex-wife', 'Ex-wives'],
  ['partner', 'Partners'],
  ['colleague', 'Colleagues'],
])

/** "Visits", "Owned by": most labels are no nouns, and stay as they are. */
const hasNoPlural = /(s|ed|near|\b(by|from|in|of|to|with))$/i

export function relationshipCategoryLabel(category: string, count: number): string {
  const key = category.trim()
  if (!key) return 'Connections'
  const heading = titleCaseWords(key)
  if (count <= 1 || hasNoPlural.test(key)) return heading
  return RELATIONSHIP_CATEGORY_PLURALS.get(key.toLowerCase()) ?? `${heading}s`
}

function titleCaseWords(words: string): string {
  return words
    .split(/\s+/)
    .map((word) => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase())
    .join(' ')
}

const placeholders = { character: 'Character', place: 'Place', item: 'Item' }

export function placeholderEntityName(type: ConnectedKind, id: string): string {
  return `${placeholders[type]} ${id.length > 8 ? id.slice(0, 6) : id}`
}
