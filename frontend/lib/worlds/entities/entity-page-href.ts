import { entityKindPlural } from '@/frontend/lib/cache/entity-keys'
import type { ConnectedKind } from '../relationships/connected-entities'

/** The address of a character's, place's or item's page. */
export function entityPageHref(universeId: string, type: ConnectedKind, id: string) {
  return `/studio/universes/${universeId}/${entityKindPlural[type]}/${id}`
}
