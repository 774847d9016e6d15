/*
 * Tests the plain functions behind the home page, without rendering a component: the texts of a
 * card, the rows of the feed and the choices of the create menu. `card` supplies the fields that a
 * case doesn't mention, so a case shows just what it is about.
 */
import { expect, test } from 'vitest'
import { createTranslator } from '@/frontend/lib/language/translator'
import type { HomeFeedCard, StudioHome } from '@/frontend/lib/worlds/universes/studio-home'
import { createChoices } from './create-choices'
import { continueCreatingCard, homeCardDescriptor } from './home-card-texts'
import { homeRails } from './home-rails'

/**
 * Cards made without a type and an id are all `movie-1`, and so count as duplicates of each other.
 */
const card = (fields: Partial<HomeFeedCard> = {}): HomeFeedCard => ({
  type: 'movie',
  id: '1',
  title: 'Ash',
  href: '/studio/ash',
  ...fields,
})

/**
 * "Noir" translates to itself, which covers a genre that is found but keeps the spelling of its
 * subtitle. "Movie" is missing, so its label is expected in English.
 */
const german = createTranslator({ Universe: 'Universum', 'Science Fiction': 'Science-Fiction', Noir: 'Noir' })

// The subtitles cover a genre in odd case and spacing, one that matches no label, and one whose
// translation is the same. The last row needs a cast, since the type rules out a kind that the
// labels don't know.
test.each<[Partial<HomeFeedCard>, string]>([
  [{ type: 'universe', subtitle: ' SCIENCE fiction ' }, 'Universum · Science-Fiction'],
  [{ type: 'universe', subtitle: 'scifi' }, 'Universum · scifi'],
  [{ type: 'universe', subtitle: 'noir' }, 'Universum · noir'],
  [{ type: 'book', format: ' Manga ', projectName: ' ', universeName: 'Vell' }, 'Manga · Vell'],
  [{ type: 'movie', universeName: 'MOVIE' }, 'Movie'],
  [{ type: 'cut' as 'movie' }, 'Project'],
])('%j is described as %j', (fields, descriptor) => {
  expect(homeCardDescriptor(card(fields), german)).toBe(descriptor)
})

test('the work to go on with names its place once', () => {
  const scene = card({
    type: 'scene',
    projectName: 'Vell',
    universeName: 'VELL',
    description: 'Ash: it snows.',
  })
  // The summary loses the title at its start and the full stop at its end.
  expect(continueCreatingCard(scene)).toMatchObject({ kicker: 'Scene · Vell', summary: 'it snows' })
})

/**
 * The cast lets a case leave out lists that the type may require.
 */
const feed = (lists: Partial<StudioHome>) => lists as StudioHome

test('movies and books stand in one row, the latest first and each once', () => {
  const [rail] = homeRails(
    feed({
      recentMovies: [
        card({ updatedAt: '2026-05-02' }),
        card({ updatedAt: '2026-05-09' }),
        card({ id: 'broken', updatedAt: 'soon', createdAt: '2026-06-01' }),
      ],
      recentBooks: [card({ type: 'book', createdAt: '2026-05-03' }), card({ type: 'book', id: 'timeless' })],
    }),
  )
  expect(rail?.key).toBe('stories')
  // The two movies with id 1 collapse to the first, dated 2 May, so the book of 3 May comes before
  // it. The 9 May date goes with the dropped card. The last two both count as 0 and keep their
  // order, movie before book.
  expect(rail?.cards.map(({ id }) => id)).toEqual(['book-1', 'movie-1', 'movie-broken', 'book-timeless'])
})

test('a row is full of different cards, and missing when it has none', () => {
  // `index >> 1` halves the index, giving the ids 0, 0, 1, 1 and so on up to 5: twelve cards, six
  // of them different. A cut to eight before removing duplicates would leave four.
  const universes = Array.from({ length: 12 }, (_, index) => card({ id: String(index >> 1) }))
  const rails = homeRails(feed({ latestUniverses: universes, inProgress: [] }))
  expect(rails.map(({ key, cards }) => [key, cards.length])).toEqual([['worlds', 6]])
  expect(homeRails(undefined)).toEqual([])
})

test('what lies in a universe asks for the universe first', () => {
  // "NEW  movie" checks that case and extra spaces don't matter. "newest import" has no space
  // after "new", so it keeps the word and gains just a capital.
  const actions = [
    { id: 'new-universe', label: 'New universe', href: '/studio/universes/new' },
    { id: 'new-movie', label: 'NEW  movie', href: '/studio/universes/new' },
    { id: 'import', label: 'newest import', href: '/studio/import' },
  ]
  expect(createChoices(actions, [{ id: 'v', name: 'Vell' }])).toEqual([
    { key: 'new-universe', label: 'Universe', kind: 'genre' },
    {
      key: 'new-movie',
      label: 'Movie',
      kind: 'universe',
      options: [{ id: 'v', name: 'Vell', href: '/studio/universes/v/movies/new' }],
    },
    { key: 'import', label: 'Newest import', kind: 'link', href: '/studio/import' },
  ])
  // With no universe to choose, the movie falls back to a link.
  expect(createChoices(actions, []).map(({ kind }) => kind)).toEqual(['genre', 'link', 'link'])
})
