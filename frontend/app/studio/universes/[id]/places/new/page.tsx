/*
 * Renders the shared entity creation page for a new place.
 */
import { EntityCreatePage } from '@/frontend/components/worlds/world-building/entity-create-page'

export const PlaceCreatePage = () => <EntityCreatePage kind="place" />
