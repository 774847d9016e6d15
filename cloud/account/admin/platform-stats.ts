/*
 * Reckons the figures of the whole platform in one synchronous pass: money, subscriptions,
 * generations and users. The starts of today, this week and this month are fixed first and handed
 * to the generation and user figures, so that both count from the same moments. Most breakdowns
 * come from a few grouped queries that are summed up further in memory, while the daily trend asks
 * the database again for each day. Periods are compared as ISO texts, whose alphabetical order is
 * the order of time.
 */
import { allBalances, dollar } from '@/cloud/jobs/credit-ledger'
import { providerOf } from '@/cloud/making/pricing/price-rules'
import type { Database } from '@/cloud/records/database'
import type {
  AdminBreakdownRow,
  AdminDailyTrendRow,
  AdminStats,
} from '@/frontend/lib/account/admin/admin-stats'
import {
  generationStatusLabel,
  generationTypeLabel,
} from '@/frontend/lib/making/generations/generation-labels'
import { pricingProviderLabel } from '@/frontend/lib/making/pricing/pricing-providers'
import { storagePlans } from '@/frontend/lib/making/pricing/storage-plans'

/**
 * Today is one of these days.
 */
const trendDays = 14
/**
 * Applied after sorting by cost, so the costliest models remain. The other breakdowns are not cut.
 */
const shownModels = 10

/** How the whole platform stands. While this counts, the service answers nobody, so indexes hold all that it reads. */
export function platformStats(database: Database): AdminStats {
  const periods = startsOfPeriods()
  // The cost is taken out of the generation figures because the answer carries it under economics
  // instead.
  const { total_cost: cost, ...generations } = generationFigures(database, periods)
  const subscriptions = subscriptionFigures(database)
  const { revenue, count } = creditSales(database)
  // Storage plans are left out of the margin. Credits sold for 200 against a cost of 50 give 150,
  // or 75 percent; without revenue the percentage is set to 0, as there is nothing to divide by.
  const margin = revenue - cost
  return {
    generated_at: new Date().toISOString(),
    economics: {
      platform_gross_revenue: revenue + subscriptions.storage_mrr,
      credit_revenue: revenue,
      credit_purchase_count: count,
      ai_gross_margin: margin,
      ai_margin_percent: revenue > 0 ? (margin / revenue) * 100 : 0,
      ai_generation_cost: cost,
      estimated_unspent_liability: allBalances(database),
    },
    subscriptions,
    generations: { ...generations, daily_trend: dailyTrend(database) },
    users: userFigures(database, periods),
  }
}

/** By the clock of this machine; weeks begin on Monday. */
function startsOfPeriods(now = new Date()) {
  const [year, month, day] = [now.getFullYear(), now.getMonth(), now.getDate()]
  // getDay() counts from Sunday as 0. Sunday becomes (0 + 6) % 7 = 6, Monday 0 and Wednesday 2.
  const daysSinceMonday = (now.getDay() + 6) % 7
  // A day below 1 rolls back into the month before, so a week that began there needs no special
  // case. The local midnights are turned into UTC texts to be compared with created_at.
  return {
    today: new Date(year, month, day).toISOString(),
    week: new Date(year, month, day - daysSinceMonday).toISOString(),
    month: new Date(year, month).toISOString(),
  }
}

type Periods = ReturnType<typeof startsOfPeriods>

interface GenerationGroup extends Record<'operation' | 'model' | 'status', string> {
  count: number
  cost: number
}

function generationFigures(database: Database, periods: Periods) {
  // Grouped by all three columns at once, so that one query serves the totals and each breakdown.
  const groups = database
    .sql(
      `SELECT operation, model, status, count(*) AS count, total(cost) AS cost
       FROM generations GROUP BY operation, model, status`,
    )
    .all() as unknown as GenerationGroup[]
  const [today, week, month] = [periods.today, periods.week, periods.month].map((start) =>
    generationsBetween(database, start),
  )
  const sum = (chosen: readonly GenerationGroup[]) => ({
    count: chosen.reduce((sum, { count }) => sum + count, 0),
    cost: chosen.reduce((sum, { cost }) => sum + cost, 0),
  })
  const withStatus = (status: string) => sum(groups.filter((group) => group.status === status)).count
  const all = sum(groups)
  const failed = withStatus('failed')
  // Merges the groups that share a key: two models of one provider that cost 3 and 4 become one
  // row with a cost of 7. The costliest row comes first, and equal costs are ordered by count.
  const by = (
    keyOf: (group: GenerationGroup) => string,
    labelOf: (key: string) => string,
  ): AdminBreakdownRow[] =>
    [...new Set(groups.map(keyOf))]
      .map((key) => ({ key, label: labelOf(key), ...sum(groups.filter((group) => keyOf(group) === key)) }))
      .sort((a, b) => b.cost - a.cost || b.count - a.count)
  // With 5 failed of 200, the rate is 2.5 percent; without any generations it is 0 instead of a
  // division by zero.
  return {
    generating_count: withStatus('generating'),
    total_count: all.count,
    total_cost: all.cost,
    today_count: today?.count ?? 0,
    week_count: week?.count ?? 0,
    month_count: month?.count ?? 0,
    today_cost: today?.cost ?? 0,
    week_cost: week?.cost ?? 0,
    month_cost: month?.cost ?? 0,
    failed_count: failed,
    failed_rate_pct: all.count > 0 ? (failed / all.count) * 100 : 0,
    by_provider: by(({ model }) => providerOf(model), pricingProviderLabel),
    by_operation: by(({ operation }) => operation, generationTypeLabel),
    by_model: by(({ model }) => model, String).slice(0, shownModels),
    by_status: by(({ status }) => status, generationStatusLabel),
  }
}

