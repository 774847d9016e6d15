import { EntityPage } from '@/frontend/components/entity-pages/entity-page'
import { useParams } from '@/frontend/lib/navigation/navigation'

export function PlacePage() {
  const { id, placeId } = useParams()
  return <EntityPage kind="place" universe={id} entity={placeId} />
}
