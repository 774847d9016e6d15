import { memo, type ReactNode } from 'react'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { text } from '@/frontend/lib/language/text'
import { cn } from '@/frontend/lib/styling/cn'

// Both are drawn anew only when something changes for them, and not at each letter that is typed beside them.

export const LayoutEditor = memo(
  lazyScreen(
    () => import('@/frontend/components/sets/layout/chisel-scene-editor'),
    'ChiselSceneEditor',
    text('Opening scene editor…'),
  ),
)

export const SetStage = memo(
  lazyScreen(
    () => import('@/frontend/components/sets/splat-stage/splat-stage-workspace'),
    'SplatStageWorkspace',
    text('Loading staging and cameras…'),
  ),
)

/** Keeps what lies in it while it is hidden, but lets nobody reach it. */
export const Keep = ({ isShown, children }: { isShown: boolean; children: ReactNode }) => (
  <div inert={!isShown} className={cn('min-h-0 flex-1', !isShown && 'hidden')}>
    {children}
  </div>
)
