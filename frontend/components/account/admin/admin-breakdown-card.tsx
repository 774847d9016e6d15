/*
 * Lists the parts of a figure, each with its label, its count and a bar scaled against the largest
 * part. By cost, the amount of money is written before the count and sets the length of the bar;
 * by count, costs are ignored.
 */
import { Card, CardContent, CardDescription, CardHeader, CardTitle } from '@/frontend/components/ui/card'
import { formatAdminCount, formatAdminUsd } from '@/frontend/lib/account/admin/admin-formats'
import type { AdminBreakdownRow } from '@/frontend/lib/account/admin/admin-stats'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface AdminBreakdownCardProps {
  title: string
  description: string
  /**
   * May be left out; that is treated like an empty list and says there is no data yet.
   */
  rows?: AdminBreakdownRow[]
  valueKind?: 'count' | 'cost'
}

/** How a figure is made up, each part with a bar beside the largest. */
export function AdminBreakdownCard({
  title,
  description,
  rows = [],
  valueKind = 'count',
}: AdminBreakdownCardProps) {
  const copy = useStudioCopy()
  const costOf = ({ cost }: AdminBreakdownRow) => (valueKind === 'cost' ? cost : undefined)
  // A row without a cost is measured by its count. A cost of 0 stays 0, since ?? passes over only
  // null and undefined.
  const valueOf = (row: AdminBreakdownRow) => costOf(row) ?? row.count
  // The floor of 1 keeps the division sound when there are no rows or all are zero. With costs of
  // 40 and 10 the bars are 100% and 25% wide; a cost of 0.4 beside them would be 1%, and is drawn
  // at 4% so that it can still be seen.
  const scale = Math.max(1, ...rows.map(valueOf))
  return (
    <Card>
      <CardHeader>
        <CardTitle>{title}</CardTitle>
        <CardDescription>{description}</CardDescription>
      </CardHeader>
      <CardContent>
        {rows.length === 0 && <p className="text-ui-13 text-ink-2">{copy('No data yet.')}</p>}
        <ul className="flex flex-col gap-3">
          {rows.map((row) => {
            const cost = costOf(row)
            return (
              <li key={row.key}>
                <div className="flex items-baseline justify-between gap-3 text-ui-13">
                  <span className="min-w-0 wrap-anywhere">{row.label}</span>
                  <span className="shrink-0 text-ui-12 text-ink-2 tabular-nums">
                    {cost !== undefined && `${formatAdminUsd(cost)} / `}
                    {formatAdminCount(row.count)}
                  </span>
                </div>
                <div aria-hidden className="mt-1.5 h-1.5 rounded-full bg-ink/8">
                  <div
                    className="h-full rounded-full bg-ink/60"
                    style={{ width: `${Math.max(4, (valueOf(row) / scale) * 100)}%` }}
                  />
                </div>
              </li>
            )
          })}
        </ul>
      </CardContent>
    </Card>
  )
}
