/*
 * Renders the shared entity edit page for a universe itself.
 */
import { EntityEditPage } from '@/frontend/components/worlds/world-building/entity-edit-page'

export const UniverseEditPage = () => <EntityEditPage kind="universe" />
