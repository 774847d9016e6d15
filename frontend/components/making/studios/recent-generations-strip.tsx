/*
 * Shows the latest finished generations that belong to what is being worked on, as a row of
 * thumbnails in a panel that folds. The records come from one query, are narrowed to those made
 * here, and each becomes a thumb whose click hands all its result URLs to the parent. The query is
 * asked again when a generation ends and when the panel is opened, so the row catches up without a
 * reload.
 */
import { useEffect } from 'react'
import { MediaThumb, VideoThumb } from '@/frontend/components/media/tiles/media-thumb'
import { EmptyStatePanel } from '@/frontend/components/ui/empty-state'
import { ReadList } from '@/frontend/components/ui/read-list'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { useLanguage, useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { AiGeneration } from '@/frontend/lib/making/generations/ai-generation'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { generationResults } from '@/frontend/lib/making/generations/generation-outcome'
import { publicModelName } from '@/frontend/lib/making/generations/model-names'
import { formatRelativeAge } from '@/frontend/lib/making/generations/relative-age'
import { useAiGenerations } from '@/frontend/lib/making/generations/use-ai-generations'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { Link } from '@/frontend/lib/navigation/navigation'
import { useIsMadeHere } from './use-earlier-request'

type Kind = 'image' | 'video'

interface RecentGenerationsStripProps {
  kind?: Kind
  /** Receives all results of one earlier generation. */
  onOpenHistory: (urls: string[]) => void
}

/**
 * Applied after the filter: if 30 of 100 loaded records were made here, 20 are shown and the
 * panel's count says 20 as well.
 */
const mostShown = 20

/** What was made here, also before this dialog opened. */
export function RecentGenerationsStrip({ kind = 'image', onOpenHistory }: RecentGenerationsStripProps) {
  const copy = useStudioCopy()
  const { isGenerating } = useGenerationContext()
  const isMadeHere = useIsMadeHere()
  // The kind becomes part of the filter, so 'video' asks for 'video_generation'. Records that
  // failed or are still running are left out by the status.
  const history = useAiGenerations({
    typeFilter: `${kind}_generation`,
    statusFilter: 'completed',
    hasResults: true,
    // The history can't be asked for one record's share, so that is picked from as much as one answer holds.
    pageSize: 100,
  })
  const { refetch } = history
  // Runs on mount too, unless something is being made at that moment. With cancelRefetch false, a
  // request already under way is joined instead of being cancelled and sent anew, so mounting
  // doesn't ask twice.
  useEffect(() => {
    // What was being made here stands there now.
    if (!isGenerating) void refetch({ cancelRefetch: false })
  }, [isGenerating, refetch])
  // Before the first answer there is no data, and the empty list stands in for it. Entries without
  // results must go here, because each thumb draws its first URL.
  const entries = (history.data?.generations ?? [])
    .filter((entry) => isMadeHere(entry) && generationResults(entry).length > 0)
    .slice(0, mostShown)

  return (
    <EmptyStatePanel
      summary={copy('Earlier')}
      meta={entries.length || undefined}
      // A low window leaves its room to the picture.
      defaultOpen={kind === 'image' && window.innerHeight >= 900}
      // What was asked for before the page was loaded again may have ended since.
      onOpenChange={(isOpen) => void (isOpen && refetch({ cancelRefetch: false }))}
      className="-mx-2 shrink-0"
    >
      <div className="flex items-center gap-2 overflow-x-auto px-2 pt-1 pb-2">
        <ReadList
          room="lines"
          query={history}
          isEmpty={entries.length === 0}
          waiting={<LoadingThumbs />}
          failed={copy('Results could not be loaded.')}
          empty={copy('No recent results here.')}
          className="px-0"
        >
          {entries.map((entry) => (
            <RecentGenerationThumb
              key={entry.id}
              entry={entry}
              kind={kind}
              onClick={() => onOpenHistory(generationResults(entry))}
            />
          ))}
        </ReadList>
        <Link
          href="/studio/ai-generations"
          className={studioButtonVariants({ variant: 'ghost', size: 'sm', className: 'shrink-0' })}
        >
          {copy(entries.length > 0 ? 'See all' : 'See all generations')}
        </Link>
      </div>
    </EmptyStatePanel>
  )
}

/**
 * The placeholders never change their order, so the index will do as a key.
 */
const LoadingThumbs = () =>
  Array.from({ length: 5 }, (_, index) => (
    <Skeleton key={index} className="size-16 shrink-0 rounded-control" />
  ))

function RecentGenerationThumb({
  entry,
  kind,
  onClick,
}: {
  entry: AiGeneration
  kind: Kind
  onClick: () => void
}) {
  const copy = useStudioCopy()
  const { language } = useLanguage()
  const Thumb = kind === 'video' ? VideoThumb : MediaThumb
  // Holds at least one URL, since the strip has dropped entries without results; the first one
  // stands for the whole generation.
  const urls = generationResults(entry)
  // A single result leaves `false` in the third place, which filter(Boolean) removes, so no
  // separator dangles at the end. Three pictures end the label with '3 images'. The same text
  // serves as tooltip and as alt text.
  const label = [
    publicModelName(entry.model) || copy('Untitled generation'),
    formatRelativeAge(entry.created_at, language, copy('Just now')),
    urls.length > 1 && copy(kind === 'video' ? '{0} videos' : '{0} images', urls.length),
  ]
    .filter(Boolean)
    .join(' · ')
  return (
    <span title={label} className="shrink-0">
      <Thumb src={normalizeMediaUrl(urls[0])} alt={label} size="md" onClick={onClick} />
    </span>
  )
}
