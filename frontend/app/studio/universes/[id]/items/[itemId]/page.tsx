/*
 * Passes the route's universe and item to the shared entity page, without converting them.
 */
import { EntityPage } from '@/frontend/components/worlds/entity-pages/entity-page'
import { useParams } from '@/frontend/lib/navigation/navigation'

export function ItemPage() {
  const { id, itemId } = useParams()
  return <EntityPage kind="item" universe={id} entity={itemId} />
}
