/*
 * Renders the shared entity creation page for a new movie.
 */
import { EntityCreatePage } from '@/frontend/components/world-building/entity-create-page'

export const MovieCreatePage = () => <EntityCreatePage kind="movie" />
