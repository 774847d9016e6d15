/*
 * Gives the places of all universes, renaming `entities` to `places`.
 */
import { useAllStudioEntities } from './use-all-studio-entities'

export function useAllPlaces() {
  const { entities, ...result } = useAllStudioEntities('place')
  return { ...result, places: entities }
}
