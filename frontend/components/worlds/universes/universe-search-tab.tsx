/*
 * Joins the search over a universe's media with a view of its recent media. UniverseMediaSearch
 * owns the typed text and the filter, and calls renderRecent back when there is nothing to search
 * for. The recent entries come from the lists of the overview, so that view has to deal with lists
 * that are loading or unread. Until the universe is there, a skeleton takes the place of the
 * search, while the heading stays.
 */
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { TabHead } from '@/frontend/components/ui/tab-toolbar'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { mediaTileGrid } from './media-tile-caption'
import { type MediaTypeFilter, recentEntryMatchesFilter } from './media-type-filter'
import { type PreviewMedia, RecentMediaGrid } from './recent-media-grid'
import { universeLists, type UniverseOverview } from './universe-contents'
import { UniverseMediaSearch } from './universe-media-search'
import { UnreadLists } from './unread-lists'
import { useUniverseRecentMedia } from './use-universe-recent-media'

interface UniverseMediaSearchTabProps {
  universeId: string
  overview: UniverseOverview
  /** Whether the newest pictures show while nothing is searched for. The address keeps it. */
  isRecent: boolean
  onRecentChange: (isRecent: boolean) => void
  onPreviewMedia: PreviewMedia
}

/** All media of a universe in one place. */
export function UniverseMediaSearchTab({
  universeId,
  overview,
  isRecent,
  onRecentChange,
  onPreviewMedia,
}: UniverseMediaSearchTabProps) {
  const copy = useStudioCopy()
  const { universe, characters, isLoading, error } = overview
  // Collected before a filter is applied. Choosing a type only narrows these entries and does not
  // collect others to make up the number.
  const recentEntries = useUniverseRecentMedia({ universeId, ...overview }, 48)

  const renderRecent = (filter: MediaTypeFilter) => {
    // Every list that arrives brings others among the newest.
    if (universeLists.some((list) => isLoading[list])) return <LoadingTiles />
    const entries = recentEntries.filter((entry) => recentEntryMatchesFilter(entry, filter))
    // An empty result is certain only when no list failed. With no entries and a failed list, just
    // the notice shows; with three entries and a failed list, notice and grid both do; with no
    // entries and no failure, the grid is left to say that it is empty.
    const isUnread = universeLists.some((list) => error[list])
    return (
      <>
        <UnreadLists overview={overview} />
        {(entries.length > 0 || !isUnread) && (
          <RecentMediaGrid entries={entries} onPreviewMedia={onPreviewMedia} />
        )}
      </>
    )
  }
  return (
    <section className="flex flex-col gap-4">
      <header>
        <TabHead className="mb-0">
          <h2 className="text-ui-18">{copy('Search media')}</h2>
        </TabHead>
        <p className="text-ui-13 text-ink-2">
          {copy(
            'Find catalogued assets across this universe by entity name, tag, or vibe — or browse recent media.',
          )}
        </p>
      </header>
      {universe ? (
        <UniverseMediaSearch
          universeId={universeId}
          exampleName={firstName(characters)}
          isRecent={isRecent}
          onRecentChange={onRecentChange}
          renderRecent={renderRecent}
        />
      ) : (
        <LoadingSearch />
      )}
    </section>
  )
}

/**
 * Takes the first word of the first character's name for the example in the search field: " Tove
 * Lind " gives "Tove". With no characters the chain ends in undefined, and a blank name ends in an
 * empty string, so both fall back to "Mara".
 */
const firstName = ([character]: UniverseOverview['characters']) =>
  character?.name.trim().split(/\s+/)[0] || 'Mara'

/**
 * Mirrors the field, the row of filters and the tiles. The widths repeat, so the index serves as
 * key.
 */
function LoadingSearch() {
  return (
    <div aria-busy className="flex flex-col gap-4">
      <Skeleton className="h-10" />
      <div className="flex gap-2">
        {[80, 48, 64, 64, 64].map((width, index) => (
          <Skeleton key={index} style={{ width }} className="h-7 rounded-full" />
        ))}
      </div>
      <LoadingTiles />
    </div>
  )
}

/**
 * Used both before the universe is there and later, while its lists load, so the grid looks the
 * same through both stages.
 */
function LoadingTiles() {
  return (
    <div aria-busy className={mediaTileGrid}>
      {Array.from({ length: 12 }, (_, index) => (
        <Skeleton key={index} className="aspect-square rounded-surface" />
      ))}
    </div>
  )
}
