/*
 * Brings together the history of generations, its totals, the credit balance and the dialog for
 * buying credits. One filters object steers the history, the archive and the PDF, while the totals
 * follow only its type. The filter selects and the type chips both change it through `narrow`,
 * which sends the new values back through the hooks. The history list fills the picture viewer
 * through shared state, and a generation still under way makes the page read history, totals and
 * balance again.
 */
import { ChartColumn, CreditCard } from 'lucide-react'
import { useState } from 'react'
import { AssetArchiveMenu } from '@/frontend/components/library/ai-generations/asset-archive-menu'
import { AssetArchivePanel } from '@/frontend/components/library/ai-generations/asset-archive-panel'
import { BuyCreditsDialog } from '@/frontend/components/library/ai-generations/buy-credits-dialog'
import { DownloadPdfButton } from '@/frontend/components/library/ai-generations/download-pdf-button'
import { HistoryFilterSelects } from '@/frontend/components/library/ai-generations/history-filters'
import { HistoryList } from '@/frontend/components/library/ai-generations/history-list'
import { HistoryStats } from '@/frontend/components/library/ai-generations/history-stats'
import {
  type PictureSet,
  PictureSetViewer,
} from '@/frontend/components/library/ai-generations/picture-set-viewer'
import { TypeChips } from '@/frontend/components/library/ai-generations/type-chips'
import { useAssetArchive } from '@/frontend/components/library/ai-generations/use-asset-archive'
import { useCheckoutReturn } from '@/frontend/components/library/ai-generations/use-checkout-return'
import { useHistory } from '@/frontend/components/library/ai-generations/use-history'
import { useRefreshWhileGenerating } from '@/frontend/components/library/ai-generations/use-refresh-while-generating'
import { StudioErrorState } from '@/frontend/components/ui/error-state'
import { StudioPageHeader } from '@/frontend/components/ui/page-header'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useCreditBalance } from '@/frontend/lib/account/credit-balance'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { HistoryFilters } from '@/frontend/lib/library/generation-history/history-rows'
import { useAiGenerationStats } from '@/frontend/lib/making/generations/use-ai-generations'
import { formatDollars } from '@/frontend/lib/making/pricing/format-price'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'

/** What was generated, what it cost, and the credits that paid for it. */
export function AiGenerationsPage() {
  const copy = useStudioCopy()
  const { data: session } = useDesktopSession()
  // Kept as one object because the history, the archive and the PDF button take it whole, so they
  // work from the same choice.
  const [filters, setFilters] = useState<HistoryFilters>({
    timeFilter: 'all',
    typeFilter: '',
    statusFilter: '',
  })
  const [shownPictures, setShownPictures] = useState<PictureSet>()
  // Opened from two places: the button in the header and the callback given to useCheckoutReturn.
  const [isBuying, setBuying] = useState(false)
  const history = useHistory(filters)
  // Only the type is passed on, so a change of time or status leaves these totals as they are.
  const stats = useAiGenerationStats(filters.typeFilter)
  const balance = useCreditBalance()
  const archive = useAssetArchive(filters)
  useCheckoutReturn(() => setBuying(true))
  // The count is taken as 0 until the totals arrive. All three reads are repeated together, since
  // a generation that ends can change its row, the totals and the credits, and a partial refresh
  // would let them disagree.
  useRefreshWhileGenerating(stats.data?.generatingCount ?? 0, () => {
    void history.refetch()
    void stats.refetch()
    void balance.refetch()
  })

  // Overwrites just the fields named: with `timeFilter` at 'all', narrow({ typeFilter }) keeps
  // 'all' and sets the type. It starts from the filters of this render, so two calls in one event
  // would lose the first change; put both fields into one call.
  const narrow = (change: Partial<HistoryFilters>) => setFilters({ ...filters, ...change })

  // Must stay below the hooks, which have to run in the same order with and without a session.
  if (!session) return <StudioErrorState message={copy('Please sign in to view your AI generations.')} />
  // An empty list until the totals are there, so the selects and the chips can be drawn at once.
  const operations = stats.data?.byOperation ?? []
  // The balance is compared with undefined, so a balance of 0 is still shown. The PDF button is
  // off only when there are neither rows nor purchases; purchases alone are enough for a document.
  return (
    <div data-ws-root="" className="flex flex-col gap-6">
      <StudioPageHeader
        title={copy('AI Generations')}
        subtitle={copy('Track your AI generation history, costs, and manage ongoing operations.')}
        icon={ChartColumn}
        wrapActionsOnMobile
        actions={
          <>
            {balance.data !== undefined && (
              <span className="mr-2 text-ui-13 text-ink-2 tabular-nums">
                {copy('Credits')}{' '}
                <strong className="font-medium text-ink">{formatDollars(balance.data, copy)}</strong>
              </span>
            )}
            <StudioButton variant="primary" onClick={() => setBuying(true)}>
              <CreditCard aria-hidden />
              {copy('Purchase Credits')}
            </StudioButton>
          </>
        }
      />
      {stats.data && <HistoryStats stats={stats.data} />}
      <div data-onboarding-target={onboardingTargets.aiFilters} className="flex flex-wrap items-center gap-2">
        <HistoryFilterSelects
          filters={filters}
          usedTypes={operations.map(({ operation }) => operation)}
          onChange={narrow}
        />
        <div className="ml-auto flex flex-wrap gap-2">
          <AssetArchiveMenu isBusy={archive.isBusy} onStart={archive.start} />
          <DownloadPdfButton
            filters={filters}
            readPurchases={history.readPurchases}
            disabled={history.rows.length === 0 && !history.hasPurchases}
          />
        </div>
      </div>
      <TypeChips
        operations={operations}
        selected={filters.typeFilter}
        onSelect={(typeFilter) => narrow({ typeFilter })}
      />
      {archive.archive && <AssetArchivePanel archive={archive.archive} />}
      <HistoryList history={history} onOpenPictures={setShownPictures} />
      <PictureSetViewer set={shownPictures} onChange={setShownPictures} />
      <BuyCreditsDialog isOpen={isBuying} onClose={() => setBuying(false)} />
    </div>
  )
}
