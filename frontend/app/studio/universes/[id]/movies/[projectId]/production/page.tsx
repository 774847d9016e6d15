/*
 * Renders the shared list of production runs for movies.
 */
import { ProductionRunsPage } from '@/frontend/components/production/production-runs-page'

export const MovieProductionListPage = () => <ProductionRunsPage shelf="movie" />
