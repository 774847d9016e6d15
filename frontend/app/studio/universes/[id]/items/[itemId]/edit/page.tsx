/*
 * Renders the shared entity edit page for an item.
 */
import { EntityEditPage } from '@/frontend/components/worlds/world-building/entity-edit-page'

export const ItemEditPage = () => <EntityEditPage kind="item" />
