/*
 * Shows the shared project list page with its shelf set to movies.
 */
import { ProjectShelfListPage } from '@/frontend/components/worlds/shelves/project-shelf-list-page'

export function MoviesPage() {
  return <ProjectShelfListPage shelf="movie" />
}
