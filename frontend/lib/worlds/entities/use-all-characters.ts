/*
 * Gives the characters of all universes, renaming `entities` to `characters`.
 */
import { useAllStudioEntities } from './use-all-studio-entities'

export function useAllCharacters() {
  const { entities, ...result } = useAllStudioEntities('character')
  return { ...result, characters: entities }
}
