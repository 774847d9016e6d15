/*
 * Turns a character, place or item into a poster card. The link is built from the entity's
 * universe, kind and id, then given the list's path as the way back, and the descriptor is chosen
 * by kind.
 */
import { characterDescriptor, entityDescriptor } from '@/frontend/components/entity-chrome/descriptors'
import { type PosterCardModel, posterCardFromEntity } from '@/frontend/components/entity-chrome/poster-cards'
import { entityKindPlural } from '@/frontend/lib/cache/entity-keys'
import type { Character, Item, Place } from '@/frontend/lib/entities/entity-records'
import { withBackTo } from '@/frontend/lib/navigation/back-links'

export type ListedEntity = Character | Place | Item
export type ListedEntityKind = 'character' | 'place' | 'item'

/** The card of an entity on the list at `listPath`, to which its page leads back. */
export function listedEntityCard(
  kind: ListedEntityKind,
  entity: ListedEntity,
  listPath: string,
): PosterCardModel {
  const path = `/studio/universes/${entity.universe_id}/${entityKindPlural[kind]}/${entity.id}`
  // The types don't tie `kind` to `entity`, so callers must pass a matching pair: `kind` alone
  // decides both the path and the descriptor.
  const descriptor = kind === 'character' ? characterDescriptor(entity) : entityDescriptor(entity)
  return posterCardFromEntity(entity, withBackTo(path, listPath), descriptor)
}
