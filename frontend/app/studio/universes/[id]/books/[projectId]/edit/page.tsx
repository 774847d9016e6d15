import { EntityEditPage } from '@/frontend/components/world-building/entity-edit-page'

export const BookEditPage = () => <EntityEditPage kind="book" />
