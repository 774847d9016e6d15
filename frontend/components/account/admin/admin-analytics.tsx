/*
 * Lays out the dashboard's figures: three titled sections for revenue, generation and users, then
 * a grid with the cost chart and the breakdowns. One stats object is handed down from the parent,
 * and the stat tables turn it into lists of cards. The panels for account limits and invitations
 * get none of it; they stand among the user figures but take no props.
 */
import type { ReactNode } from 'react'
import type { AdminStats } from '@/frontend/lib/account/admin/admin-stats'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { AccountLimitsPanel } from './account-limits-panel'
import { AdminBreakdownCard } from './admin-breakdown-card'
import { AdminStatCard } from './admin-stat-card'
import { generationStats, revenueStats, userStats } from './admin-stat-tables'
import { RevenueCostChart } from './revenue-cost-chart'
import { StudioInvitationsPanel } from './studio-invitations-panel'

export function AdminAnalytics({ stats }: { stats: AdminStats }) {
  const copy = useStudioCopy()
  // The breakdowns read these two groups directly, while the stat tables get the whole stats
  // object and take what they need.
  const { subscriptions, generations } = stats
  // The grid at the end comes out even: the chart takes two cells and the six breakdowns one each,
  // eight in all. That fills two rows of four on the widest layout and four rows of two on the
  // middle one. Adding or removing a card leaves a gap. Breakdowns marked "cost" measure their
  // bars by money, and the two about subscriptions by number of users.
  return (
    <div className="flex flex-col gap-8">
      <Section
        title={copy('Revenue')}
        description={copy('Money in, margin, and outstanding credit exposure.')}
      >
        <StatCards cards={revenueStats(stats, copy)} />
      </Section>
      <Section title={copy('Generation')} description={copy('Volume, live work, cost, and failure health.')}>
        <StatCards cards={generationStats(stats, copy)} />
      </Section>
      <Section
        title={copy('Users & Plans')}
        description={copy('User base growth and paid storage adoption.')}
      >
        <AccountLimitsPanel />
        <StudioInvitationsPanel />
        <StatCards cards={userStats(stats, copy)} />
      </Section>
      <div className="grid gap-4 md:grid-cols-2 xl:grid-cols-4">
        <RevenueCostChart rows={generations.daily_trend} className="md:col-span-2" />
        <AdminBreakdownCard
          title={copy('Storage Plans')}
          description={copy('Users by current storage tier.')}
          rows={subscriptions.plan_counts}
        />
        <AdminBreakdownCard
          title={copy('Subscription Status')}
          description={copy('Storage subscription lifecycle state.')}
          rows={subscriptions.status_counts}
        />
        <AdminBreakdownCard
          title={copy('AI Cost By Provider')}
          description={copy(
            'Inferred from stored model IDs (aligned with coordinator routing). Fal vs. Replicate vs. OpenAI vs. other.',
          )}
          rows={generations.by_provider}
          valueKind="cost"
        />
        <AdminBreakdownCard
          title={copy('AI Cost By Operation')}
          description={copy('Which generation types are driving spend.')}
          rows={generations.by_operation}
          valueKind="cost"
        />
        <AdminBreakdownCard
          title={copy('Top Cost Models')}
          description={copy('Highest-cost models across all recorded generations.')}
          rows={generations.by_model}
          valueKind="cost"
        />
        <AdminBreakdownCard
          title={copy('Generation Status')}
          description={copy('Generation rows grouped by current status.')}
          rows={generations.by_status}
          valueKind="cost"
        />
      </div>
    </div>
  )
}

/**
 * Puts a second-level heading and a line of explanation above whatever it is given. The children
 * share one column with an even gap, so several panels can follow each other without margins of
 * their own.
 */
function Section({
  title,
  description,
  children,
}: {
  title: string
  description: string
  children: ReactNode
}) {
  return (
    <section className="flex flex-col gap-4">
      <div>
        <h2 className="text-ui-18">{title}</h2>
        <p className="mt-1 text-ui-13 text-ink-2">{description}</p>
      </div>
      {children}
    </section>
  )
}

/**
 * Takes its type from the props of the card itself, so a change there is checked here too. Cards
 * are keyed by their title, so two in one list mustn't share one. The columns fit themselves to
 * the width, each at least 13rem wide.
 */
function StatCards({ cards }: { cards: Parameters<typeof AdminStatCard>[0][] }) {
  return (
    <div className="grid grid-cols-[repeat(auto-fit,minmax(13rem,1fr))] gap-4">
      {cards.map((card) => (
        <AdminStatCard key={card.title} {...card} />
      ))}
    </div>
  )
}
