/*
 * Fills the shared project page with the tabs for movies and the production factory, on the movie
 * shelf.
 */
import { MovieTabs } from '@/frontend/components/films/movies/movie-tabs'
import { ProductionFactory } from '@/frontend/components/production/production-factory'
import { ProjectPage } from '@/frontend/components/worlds/project-pages/project-page'

export const MoviePage = () => <ProjectPage shelf="movie" Tabs={MovieTabs} Factory={ProductionFactory} />
