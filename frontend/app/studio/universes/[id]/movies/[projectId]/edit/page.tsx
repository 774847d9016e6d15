import { EntityEditPage } from '@/frontend/components/world-building/entity-edit-page'

export const MovieEditPage = () => <EntityEditPage kind="movie" />
