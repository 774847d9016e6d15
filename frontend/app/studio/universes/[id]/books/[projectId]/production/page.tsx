/*
 * Renders the shared list of production runs for books.
 */
import { ProductionRunsPage } from '@/frontend/components/production/production-runs-page'

export const BookProductionListPage = () => <ProductionRunsPage shelf="book" />
