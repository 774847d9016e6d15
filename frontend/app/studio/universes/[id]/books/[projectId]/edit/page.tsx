/*
 * Renders the shared entity edit page with its kind set to book.
 */
import { EntityEditPage } from '@/frontend/components/worlds/world-building/entity-edit-page'

export const BookEditPage = () => <EntityEditPage kind="book" />
