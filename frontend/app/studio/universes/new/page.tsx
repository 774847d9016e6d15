/*
 * Renders the shared entity creation page for a new universe.
 */
import { EntityCreatePage } from '@/frontend/components/world-building/entity-create-page'

export const UniverseCreatePage = () => <EntityCreatePage kind="universe" />
