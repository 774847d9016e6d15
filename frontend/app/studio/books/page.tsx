import { ProjectShelfListPage } from '@/frontend/components/shelves/project-shelf-list-page'

export function BooksPage() {
  return <ProjectShelfListPage shelf="book" />
}
