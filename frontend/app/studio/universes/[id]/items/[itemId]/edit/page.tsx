import { EntityEditPage } from '@/frontend/components/world-building/entity-edit-page'

export const ItemEditPage = () => <EntityEditPage kind="item" />
