/*
 * Assembles the tabs of a universe page and feeds them from two sources: the overview with its
 * record and lists, and the media actions with their galleries and previews. The open tab comes
 * from useUniverseTab, and changes go back through onNavigateTab. Shelves are wrapped in
 * ReadShelf, so each one deals with the loading and errors of its own list. The heavier tabs are
 * loaded lazily. The only state kept here is whether the graph fills the screen.
 */
import { type ReactNode, useState } from 'react'
import { EntityTabs } from '@/frontend/components/entity-chrome/entity-tabs'
import { useOpenTabUrl } from '@/frontend/components/entity-pages/use-entity-tab'
import { lazyScreen } from '@/frontend/components/route-switch/lazy-screen'
import { withBackTo } from '@/frontend/lib/navigation/back-links'
import { filterProjectsByShelf } from '@/frontend/lib/projects/shelves'
import { LibraryShelf } from './library-shelf'
import { ProjectShelf } from './project-shelf'
import { ReadShelf } from './read-shelf'
import type { UniverseList, UniverseOverview } from './universe-contents'
import { UniverseOverviewTab } from './universe-overview-tab'
import type { UniverseMediaActions } from './use-universe-media-actions'
import { useUniverseTab } from './use-universe-tab'

// A person sees the overview first, which needs none of these.
const LorePage = lazyScreen(() => import('@/frontend/components/lore/lore-page'), 'LorePage', '')
const UniverseGraphTab = lazyScreen(
  () => import('@/frontend/components/relationship-graph/universe-graph-tab'),
  'UniverseGraphTab',
  '',
)
const UniverseMediaSearchTab = lazyScreen(() => import('./universe-search-tab'), 'UniverseMediaSearchTab', '')
const UniverseGallery = lazyScreen(() => import('./universe-gallery'), 'UniverseGallery', '')

interface UniverseTabsProps {
  universeId: string
  overview: UniverseOverview
  media: UniverseMediaActions
  /**
   * Receives the finished tab bar, so the caller decides where in its header the bar stands.
   */
  renderHeader: (tabBar: ReactNode) => ReactNode
}

/** All that a universe holds, tab by tab. */
export function UniverseTabs({ universeId, overview, media, renderHeader }: UniverseTabsProps) {
  const { activeTab, isRecent, onNavigateTab } = useUniverseTab()
  // Held here rather than in the graph tab, so that a change of tab can reset it.
  const [isGraphFullscreen, setGraphFullscreen] = useState(false)
  // Carries the address of the open tab as the way back from the editor. The lore tab appends
  // "#description" to it, so it must not have a fragment of its own.
  const editHref = withBackTo(`/studio/universes/${universeId}/edit`, useOpenTabUrl())
  const { universe, characters, places, items, projects } = overview
  // Movies and books are two views of the one projects list. They therefore share its loading and
  // error flags, yet each can be empty by itself.
  const movies = filterProjectsByShelf(projects, 'movie')
  const books = filterProjectsByShelf(projects, 'book')
  // Covers the universe record alone; the lists have flags of their own.
  const isLoading = overview.isLoading.universe
  /** Unknown until all of them were read. */
  const sizeOf = (...lists: UniverseList[]) =>
    lists.some((list) => overview.isLoading[list] || overview.error[list])
      ? undefined
      : lists.reduce((total, list) => total + overview[list].length, 0)
  // What the three gallery tabs have in common; only the media type is added to each.
  const gallery = { universe, isLoading, media }
  const { mediaCounts } = media.galleries
  // With 12 characters and 5 places read but the items still loading, the graph count is undefined
  // rather than 17. For movies and books, sizeOf('projects') acts as a gate: 3 movies and 2 books
  // give 5, so the movies tab gets 3, while an unread list leaves undefined instead of a
  // misleading 0. The media counts are spread last and would replace an earlier count under the
  // same key.
  return (
    <EntityTabs
      entityType="universe"
      value={activeTab}
      onValueChange={(tab) => {
        // Without this, coming back to the graph would open it in fullscreen again.
        setGraphFullscreen(false)
        onNavigateTab(tab)
      }}
      renderHeader={renderHeader}
      counts={{
        graph: sizeOf('characters', 'places', 'items'),
        characters: sizeOf('characters'),
        places: sizeOf('places'),
        items: sizeOf('items'),
        movies: sizeOf('projects') && movies.length,
        books: sizeOf('projects') && books.length,
        ...mediaCounts,
      }}
    >
      {{
        overview: (
          <UniverseOverviewTab
            universeId={universeId}
            overview={overview}
            editHref={editHref}
            onPreviewCover={media.pictures.showProfile}
            onPreviewMedia={media.pictures.showPictures}
            onNavigateTab={onNavigateTab}
          />
        ),
        description: (
          <LorePage
            name={universe?.name ?? ''}
            markdown={universe?.description}
            createdAt={universe?.created_at}
            updatedAt={universe?.updated_at}
            isLoading={isLoading}
            editHref={`${editHref}#description`}
          />
        ),
        graph: (
          <UniverseGraphTab
            universeId={universeId}
            fullscreenOpen={isGraphFullscreen}
            onFullscreenOpenChange={setGraphFullscreen}
          />
        ),
        characters: (
          <ReadShelf overview={overview} list="characters" kind="character" isEmpty={characters.length === 0}>
            <LibraryShelf kind="character" universeId={universeId} entities={characters} />
          </ReadShelf>
        ),
        places: (
          <ReadShelf overview={overview} list="places" kind="place" isEmpty={places.length === 0}>
            <LibraryShelf kind="place" universeId={universeId} entities={places} />
          </ReadShelf>
        ),
        items: (
          <ReadShelf overview={overview} list="items" kind="item" isEmpty={items.length === 0}>
            <LibraryShelf kind="item" universeId={universeId} entities={items} />
          </ReadShelf>
        ),
        movies: (
          <ReadShelf overview={overview} list="projects" kind="project" isEmpty={movies.length === 0}>
            <ProjectShelf shelf="movie" universeId={universeId} projects={movies} />
          </ReadShelf>
        ),
        books: (
          <ReadShelf overview={overview} list="projects" kind="project" isEmpty={books.length === 0}>
            <ProjectShelf shelf="book" universeId={universeId} projects={books} />
          </ReadShelf>
        ),
        search: (
          <UniverseMediaSearchTab
            universeId={universeId}
            overview={overview}
            isRecent={isRecent}
            onRecentChange={(recent) => onNavigateTab('search', { recent })}
            onPreviewMedia={media.pictures.showPictures}
          />
        ),
        images: <UniverseGallery {...gallery} mediaType="image" />,
        videos: <UniverseGallery {...gallery} mediaType="video" />,
        audios: <UniverseGallery {...gallery} mediaType="audio" />,
      }}
    </EntityTabs>
  )
}
