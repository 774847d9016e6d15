/*
 * Feeds all characters to the shared shelf page and passes the hook's other results along
 * unchanged.
 */
import { useAllCharacters } from '@/frontend/lib/entities/use-all-characters'
import { EntityShelfPage } from './entity-shelf-page'

export function CharactersClient() {
  const { characters, ...source } = useAllCharacters()
  return <EntityShelfPage kind="character" entities={characters} {...source} />
}
