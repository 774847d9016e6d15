/*
 * Renders the shared entity creation page for a new book.
 */
import { EntityCreatePage } from '@/frontend/components/world-building/entity-create-page'

export const BookCreatePage = () => <EntityCreatePage kind="book" />
