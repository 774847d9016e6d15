/*
 * Passes the route's universe and character to the shared entity page, as they stand in the
 * address.
 */
import { EntityPage } from '@/frontend/components/worlds/entity-pages/entity-page'
import { useParams } from '@/frontend/lib/navigation/navigation'

export function CharacterPage() {
  const { id, characterId } = useParams()
  return <EntityPage kind="character" universe={id} entity={characterId} />
}
