import { MovieTabs } from '@/frontend/components/movies/movie-tabs'
import { ProductionFactory } from '@/frontend/components/production/production-factory'
import { ProjectPage } from '@/frontend/components/project-pages/project-page'

export const MoviePage = () => <ProjectPage shelf="movie" Tabs={MovieTabs} Factory={ProductionFactory} />
