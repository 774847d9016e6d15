/*
 * Lists the finished generations that were started from one prompt, a page at a time. After a
 * short wait the history is queried by the template's key, each run is spread into one result per
 * address, and each result becomes a tile that links to its run. The page number is the only thing
 * a person can change here, and it feeds straight back into the query.
 */
import { useEffect, useState } from 'react'
import { Image } from '@/frontend/components/media/tiles/image'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { formatDay } from '@/frontend/lib/language/dates'
import { useLanguage, useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { AiGeneration } from '@/frontend/lib/making/generations/ai-generation'
import { GenerationTypeIcon } from '@/frontend/lib/making/generations/generation-type-icon'
import { useAiGenerations } from '@/frontend/lib/making/generations/use-ai-generations'
import type { TemplateSelectionKey } from '@/frontend/lib/making/prompts/template-selection-key'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import { smallPicture } from '@/frontend/lib/media/smaller-pictures'
import { Link } from '@/frontend/lib/navigation/navigation'

/**
 * Counts runs, not tiles. A run with four addresses gives four tiles, so a page can show more than
 * 24.
 */
const pageSize = 24

/** What was made from a prompt. */
export function TemplateResults({
  templateKey,
  title,
}: {
  templateKey: TemplateSelectionKey
  /**
   * Used only in the alternative text of the pictures; the query goes by the key.
   */
  title: string
}) {
  const copy = useStudioCopy()
  // Starts at 1, and the buttons stop it at 1 and at `totalPages`.
  const [page, setPage] = useState(1)
  // Holds the query back until the wait is over. `ReadList` gets `isPending` as its loading state,
  // so that there is no claim of an empty history before anything was asked.
  const isChosen = useIsStill()
  const history = useAiGenerations({
    promptTemplateKey: templateKey,
    page,
    statusFilter: 'completed',
    hasResults: true,
    pageSize,
    enabled: isChosen,
  })
  // Until data arrives, these defaults hide the run count and the page buttons.
  const { generations = [], totalCount = 0, totalPages = 1 } = history.data ?? {}
  // Runs without an address drop out here but still count in `totalCount`, so the number above the
  // tiles speaks of runs.
  const results = generations.flatMap(resultsOf)
  return (
    <section aria-label={copy('Template results')} className="border-t border-hairline pt-6">
      <header className="flex items-baseline justify-between gap-4">
        <h3 className="text-ui-15">{copy('Results')}</h3>
        {totalCount > 0 && (
          <span className="text-ui-12 text-ink-2 tabular-nums">
            {copy(totalCount === 1 ? '{0} run' : '{0} runs', totalCount)}
          </span>
        )}
      </header>
      <p className="mt-1 text-ui-13 text-pretty text-ink-2">
        {copy('Started from this template, including runs where you refined its prompt.')}
      </p>
      <ReadList
        room="lines"
        // Nothing is asked for in the first moment.
        query={{ isLoading: history.isPending, error: history.error, refetch: history.refetch }}
        isEmpty={results.length === 0}
        waiting={copy('Loading results…')}
        failed={copy('Results could not be loaded.')}
        empty={copy(
          'No results linked to this template yet. New generations will appear here when you select it.',
        )}
        className="py-8"
      >
        <ul className="mt-4 grid grid-cols-2 gap-3 sm:grid-cols-3 lg:grid-cols-4">
          {results.map((result) => (
            <li key={result.id}>
              <ResultTile {...result} title={title} />
            </li>
          ))}
        </ul>
      </ReadList>
      {totalPages > 1 && (
        <nav aria-label={copy('Pages')} className="mt-4 flex items-center justify-center gap-3">
          <StudioButton size="sm" disabled={page <= 1} onClick={() => setPage(page - 1)}>
            {copy('Previous')}
          </StudioButton>
          <span className="text-ui-13 tabular-nums">{`${page} / ${totalPages}`}</span>
          <StudioButton size="sm" disabled={page >= totalPages} onClick={() => setPage(page + 1)}>
            {copy('Next')}
          </StudioButton>
        </nav>
      )}
    </section>
  )
}

/** Whoever walks through the list with the arrow keys asks only for the results of where they stop. */
function useIsStill() {
  // Turns true once and is never set back.
  const [isStill, setStill] = useState(false)
  // With no dependencies, the 200 milliseconds count from the mount.
  useEffect(() => {
    const waiting = setTimeout(() => setStill(true), 200)
    // Unmounting before the time is up cancels the timer, so a prompt that was only passed by
    // never enables its query.
    return () => clearTimeout(waiting)
  }, [])
  return isStill
}

/**
 * One address of a run. Several results can share the same `generation`.
 */
interface Result {
  id: string
  url: string
  generation: AiGeneration
}

/**
 * Prefers the list of addresses and falls back to the single one when the list is missing or
 * empty. Missing addresses are skipped.
 */
function resultsOf(generation: AiGeneration): Result[] {
  const { id, result_urls: urls, result_url: url } = generation
  // The index makes ids unique within a run: run "a" with two addresses gives "a:0" and "a:1". It
  // is the place before skipping, so if the first address is empty, the second is still "a:1".
  return (urls?.length ? urls : [url]).flatMap((address, index) =>
    address ? [{ id: `${id}:${index}`, url: toProxyMediaUrl(address), generation }] : [],
  )
}

/**
 * Operations that are not listed here are shown as audio, so a new visual kind needs an entry.
 */
const kinds = new Map([
  ['image_generation', text('Image')],
  ['video_generation', text('Video')],
  ['splat_generation', text('3D')],
  ['model3d_generation', text('3D')],
])

/**
 * The link leads to the run, so tiles from the same run open the same page. Pictures and videos
 * show themselves; the rest get an icon.
 */
function ResultTile({ url, generation, title }: Result & { title: string }) {
  const { copy, language } = useLanguage()
  const { id, operation, created_at } = generation
  // Undefined stands for audio, and both the icon and the caption below rely on that.
  const kind = kinds.get(operation)
  return (
    <Link href={`/studio/ai-generations/${id}`} className="group block rounded-surface">
      <span className="relative grid aspect-square place-items-center overflow-hidden rounded-surface bg-surface-2 text-ink-2">
        {operation === 'image_generation' && (
          <Image
            fill
            src={smallPicture(url) ?? url}
            alt={copy('Result from {0}', title)}
            className="object-cover transition-transform duration-300 group-hover:scale-103 motion-reduce:transition-none"
          />
        )}
        {operation === 'video_generation' && (
          <video
            muted
            playsInline
            preload="metadata"
            src={url}
            className="absolute inset-0 size-full object-cover"
          />
        )}
        {!['image_generation', 'video_generation'].includes(operation) && (
          <GenerationTypeIcon type={kind ? operation : 'audio_generation'} size="size-6" />
        )}
      </span>
      <span className="mt-1.5 block truncate text-ui-12 text-ink-2">
        {`${copy(kind ?? text('Audio'))} · ${formatDay(created_at, language)}`}
      </span>
    </Link>
  )
}
