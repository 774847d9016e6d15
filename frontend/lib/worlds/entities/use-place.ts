/*
 * Reads a place and its universe, the record returned as `place`.
 */
import { nameEntity, useStudioEntity } from './use-studio-entity'

export function usePlace(universeId?: string, placeId?: string) {
  return nameEntity(useStudioEntity('place', universeId, placeId), 'place')
}
