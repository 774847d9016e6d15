import { useEffect } from 'react'
import { EntityPage } from '@/frontend/components/worlds/entity-pages/entity-page'
import { useParams, useRouter } from '@/frontend/lib/navigation/navigation'

export function PlacePage() {
  const { id, placeId } = useParams()
  const { refresh } = useRouter()
  // Sets, views and models of a place are made in long work elsewhere: whatever is on screen may be behind.
  useEffect(refresh, [refresh, id, placeId])
  return <EntityPage kind="place" universe={id} entity={placeId} />
}
