import { ProjectShelfListPage } from '@/frontend/components/shelves/project-shelf-list-page'

export function MoviesPage() {
  return <ProjectShelfListPage shelf="movie" />
}
