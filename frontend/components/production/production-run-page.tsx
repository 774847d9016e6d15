/*
 * Puts the workspace of a run behind the admin gate; unlike the factory window, it passes no run
 * id.
 */
import type { Shelf } from '@/frontend/lib/records/shelves'
import { ProductionAdminGate } from './production-admin-gate'
import { ProductionRunWorkspace } from './run-workspace/production-run-workspace'

export const ProductionRunPage = ({ shelf }: { shelf: Shelf }) => (
  <ProductionAdminGate>
    <ProductionRunWorkspace shelf={shelf} />
  </ProductionAdminGate>
)
