import type { ReactNode } from 'react'
import { cn } from '@/frontend/lib/styling/cn'
import { StatusDot } from './status-dot'

/** A line above the editor, with what can be done about it. */
export function WorkspaceNotice({ isAlert, children }: { isAlert?: boolean; children: ReactNode }) {
  return (
    <div
      role={isAlert ? 'alert' : 'status'}
      className={cn(
        'mx-3 mb-2 flex items-baseline gap-3 rounded-control px-3 py-2 text-ui-13',
        isAlert ? 'bg-attention/10' : 'bg-ink/4 text-ink-2',
      )}
    >
      <StatusDot tone="attention" aria-hidden className="-translate-y-px" />
      <div className="flex min-w-0 flex-wrap items-center gap-x-3 gap-y-1">{children}</div>
    </div>
  )
}
