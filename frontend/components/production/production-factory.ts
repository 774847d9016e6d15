import { lazyScreen } from '@/frontend/components/ui/lazy-screen'

/** The factory window, for the pages from which it opens. */
export const ProductionFactory = lazyScreen(
  () => import('./production-factory-modal'),
  'ProductionFactoryModal',
  '',
)
