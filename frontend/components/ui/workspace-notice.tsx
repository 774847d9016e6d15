import type { ReactNode } from 'react'
import { cn } from '@/frontend/lib/styling/cn'
import { StatusDot } from './status-dot'

interface WorkspaceNoticeProps {
  isAlert?: boolean
  /** Buttons of one choice, which stay together where the line is too long for them. */
  choices?: ReactNode
  className?: string
  children: ReactNode
}

/** A line above the editor, with what can be done about it. */
export function WorkspaceNotice({ isAlert, choices, className, children }: WorkspaceNoticeProps) {
  return (
    <div
      role={isAlert ? 'alert' : 'status'}
      className={cn(
        'mx-3 mb-2 flex items-baseline gap-3 rounded-control px-3 py-2 text-ui-13',
        isAlert ? 'bg-attention/10' : 'bg-ink/4 text-ink-2',
        className,
      )}
    >
      <StatusDot tone="attention" aria-hidden className="-translate-y-px" />
      <div className="flex min-w-0 flex-wrap items-center gap-x-3 gap-y-1">
        {children}
        {choices && <div className="flex flex-wrap gap-x-3 gap-y-1">{choices}</div>}
      </div>
    </div>
  )
}
