/*
 * Gives the panels of a run's technical view one frame: a heading row, a titled card around any
 * content, a pair of label and value, and a box of warnings. Panel makes an id and hands it to
 * PanelHeader, so that the card and its heading belong together. MetricTile yields a dt and a dd,
 * so its caller has to put a dl around it.
 */
import { type ReactNode, useId } from 'react'
import { Card } from '@/frontend/components/ui/card'
import { cn } from '@/frontend/lib/styling/cn'

interface PanelHeaderProps {
  title: string
  subtitle?: string
  /** Stands at the right. */
  action?: ReactNode
  /**
   * Panel sets this itself and leaves it out of its own props, so callers of Panel can't break the
   * tie between card and heading.
   */
  titleId?: string
}

export function PanelHeader({ title, subtitle, action, titleId }: PanelHeaderProps) {
  return (
    <header className="flex flex-wrap items-start justify-between gap-x-4 gap-y-2">
      <div className="min-w-0 flex-1 basis-52">
        <h2 id={titleId} className="text-ui-15">
          {title}
        </h2>
        {subtitle && <p className="mt-0.5 text-ui-12 text-pretty text-ink-2">{subtitle}</p>}
      </div>
      {/* A small one stands in line with the title. */}
      {action && <div className="flex min-h-5.5 items-center">{action}</div>}
    </header>
  )
}

/** A part of what a run tells of its work. */
export function Panel({
  className,
  children,
  ...header
}: Omit<PanelHeaderProps, 'titleId'> & { className?: string; children?: ReactNode }) {
  // Made for each instance, since several panels stand on one page and a fixed id would occur
  // twice. The card's aria-labelledby points to it.
  const titleId = useId()
  return (
    <Card aria-labelledby={titleId} className={cn('space-y-4 p-4 sm:p-5', className)}>
      <PanelHeader titleId={titleId} {...header} />
      {children}
    </Card>
  )
}

export const MetricTile = ({ label, value }: { label: string; value: string }) => (
  <div className="min-w-0">
    <dt className="text-ui-12 text-ink-2">{label}</dt>
    <dd className="mt-0.5 truncate text-ui-15 font-medium tabular-nums">{value}</dd>
  </div>
)

/** What needs attention; without any, nothing. */
export function WarningList({ title, items }: { title: string; items: readonly string[] }) {
  if (items.length === 0) return null
  return (
    <div className="rounded-control bg-attention/10 px-3 py-2.5 text-ui-12">
      <p className="font-medium text-attention">{title}</p>
      <ul className="mt-1 space-y-0.5">
        {items.map((item, place) => (
          <li key={place} className="wrap-anywhere">
            • {item}
          </li>
        ))}
      </ul>
    </div>
  )
}
