/*
 * Joins an entity's record with its media for a gallery, with one hook for each kind. Each reads
 * the record through the hook of its kind, then gives `useEntityMedia` that whole result, the
 * record under the common name `entity`, and the type and ids that tell whose media are meant.
 */
import { useEntityMedia } from '../media/use-entity-media'
import { useCharacter } from './use-character'
import { useItem } from './use-item'
import { usePlace } from './use-place'

/** A character and its universe, with the character's media and all that a page can do to them. */
export function useCharacterGallery(universeId = '', characterId = '') {
  const detail = useCharacter(universeId, characterId)
  const target = { entityType: 'character', entityId: characterId, universeId }
  return useEntityMedia({ detail, entity: detail.character, ...target })
}

export function usePlaceGallery(universeId = '', placeId = '') {
  const detail = usePlace(universeId, placeId)
  const target = { entityType: 'place', entityId: placeId, universeId }
  return useEntityMedia({ detail, entity: detail.place, ...target })
}

export function useItemGallery(universeId = '', itemId = '') {
  const detail = useItem(universeId, itemId)
  const target = { entityType: 'item', entityId: itemId, universeId }
  return useEntityMedia({ detail, entity: detail.item, ...target })
}
