import { lazyScreen } from '@/frontend/components/ui/lazy-screen'

/** The canvas and its library are fetched when a plan is first shown. */
export const ProductionPlanCanvasView = lazyScreen(
  () => import('./production-plan-canvas'),
  'ProductionPlanCanvasView',
  '',
)
