/*
 * Renders the shared entity creation page for a new item.
 */
import { EntityCreatePage } from '@/frontend/components/world-building/entity-create-page'

export const ItemCreatePage = () => <EntityCreatePage kind="item" />
