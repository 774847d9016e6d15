import { entityKindPlural } from '@/frontend/lib/cache/entity-keys'

export type LinkedEntityKind = 'character' | 'place' | 'item'

/** The address of a character's, place's or item's page. */
export function entityPageHref(universeId: string, type: LinkedEntityKind, id: string) {
  return `/studio/universes/${universeId}/${entityKindPlural[type]}/${id}`
}
