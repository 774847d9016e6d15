/*
 * Renders the shared page of one production run for books.
 */
import { ProductionRunPage } from '@/frontend/components/production/production-run-page'

export const BookProductionRunPage = () => <ProductionRunPage shelf="book" />
