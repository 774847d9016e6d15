/*
 * Turns a character, place or item into the model of its poster card, linked to its page within
 * its universe.
 */
import {
  characterPosterCard,
  itemPosterCard,
  placePosterCard,
  type PosterCardModel,
} from '@/frontend/components/worlds/entity-chrome/poster-cards'
import { entityKindPlural } from '@/frontend/lib/cache/entity-keys'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { withBackTo } from '@/frontend/lib/navigation/back-links'
import type { Character, Item, Place } from '@/frontend/lib/records/entity-records'

export type ListedEntity = Character | Place | Item
export type ListedEntityKind = 'character' | 'place' | 'item'

/**
 * The types don't tie `kind` to the entity: a place passed as 'item' compiles and reaches the
 * item's builder, so callers must keep the two together.
 */
const cardOf = { character: characterPosterCard, place: placePosterCard, item: itemPosterCard }

/** The card of an entity on the list at `listPath`, to which its page leads back. */
export function listedEntityCard(
  kind: ListedEntityKind,
  entity: ListedEntity,
  listPath: string,
  copy: StudioCopy,
): PosterCardModel {
  const path = `/studio/universes/${entity.universe_id}/${entityKindPlural[kind]}/${entity.id}`
  return cardOf[kind](entity, withBackTo(path, listPath), copy)
}
