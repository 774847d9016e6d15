/*
 * Reads an item and its universe, the record returned as `item`.
 */
import { nameEntity, useStudioEntity } from './use-studio-entity'

export function useItem(universeId?: string, itemId?: string) {
  return nameEntity(useStudioEntity('item', universeId, itemId), 'item')
}
