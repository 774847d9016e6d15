/*
 * Renders the media search of a universe below a heading and a short explanation. The recent media
 * are requested here and handed to the search together with a name that serves as an example.
 * Which view is open is not kept here: isRecent comes in from the caller, and changes go back
 * through onRecentChange.
 */
import { Search } from 'lucide-react'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { mediaTileGrid } from './media-tile-caption'
import type { RecentMediaScope } from './recent-media'
import type { PreviewMedia } from './recent-media-grid'
import { UniverseMediaSearch } from './universe-media-search'
import { useUniverseRecentMedia } from './use-universe-recent-media'

interface UniverseMediaSearchTabProps extends RecentMediaScope {
  isLoading: boolean
  /** Whether the newest pictures show while nothing is searched for. The address keeps it. */
  isRecent?: boolean
  onRecentChange: (isRecent: boolean) => void
  onPreviewMedia?: PreviewMedia
}

/** All media of a universe in one place. */
export function UniverseMediaSearchTab({
  isLoading,
  isRecent = true,
  onRecentChange,
  onPreviewMedia,
  ...scope
}: UniverseMediaSearchTabProps) {
  const copy = useStudioCopy()
  // Called before the loading check below, because a hook has to run on each render. The second
  // argument is 48.
  const recentEntries = useUniverseRecentMedia(scope, 48)
  return (
    <section className="flex flex-col gap-4">
      <header>
        <h2 className="flex items-center gap-2 text-ui-18">
          <Search aria-hidden className="size-4 text-ink-2" />
          {copy('Search media')}
        </h2>
        <p className="mt-1 text-ui-13 text-ink-2">
          {copy(
            'Find catalogued assets across this universe by entity name, tag, or vibe — or browse recent media.',
          )}
        </p>
      </header>
      {isLoading && !scope.universe ? (
        <LoadingSearch />
      ) : (
        <UniverseMediaSearch
          universeId={scope.universeId}
          recentEntries={recentEntries}
          exampleName={firstName(scope)}
          isRecent={isRecent}
          onRecentChange={onRecentChange}
          onPreviewMedia={onPreviewMedia}
        />
      )}
    </section>
  )
}

/**
 * A first character called " Old Tom " gives "Old": the name is trimmed, then cut at white space.
 * Without characters the chain ends in undefined, and a blank name gives an empty text; both fall
 * back to "Mara".
 */
const firstName = ({ characters }: RecentMediaScope) => characters[0]?.name.trim().split(/\s+/)[0] || 'Mara'

/**
 * Fixed placeholders for a field, five pills and twelve tiles, with the tiles in the shared
 * mediaTileGrid layout.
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
      <div className={mediaTileGrid}>
        {Array.from({ length: 12 }, (_, index) => (
          <Skeleton key={index} className="aspect-square rounded-surface" />
        ))}
      </div>
    </div>
  )
}
