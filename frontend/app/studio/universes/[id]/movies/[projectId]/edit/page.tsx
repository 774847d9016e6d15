/*
 * Renders the shared entity edit page for a movie.
 */
import { EntityEditPage } from '@/frontend/components/worlds/world-building/entity-edit-page'

export const MovieEditPage = () => <EntityEditPage kind="movie" />
