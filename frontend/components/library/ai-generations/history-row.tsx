import type { ReactNode } from 'react'
import { cn } from '@/frontend/lib/styling/cn'

interface HistoryRowProps {
  icon: ReactNode
  title: ReactNode
  /** Stand beside the title. */
  marks: ReactNode
  /** Small, in one line below. */
  facts: ReactNode[]
  /** Stands at the end of the row, or below it where that is narrow. */
  aside?: ReactNode
  className?: string
  children?: ReactNode
}

/** What the rows of generations and purchases have in common. */
export function HistoryRow({ icon, title, marks, facts, aside, className, children }: HistoryRowProps) {
  return (
    <li
      className={cn('relative flex flex-wrap items-center gap-x-6 gap-y-3 px-4 py-3.5 text-ui-13', className)}
    >
      <div className="flex min-w-0 flex-[1_1_20rem] gap-3">
        <span className="grid size-8 shrink-0 place-items-center rounded-control bg-ink/6 text-ink-2">
          {icon}
        </span>
        <div className="flex min-w-0 flex-1 flex-col gap-1">
          <div className="flex min-w-0 flex-wrap items-center gap-x-3 gap-y-0.5 text-ink-2">
            <span className="font-medium text-ink">{title}</span>
            {marks}
          </div>
          {children}
          <div className="flex flex-wrap gap-x-3 text-ui-12 text-ink-2 tabular-nums">
            {facts.map((fact, index) => fact && <span key={index}>{fact}</span>)}
          </div>
        </div>
      </div>
      {aside}
    </li>
  )
}
