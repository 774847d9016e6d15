/*
 * Shows one page of the history, in which generations and credit purchases may be mixed, with the
 * total count above and the page buttons below. The data and the current page come from the
 * history object, which the caller gets from useHistory. ReadList receives the query along with
 * what to show on failure, on gaps and when there is nothing, and the kind of a row decides which
 * component draws it.
 */
import { ChartColumn } from 'lucide-react'
import { useRef } from 'react'
import { cardClass } from '@/frontend/components/ui/card'
import { StudioEmptyState } from '@/frontend/components/ui/empty-state'
import { ReadList } from '@/frontend/components/ui/read-list'
import { errorText } from '@/frontend/lib/errors/humanize'
import { useLanguage, useStudioCopy } from '@/frontend/lib/language/language-provider'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { cn } from '@/frontend/lib/styling/cn'
import { GenerationRow } from './generation-row'
import { HistoryPages } from './history-pages'
import type { PictureSet } from './picture-set-viewer'
import { PurchaseRow } from './purchase-row'
import type { useHistory } from './use-history'

interface HistoryListProps {
  history: ReturnType<typeof useHistory>
  onOpenPictures: (set: PictureSet) => void
}

export function HistoryList({ history, onOpenPictures }: HistoryListProps) {
  const copy = useStudioCopy()
  const { language } = useLanguage()
  const section = useRef<HTMLElement>(null)
  const { rows, page, loaded, query, lacksPurchases } = history
  // Undefined rather than an empty string, because the ?? below moves on to the query's own error
  // only for null or undefined. When purchases are lacking, this sentence therefore comes before
  // that error.
  const missing = lacksPurchases ? copy('Your credit purchases couldn’t be loaded.') : undefined
  // The buttons stand below the list, so after a turn the start of the section is scrolled back
  // into view. The section's scroll margin leaves room above the heading.
  const turnTo = (next: number) => {
    history.turnTo(next)
    section.current?.scrollIntoView()
  }
  // The count and the page buttons wait for loaded. HistoryPages gets its totals by spreading that
  // object, so the field names must match its props.
  return (
    <section
      ref={section}
      data-onboarding-target={onboardingTargets.aiHistory}
      className="flex scroll-mt-20 flex-col gap-3"
    >
      <h2 className="flex items-baseline gap-2 text-ui-18">
        {copy('History')}
        {loaded && (
          <span className="text-ui-13 font-normal text-ink-2 tabular-nums">
            {loaded.totalCount.toLocaleString(language)}
          </span>
        )}
      </h2>
      <ReadList
        room="page"
        query={query}
        isEmpty={!loaded || rows.length === 0}
        failed={missing ?? (errorText(query.error) || copy('Failed to load generations.'))}
        incomplete={missing}
        empty={
          <StudioEmptyState
            icon={<ChartColumn />}
            label={copy('No entries found for the selected filters.')}
          />
        }
      >
        <ul className={cn(cardClass, 'divide-y divide-hairline overflow-hidden')}>
          {rows.map((row) =>
            row.kind === 'generation' ? (
              <GenerationRow key={row.id} generation={row.generation} onOpenPictures={onOpenPictures} />
            ) : (
              <PurchaseRow key={row.id} purchase={row.purchase} />
            ),
          )}
        </ul>
      </ReadList>
      {loaded && <HistoryPages page={page} {...loaded} onChange={turnTo} />}
    </section>
  )
}