/**
 * The start belongs to the range and the end does not, so a generation made exactly at midnight
 * counts for one day alone. The default end, a tilde, sorts after every digit and so lies behind
 * all ISO dates.
 */
function generationsBetween(database: Database, start: string, end = '~') {
  return database
    .sql(
      'SELECT count(*) AS count, total(cost) AS cost FROM generations WHERE created_at >= ? AND created_at < ?',
    )
    .get(start, end) as { count: number; cost: number }
}

function dailyTrend(database: Database): AdminDailyTrendRow[] {
  // Read once, so that all days are counted back from the same date even if midnight passes
  // meanwhile.
  const now = new Date()
  // Counts in calendar days rather than in steps of 24 hours, which would miss midnight after the
  // clocks change.
  const dayAgo = (days: number) => new Date(now.getFullYear(), now.getMonth(), now.getDate() - days)
  return Array.from({ length: trendDays }, (_none, index) => {
    // Index 0 is 13 days ago and index 13 is today.
    const day = dayAgo(trendDays - 1 - index)
    // A day ends where the next begins; for today that is dayAgo(-1), the coming midnight.
    const [start, end] = [day.toISOString(), dayAgo(trendDays - 2 - index).toISOString()]
    // Put together from local parts, because the UTC text of a local midnight can name the
    // neighbouring date.
    return {
      date: [day.getFullYear(), day.getMonth() + 1, day.getDate()]
        .map((part) => String(part).padStart(2, '0'))
        .join('-'),
      credit_revenue: creditSales(database, start, end).revenue,
      generation_cost: generationsBetween(database, start, end).cost,
    }
  })
}

/** Without what was given back. */
function creditSales(database: Database, start = '', end = '~') {
  // A purchase that was given back in full drops out of the count as well. One of 10 with 4 given
  // back still counts, with a revenue of 6.
  const row = database
    .sql(
      `SELECT count(*) AS count, total(amount - refunded) AS revenue FROM credit_purchases
       WHERE created_at >= ? AND created_at < ? AND refunded < amount`,
    )
    .get(start, end) as { count: number; revenue: number }
  return { count: row.count, revenue: row.revenue / dollar }
}

function subscriptionFigures(database: Database) {
  // A subscription with an end in the future still counts; one whose end has passed does not.
  const groups = database
    .sql(
      `SELECT plan_id, status, count(*) AS count FROM storage_subscriptions
       WHERE ends_at IS NULL OR ends_at > ? GROUP BY plan_id, status`,
    )
    .all(new Date().toISOString()) as { plan_id: string; status: string; count: number }[]
  const count = (chosen: typeof groups) => chosen.reduce((sum, group) => sum + group.count, 0)
  // Other states appear in the plan and status counts, but bring no monthly revenue.
  const paying = groups.filter(({ status }) => status === 'active')
  const accounts = database.sql('SELECT count(*) AS count FROM users').get()?.count as number
  // The free plan gets whoever is left: 100 accounts with 30 counted subscriptions make 70. This
  // relies on an account having at most one such subscription.
  return {
    storage_mrr: storagePlans.reduce(
      (sum, plan) =>
        sum + (plan.price_usd_cents / 100) * count(paying.filter(({ plan_id }) => plan_id === plan.id)),
      0,
    ),
    paid_active_users: count(paying),
    plan_counts: storagePlans.map(({ id, name }) => ({
      key: id,
      label: name,
      count: id === 'free' ? accounts - count(groups) : count(groups.filter(({ plan_id }) => plan_id === id)),
    })),
    status_counts: [...new Set(groups.map(({ status }) => status))].map((key) => ({
      key,
      label: generationStatusLabel(key),
      count: count(groups.filter(({ status }) => status === key)),
    })),
  }
}

function userFigures(database: Database, { today, week, month }: Periods): AdminStats['users'] {
  // The three placeholders are filled by position, so today, week and month must keep this order.
  return database
    .sql(
      `SELECT count(*) AS total_users,
         count(*) FILTER (WHERE created_at >= ?) AS new_users_today,
         count(*) FILTER (WHERE created_at >= ?) AS new_users_week,
         count(*) FILTER (WHERE created_at >= ?) AS new_users_month
       FROM users`,
    )
    .get(today, week, month) as unknown as AdminStats['users']
}
