import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { planFrameClass } from './plan-frame'

/** The canvas and its library are fetched when a plan is first shown. */
export const ProductionPlanCanvasView = lazyScreen(
  () => import('./production-plan-canvas'),
  'ProductionPlanCanvasView',
  () => <div aria-busy className={planFrameClass} />,
)
