/*
 * Draws a pair of bars for each recent day, credit revenue above generation cost, with both sums
 * written beside them. All bars share one scale taken from the largest amount shown, so they can
 * be compared across days as well as within one. The bars are hidden from screen readers, which
 * get the sums in text instead.
 */
import { Card, CardContent, CardDescription, CardHeader, CardTitle } from '@/frontend/components/ui/card'
import { formatAdminUsd } from '@/frontend/lib/account/admin/admin-formats'
import type { AdminDailyTrendRow } from '@/frontend/lib/account/admin/admin-stats'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

/**
 * The title and the description spell out the two weeks themselves, so a change here has to be
 * made in them too.
 */
const shownDays = 14

/** What each of the last days brought in, and what its generations cost. */
export function RevenueCostChart({
  rows = [],
  className,
}: {
  rows?: AdminDailyTrendRow[]
  className?: string
}) {
  const copy = useStudioCopy()
  // Takes the end of the list, so the rows must come oldest first for these to be the latest days.
  // A shorter list is shown whole.
  const days = rows.slice(-shownDays)
  // The 1 keeps the scale above zero when there are no rows or every amount is 0, so the division
  // below never yields NaN.
  const scale = Math.max(1, ...days.flatMap((day) => [day.credit_revenue, day.generation_cost]))
  // With a scale of 50, an amount of 20 is 40% wide. Anything under 2%, zero included, is drawn at
  // 2% so that a trace of the bar stays visible.
  const bar = (amount: number, look: string) => (
    <div
      className={cn('h-1.5 rounded-full', look)}
      style={{ width: `${Math.max(2, (amount / scale) * 100)}%` }}
    />
  )
  return (
    <Card className={className}>
      <CardHeader>
        <CardTitle>{copy('14-Day Revenue And AI Cost')}</CardTitle>
        <CardDescription>
          {copy('Credit revenue compared with generation cost from the last two weeks.')}
        </CardDescription>
      </CardHeader>
      <CardContent>
        <ol className="flex flex-col gap-2.5 text-ui-12 tabular-nums">
          {days.map((day) => (
            <li key={day.date} className="flex items-center gap-3">
              <span className="w-10 shrink-0 text-ink-2">{day.date.slice(5)}</span>
              <div aria-hidden className="flex min-w-0 flex-1 flex-col gap-0.5">
                {bar(day.credit_revenue, solid)}
                {bar(day.generation_cost, light)}
              </div>
              <span className="shrink-0 text-right text-ink-2">
                {formatAdminUsd(day.credit_revenue)} / {formatAdminUsd(day.generation_cost)}
              </span>
            </li>
          ))}
        </ol>
        <div className="mt-4 flex flex-wrap gap-4 text-ui-12 text-ink-2">
          <Legend look={solid}>{copy('Credit revenue')}</Legend>
          <Legend look={light}>{copy('AI cost')}</Legend>
        </div>
      </CardContent>
    </Card>
  )
}

/**
 * Shared by the bars and the legend, so that their shades match. The chart can use them although
 * they are declared below it, because it reads them when it renders, after the module has run.
 */
const solid = 'bg-ink/80'
const light = 'bg-ink/30'

function Legend({ look, children }: { look: string; children: string }) {
  return (
    <span className="inline-flex items-center gap-1.5">
      <span aria-hidden className={cn('size-2 rounded-full', look)} />
      {children}
    </span>
  )
}
