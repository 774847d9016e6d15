/*
 * Renders the shared entity edit page for a place.
 */
import { EntityEditPage } from '@/frontend/components/world-building/entity-edit-page'

export const PlaceEditPage = () => <EntityEditPage kind="place" />
