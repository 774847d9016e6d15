import { EntityCreatePage } from '@/frontend/components/world-building/entity-create-page'

export const PlaceCreatePage = () => <EntityCreatePage kind="place" />
