/*
 * Draws the admin console from one stats query: a spinner during the first load, a notice with a
 * retry when there is nothing to show or the error is more than a lost answer, and otherwise a
 * header above four tabs. The stats feed the time in the header, the provider alerts and the
 * analytics tab; the panels of the other tabs get no props from here. Tabs keeps the chosen tab
 * itself, so whatever takes the console off the screen also resets that choice and the local state
 * of the open panel.
 */
import { ChartColumn, MessageSquare, Percent, Shield, TriangleAlert } from 'lucide-react'
import { AdminAnalytics } from '@/frontend/components/account/admin/admin-analytics'
import { AdminOperationsPanel } from '@/frontend/components/account/admin/admin-operations-panel'
import { FeedbackTriagePanel } from '@/frontend/components/account/admin/feedback-triage-panel'
import { PricingCatalogPanel } from '@/frontend/components/account/admin/pricing-catalog-panel'
import { ProviderAlerts } from '@/frontend/components/account/admin/provider-alerts'
import {
  HeldJobCount,
  StagingRecoveryPanel,
} from '@/frontend/components/account/admin/staging-recovery-panel'
import { StudioPageHeader } from '@/frontend/components/ui/page-header'
import { PanelEmptyState } from '@/frontend/components/ui/panel-state'
import { Spinner } from '@/frontend/components/ui/spinner'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@/frontend/components/ui/tabs'
import { UnreadNotice } from '@/frontend/components/ui/unread-notice'
import { formatAdminDateTime } from '@/frontend/lib/account/admin/admin-formats'
import { useAdminStats } from '@/frontend/lib/account/admin/admin-stats'
import { isLostAnswer } from '@/frontend/lib/api/request-error'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'

/** Money, work and people of the whole platform. The service decides who may see it. */
export function AdminConsolePage() {
  const copy = useStudioCopy()
  const query = useAdminStats()
  // `stats` and `error` can both be set, since the query keeps its last good data when a refetch
  // fails. `isLoading` covers only a fetch with no data yet, while `isFetching` is also true for
  // refreshes in the background.
  const { data: stats, error, isLoading, isFetching, refetch } = query

  // A refresh with stats in hand doesn't come through here, or it would unmount the open panel
  // each time. A retry after a failed first load does.
  if (isLoading) {
    return (
      <div className="grid min-h-[50vh] place-items-center">
        <Spinner size="xl" variant="gray" />
      </div>
    )
  }
  // Whoever is writing here keeps their words while the service merely doesn't answer.
  if (!stats || (error && !isLostAnswer(error))) {
    // No stats and any error ends here. Stats with an error that isLostAnswer rejects, such as a
    // 403, end here too, although the old figures are still cached. Stats with a 500 pass on to
    // the console below.
    return (
      <PanelEmptyState
        icon={TriangleAlert}
        title={copy('Admin access unavailable')}
        description={copy(humanizeError(error, text('Unable to load admin analytics.')))}
        primaryAction={{ label: copy('Try again'), onClick: () => void refetch() }}
      />
    )
  }
  // Stats are present from here on, and an error, if there is one, is a lost answer. That is why
  // it only adds the line about old figures above the tabs and leaves the tabs mounted.
  return (
    <div data-ws-root="" className="flex flex-col gap-6">
      <StudioPageHeader
        icon={Shield}
        title={copy('Admin console')}
        subtitle={copy('Monitor platform health and run audited operator workflows from one place.')}
        wrapActionsOnMobile
        actions={
          <p className="text-ui-12 text-ink-2 tabular-nums">
            {copy('Updated')} {formatAdminDateTime(stats.generated_at)}
            {isFetching && copy(' / refreshing')}
          </p>
        }
      />
      {error && <UnreadNotice query={query}>{copy('This may be out of date.')}</UnreadNotice>}
      <ProviderAlerts services={stats.provider_health} />
      <Tabs defaultValue="analytics" className="flex flex-col gap-6">
        <TabsList data-onboarding-target={onboardingTargets.pagePrimary} className="self-start">
          <TabsTrigger value="analytics">
            <ChartColumn aria-hidden />
            {copy('Analytics')}
          </TabsTrigger>
          <TabsTrigger value="operations">
            <Shield aria-hidden />
            {copy('Operations')}
            <HeldJobCount />
          </TabsTrigger>
          <TabsTrigger value="feedback">
            <MessageSquare aria-hidden />
            {copy('Feedback')}
          </TabsTrigger>
          <TabsTrigger value="pricing">
            <Percent aria-hidden />
            {copy('Pricing')}
          </TabsTrigger>
        </TabsList>
        <TabsContent value="analytics">
          <AdminAnalytics stats={stats} />
        </TabsContent>
        <TabsContent value="operations" className="flex flex-col gap-6">
          <StagingRecoveryPanel />
          <AdminOperationsPanel />
        </TabsContent>
        <TabsContent value="feedback">
          <FeedbackTriagePanel />
        </TabsContent>
        <TabsContent value="pricing">
          <PricingCatalogPanel />
        </TabsContent>
      </Tabs>
    </div>
  )
}
