import { EntityShelfPage } from '@/frontend/components/shelves/entity-shelf-page'
import { useAllCharacters } from '@/frontend/lib/entities/use-all-characters'

export function CharactersClient() {
  const { characters, ...source } = useAllCharacters()
  return <EntityShelfPage kind="character" entities={characters} {...source} />
}
