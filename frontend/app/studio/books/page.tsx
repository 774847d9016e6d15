/*
 * Shows the shared project list page with its shelf set to books.
 */
import { ProjectShelfListPage } from '@/frontend/components/worlds/shelves/project-shelf-list-page'

export function BooksPage() {
  return <ProjectShelfListPage shelf="book" />
}
