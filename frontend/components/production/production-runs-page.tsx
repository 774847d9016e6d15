/*
 * Puts the list of runs behind the admin gate, without the embedded flag and selection callback of
 * the factory window.
 */
import type { Shelf } from '@/frontend/lib/records/shelves'
import { ProductionAdminGate } from './production-admin-gate'
import { ProductionRunListWorkspace } from './run-list/production-run-list-workspace'

export const ProductionRunsPage = ({ shelf }: { shelf: Shelf }) => (
  <ProductionAdminGate>
    <ProductionRunListWorkspace shelf={shelf} />
  </ProductionAdminGate>
)
