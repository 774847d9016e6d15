import { EntityEditPage } from '@/frontend/components/world-building/entity-edit-page'

export const UniverseEditPage = () => <EntityEditPage kind="universe" />
