/*
 * Shows the movies or the books of a universe with a toolbar, a search and a link to create
 * another. The shelf picks its texts, icon and grid from one table, and the same table names the
 * tab and the part of the address. Typing updates the field at once and the filter a little later,
 * through a deferred value. After filtering, one of three things stands below the toolbar: the
 * cards, a message that nothing matched, or an invitation to create the first one.
 */
import { Clapperboard, Plus } from 'lucide-react'
import { useDeferredValue, useState } from 'react'
import { BookIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { StudioEmptyState, StudioEmptyStateCta } from '@/frontend/components/ui/empty-state'
import { EntityCardGrid } from '@/frontend/components/ui/entity-card-grid'
import { entityListLayouts } from '@/frontend/components/ui/entity-list-layouts'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { StudioTabListToolbar } from '@/frontend/components/ui/tab-toolbar'
import { BookShelfCards } from '@/frontend/components/worlds/shelves/book-shelf-cards'
import { MovieShelfCard } from '@/frontend/components/worlds/shelves/movie-shelf-card'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import { labelWithinSentence } from '@/frontend/lib/language/languages'
import { text } from '@/frontend/lib/language/text'
import { universeTabHref, withBackTab } from '@/frontend/lib/navigation/back-links'
import { Link } from '@/frontend/lib/navigation/navigation'
import type { Project } from '@/frontend/lib/records/entity-records'
import { projectHref, type Shelf } from '@/frontend/lib/records/shelves'

/**
 * Keyed by shelf. The texts are English and pass through `copy` when drawn; `collection` is not a
 * text and must stay untranslated, since addresses are built from it.
 */
const PROJECT_SHELF_COPY = {
  movie: {
    title: text('Movies'),
    one: text('Movie'),
    /** Also the shelf's tab, and its part of the address. */
    collection: 'movies',
    createLabel: text('New movie'),
    emptyText: text('No movies yet.'),
    emptyHint: text('Create your first movie to plan scenes and cuts.'),
    noMatch: text('No movies match your search.'),
    icon: Clapperboard,
    grid: entityListLayouts.railWide.grid,
  },
  book: {
    title: text('Books'),
    one: text('Book'),
    collection: 'books',
    createLabel: text('New book'),
    emptyText: text('No books yet.'),
    emptyHint: text('Create your first book, comic, or manga to design chapters.'),
    noMatch: text('No books match your search.'),
    icon: BookIcon,
    grid: entityListLayouts.railTall.grid,
  },
}

/** The movies or the books of a universe. */
export function ProjectShelf({
  shelf,
  universeId,
  projects,
}: {
  shelf: Shelf
  universeId: string
  /**
   * Expected to belong to this shelf already: the search below looks at words only and would let a
   * movie through among the books.
   */
  projects: readonly Project[]
}) {
  const { copy, language } = useLanguage()
  // Holds the text as typed. Trimming and lower case are applied to the copy used for searching,
  // so the field never changes under the person's hands.
  const [typed, setTyped] = useState('')
  // Letters appear at once; the cards follow when there is time.
  const query = useDeferredValue(typed.trim().toLowerCase())
  // `icon` is renamed with a capital because JSX takes a lower-case tag for an HTML element. The
  // rest, `says`, is what remains for texts and the grid.
  const { collection, icon: Icon, ...says } = PROJECT_SHELF_COPY[shelf]
  // `collection` stands once in the path and once as the tab to return to.
  const createHref = withBackTab(`/studio/universes/${universeId}/${collection}/new`, collection)
  // An empty query matches everything, because each string includes the empty one. A missing name
  // or description counts as empty text, so a project without a description can still be found by
  // its name. Searching "har" finds "Harbor" in either field.
  const found = projects.filter(({ name, description }) =>
    [name, description].some((words) => (words ?? '').toLowerCase().includes(query)),
  )
  // The toolbar counts what was found, not what exists: 2 matches among 9 movies read as 2.
  // Exactly one takes the singular label, zero and more take the plural. Search and create link
  // appear in the toolbar only when the shelf holds something; an empty shelf offers the link in
  // its message instead.
  return (
    <section aria-label={copy(says.title)}>
      <StudioTabListToolbar
        title={copy(says.title)}
        count={found.length}
        countLabel={labelWithinSentence(copy(found.length === 1 ? says.one : says.title), language)}
        searchQuery={projects.length > 0 ? typed : undefined}
        onSearchQueryChange={setTyped}
        actions={
          projects.length > 0 && (
            <Link href={createHref} className={studioButtonVariants({ variant: 'primary' })}>
              <Plus aria-hidden />
              {copy(says.createLabel)}
            </Link>
          )
        }
      />
      {found.length === 0 && query && <StudioEmptyState icon={<Icon />} label={copy(says.noMatch)} />}
      {found.length === 0 && !query && (
        <StudioEmptyState
          icon={<Icon />}
          label={copy(says.emptyText)}
          hint={copy(says.emptyHint)}
          cta={
            <StudioEmptyStateCta href={createHref} tone={shelf} spaced={false}>
              {copy(says.createLabel)}
            </StudioEmptyStateCta>
          }
        />
      )}
      {found.length > 0 && (
        <EntityCardGrid className={says.grid}>
          {shelf === 'book' ? bookCards(universeId, found) : movieCards(universeId, found)}
        </EntityCardGrid>
      )}
    </section>
  )
}

/**
 * `BookShelfCards` is called as a function and not used as a tag, so its result goes straight into
 * the grid, as the array of movie cards does. The cards all share one address to return to, and
 * the world is not named since the page is already within it.
 */
function bookCards(universeId: string, books: readonly Project[]) {
  const backTo = universeTabHref(universeId, 'books')
  return BookShelfCards({ books, universeName: () => undefined, showWorld: false, backTo })
}

/**
 * Each link carries its own way back to the movies tab. The first six cards get priority, counted
 * among those found, so a search can give it to other movies.
 */
function movieCards(universeId: string, movies: readonly Project[]) {
  return movies.map((movie, index) => (
    <MovieShelfCard
      key={movie.id}
      movie={movie}
      href={withBackTab(projectHref(universeId, movie.id, 'movie'), 'movies')}
      priority={index < 6}
    />
  ))
}
