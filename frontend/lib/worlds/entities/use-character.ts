/*
 * Reads one character with its universe, or all characters of a universe, through the shared
 * entity queries.
 */
import { nameEntity, useStudioEntity, useStudioEntityList } from './use-studio-entity'

export function useCharacter(universeId?: string, characterId?: string) {
  return nameEntity(useStudioEntity('character', universeId, characterId), 'character')
}

export function useCharacters(universeId?: string) {
  return useStudioEntityList('character', universeId)
}
