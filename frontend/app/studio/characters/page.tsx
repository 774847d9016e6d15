/*
 * Hands all characters to the shared shelf page as `entities`, with the rest of the hook's result
 * spread as props.
 */
import { EntityShelfPage } from '@/frontend/components/worlds/shelves/entity-shelf-page'
import { useAllCharacters } from '@/frontend/lib/worlds/entities/use-all-characters'

export function CharactersClient() {
  const { characters, ...source } = useAllCharacters()
  return <EntityShelfPage kind="character" entities={characters} {...source} />
}
