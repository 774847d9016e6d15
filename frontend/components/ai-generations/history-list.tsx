/*
 * Shows generations and purchases as one list, with its total, its states and its pages. Whether a
 * page is loaded decides first: without one, the spinner or the error stands there; with one, the
 * empty state or the rows, followed by the page control. An error that comes while a page is
 * loaded isn't shown, so the rows stay in view.
 */
import { useRef } from 'react'
import { StudioEmptyState } from '@/frontend/components/ui/empty-state'
import { StudioErrorState } from '@/frontend/components/ui/error-state'
import { Spinner } from '@/frontend/components/ui/spinner'
import { errorText } from '@/frontend/lib/errors/humanize'
import type { GenerationPage } from '@/frontend/lib/generations/ai-generation'
import type { GenerationHistoryRow } from '@/frontend/lib/generations/history-rows'
import { onboardingTargets } from '@/frontend/lib/guides/onboarding-targets'
import { useLanguage, useStudioCopy } from '@/frontend/lib/language/language-provider'
import { GenerationRow } from './generation-row'
import { HistoryPages, type HistoryPagesProps } from './history-pages'
import type { PictureSet } from './picture-set-viewer'
import { PurchaseRow } from './purchase-row'

interface HistoryListProps extends Pick<HistoryPagesProps, 'page' | 'onChange'> {
  /**
   * Ids must be unique across both kinds of row, as they are the keys of one list. Rows passed
   * before loaded is set aren't shown.
   */
  rows: GenerationHistoryRow[]
  /** Nothing until the page has loaded. */
  loaded: GenerationPage | undefined
  error: unknown
  onRetry: () => void
  onOpenPictures: (set: PictureSet) => void
}

export function HistoryList({
  rows,
  loaded,
  error,
  onRetry,
  onOpenPictures,
  page,
  onChange,
}: HistoryListProps) {
  const copy = useStudioCopy()
  const { language } = useLanguage()
  const section = useRef<HTMLElement>(null)
  // The page control sits below the rows, so without the scroll the reader would turn the page and
  // remain at its end.
  const turnTo = (next: number) => {
    onChange(next)
    section.current?.scrollIntoView()
  }
  // The number beside the heading is loaded.totalCount, not the length of rows: a total of 1234
  // reads 1,234 in English, however few rows this page has.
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
      {!loaded && !error && (
        <div className="grid min-h-80 place-items-center">
          <Spinner size="lg" variant="gray" />
        </div>
      )}
      {!loaded && Boolean(error) && (
        <StudioErrorState
          message={errorText(error) || copy('Failed to load generations.')}
          onRetry={onRetry}
        />
      )}
      {loaded && rows.length === 0 && (
        <StudioEmptyState label={copy('No entries found for the selected filters.')} />
      )}
      {loaded && rows.length > 0 && (
        <ul className="divide-y divide-hairline overflow-hidden rounded-surface border border-hairline bg-surface-1">
          {rows.map((row) =>
            row.kind === 'generation' ? (
              <GenerationRow key={row.id} generation={row.generation} onOpenPictures={onOpenPictures} />
            ) : (
              <PurchaseRow key={row.id} purchase={row.purchase} />
            ),
          )}
        </ul>
      )}
      {loaded && <HistoryPages page={page} {...loaded} onChange={turnTo} />}
    </section>
  )
}
