import { lazyScreen } from '@/frontend/components/ui/lazy-screen'

/** The canvas and its library are fetched when a graph is first shown. */
export const UniverseGraphCanvas = lazyScreen(
  () => import('./universe-graph-canvas'),
  'UniverseGraphCanvas',
  '',
)
