/*
 * Renders the shared page of one production run for movies.
 */
import { ProductionRunPage } from '@/frontend/components/production/production-run-page'

export const MovieProductionRunPage = () => <ProductionRunPage shelf="movie" />
