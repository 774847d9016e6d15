/*
 * Builds the panels and the counts for the tabs of a universe out of one shared overview and one
 * set of media actions. useUniverseTab says which tab is open, and the tab bar, the overview and
 * the switch for recent media all move through its onNavigateTab. Panels for lists are wrapped in
 * ReadShelf, which is told the list and whether it is empty. EntityTabs receives the panels as an
 * object keyed by tab, so those keys and the keys of the counts have to agree.
 */
import { type ReactNode, useState } from 'react'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { EntityTabs } from '@/frontend/components/worlds/entity-chrome/entity-tabs'
import { useOpenTabUrl } from '@/frontend/components/worlds/entity-pages/use-entity-tab'
import { entityKindPlural } from '@/frontend/lib/cache/entity-keys'
import { withBackTo } from '@/frontend/lib/navigation/back-links'
import type { Project } from '@/frontend/lib/records/entity-records'
import { filterProjectsByShelf, type Shelf } from '@/frontend/lib/records/shelves'
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'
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
  () => import('@/frontend/components/worlds/relationship-graph/universe-graph-tab'),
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
   * Gets the finished tab bar and returns the header around it, which lets the parent own the
   * header without knowing the tabs.
   */
  renderHeader: (tabBar: ReactNode) => ReactNode
}

/** All that a universe holds, tab by tab. */
export function UniverseTabs({ universeId, overview, media, renderHeader }: UniverseTabsProps) {
  const { activeTab, isRecent, onNavigateTab } = useUniverseTab()
  // Kept here and not in the graph tab, so that a change of tab can reset it.
  const [isGraphFullscreen, setGraphFullscreen] = useState(false)
  // Carries the address of the open tab along, so the edit page has a way back to it. The lore
  // panel adds "#description" at the very end, since a fragment must follow the query.
  const editHref = withBackTo(`/studio/universes/${universeId}/edit`, useOpenTabUrl())
  const { universe, projects } = overview
  // Both shelves are cut from the one list of projects, and so share its loading and its failure.
  const movies = filterProjectsByShelf(projects, 'movie')
  const books = filterProjectsByShelf(projects, 'book')
  const isLoading = overview.isLoading.universe
  /** Unknown until all of them were read. */
  const sizeOf = (...lists: UniverseList[]) =>
    lists.some((list) => overview.isLoading[list] || overview.error[list])
      ? undefined
      : lists.reduce((total, list) => total + overview[list].length, 0)
  // The same props serve the three galleries, which differ only in mediaType.
  const gallery = { universe, isLoading, media }
  const { mediaCounts } = media.galleries
  // Turns a kind into the name of its list, and uses that name both to fetch the entities and to
  // tell ReadShelf whose state to watch. The two must stay the same, or a shelf would report on
  // the loading of another list.
  const libraryOf = (kind: ConnectedKind) => {
    const list = entityKindPlural[kind]
    const entities = overview[list]
    return (
      <ReadShelf overview={overview} list={list} kind={kind} isEmpty={entities.length === 0}>
        <LibraryShelf kind={kind} universeId={universeId} entities={entities} />
      </ReadShelf>
    )
  }
  // The state watched is that of the whole project list, but emptiness is judged by the shelf's
  // own share: five projects without a movie still make an empty movie shelf.
  const projectsOf = (shelf: Shelf, found: Project[]) => (
    <ReadShelf overview={overview} list="projects" kind="project" isEmpty={found.length === 0}>
      <ProjectShelf shelf={shelf} universeId={universeId} projects={found} />
    </ReadShelf>
  )
  // With 4 characters, 3 places and 2 items the graph counts 9; if the places failed it is
  // undefined, not 6. For movies, && passes on undefined while projects are unread, and otherwise
  // gives the shelf's share: 5 projects with 2 movies count 2, and no projects count 0.
  return (
    <EntityTabs
      entityType="universe"
      value={activeTab}
      onValueChange={(tab) => {
        // Without this, somebody who left the graph in fullscreen would find it in fullscreen
        // again on coming back.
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
        characters: libraryOf('character'),
        places: libraryOf('place'),
        items: libraryOf('item'),
        movies: projectsOf('movie', movies),
        books: projectsOf('book', books),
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
