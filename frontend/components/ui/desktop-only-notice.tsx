import { MonitorSmartphone } from 'lucide-react'
import type { ReactNode } from 'react'
import { cn } from '@/frontend/lib/styling/cn'

/**
 * Takes the place of a workspace in a window too small for it: less than 768 px wide or 500 px tall. The
 * workspace itself hides by the opposite, `studio-wide:flex` after `hidden`, and asks `useIsStudioWide` whether its
 * keys and players may go on.
 */
export function StudioDesktopOnlyNotice({
  feature,
  header,
  className,
}: {
  feature: string
  /** The bar above the workspace, with the way back. */
  header?: ReactNode
  className?: string
}) {
  return (
    <div className={cn('flex h-full grow flex-col studio-wide:hidden', className)}>
      {header}
      <div className="flex grow flex-col items-center justify-center p-6 text-center">
        <div className="mb-4 grid size-14 place-items-center rounded-surface bg-ink/6 text-ink-2">
          <MonitorSmartphone aria-hidden className="size-6" />
        </div>
        <h2 className="text-ui-18">{feature} is tablet and desktop only</h2>
        <p className="mt-2 max-w-sm text-ui-13 text-balance text-ink-2">
          This workspace needs a wider screen for its timeline, panels, and controls. Open it on a tablet or
          desktop to continue.
        </p>
      </div>
    </div>
  )
}
