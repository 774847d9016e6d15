/*
 * Gives the items of all universes, renaming `entities` to `items`.
 */
import { useAllStudioEntities } from './use-all-studio-entities'

export function useAllItems() {
  const { entities, ...result } = useAllStudioEntities('item')
  return { ...result, items: entities }
}
