/*
 * Reads a universe's characters, places or items as lists. Nothing is fetched while `enabled` is
 * false or `universeId` is missing.
 */
import { useStudioEntityList } from './use-studio-entity'

export const useUniverseCharacters = (universeId?: string, enabled = true) =>
  useStudioEntityList('character', universeId, enabled)
export const useUniversePlaces = (universeId?: string, enabled = true) =>
  useStudioEntityList('place', universeId, enabled)
export const useUniverseItems = (universeId?: string, enabled = true) =>
  useStudioEntityList('item', universeId, enabled)
