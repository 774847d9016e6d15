/*
 * Hands all places to the shared shelf page, passing the rest of the read's state through
 * untouched.
 */
import { EntityShelfPage } from '@/frontend/components/worlds/shelves/entity-shelf-page'
import { useAllPlaces } from '@/frontend/lib/worlds/entities/use-all-places'

export function PlacesPage() {
  const { places, ...source } = useAllPlaces()
  return <EntityShelfPage kind="place" entities={places} {...source} />
}
