import { EntityShelfPage } from '@/frontend/components/shelves/entity-shelf-page'
import { useAllPlaces } from '@/frontend/lib/entities/use-all-places'

export function PlacesPage() {
  const { places, ...source } = useAllPlaces()
  return <EntityShelfPage kind="place" entities={places} {...source} />
}
