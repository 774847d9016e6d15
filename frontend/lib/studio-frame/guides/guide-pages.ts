/*
 * Turns a studio address into the id, kind and title of its page guide. The address is normalized
 * first, then compared with the rows of a pattern table from top to bottom, and the first fit
 * wins. An address that fits no row still gets an answer: an id derived from its own shape, with
 * record ids folded into `:id`. The id later selects texts and marks dismissals, while the kind
 * selects the plan of steps.
 */
import { isStudioPage, normalizeStudioPath } from './studio-page-path'

/**
 * The resolver has step plans for `list`, `entity-detail` and `entity-form`. Any other kind gets
 * the general three steps, unless a complete guide is registered under the page's id. A new kind
 * therefore works without a plan, but only with those general steps.
 */
export type PageGuideKind =
  | 'home'
  | 'profile'
  | 'admin'
  | 'ai-generations'
  | 'wiki-index'
  | 'wiki-article'
  | 'agent'
  | 'list'
  | 'collection-detail'
  | 'entity-form'
  | 'entity-detail'
  | 'chapter-editor'
  | 'cut-editor'
  | 'storyboard-workspace'
  | 'fallback'

/** The guide of a page. All pages of one sort share it, so it is dismissed for all of them at once. */
export interface GuidePageMatch {
  /**
   * Joins this table to the text tables and to stored dismissals. Renaming an id loses the texts
   * kept under the old one, and guides dismissed under it count as unseen.
   */
  id: string
  kind: PageGuideKind
  /** The page's own name. */
  title: string
}

/**
 * The longer patterns are built from these three, so a change here moves every row below a
 * universe, a movie or a book.
 */
const universe = '/studio/universes/:id'
const movie = `${universe}/movies/:projectId`
const book = `${universe}/books/:projectId`

/** The first row that fits decides: `new` is no record's id. */
const guidePages: [pattern: string, id: string, kind: PageGuideKind, title: string][] = [
  ['/studio', 'studio-home', 'home', 'Studio Home'],
  ['/studio/profile', 'studio-profile', 'profile', 'Settings'],
  ['/studio/admin/*', 'studio-admin', 'admin', 'Admin Console'],
  ['/studio/ai-generations', 'studio-ai-generations', 'ai-generations', 'AI Generations'],
  ['/studio/wiki', 'studio-wiki', 'wiki-index', 'Wiki'],
  ['/studio/wiki/*', 'studio-wiki-article', 'wiki-article', 'Wiki Article'],
  ['/studio/agent/*', 'studio-agent', 'agent', 'Ravo'],
  ['/studio/assets', 'studio-assets-list', 'list', 'Entities'],
  ['/studio/books', 'studio-books-list', 'list', 'Books'],
  ['/studio/characters', 'studio-characters-list', 'list', 'Characters'],
  ['/studio/collections', 'studio-collections-list', 'list', 'Collections'],
  ['/studio/inbox', 'studio-inbox-list', 'list', 'Inbox'],
  ['/studio/items', 'studio-items-list', 'list', 'Items'],
  ['/studio/movies', 'studio-movies-list', 'list', 'Movies'],
  ['/studio/places', 'studio-places-list', 'list', 'Places'],
  ['/studio/prompt-library', 'studio-prompt-library-list', 'list', 'Prompt Library'],
  ['/studio/universes', 'studio-universes-list', 'list', 'Universes'],
  ['/studio/voice-ids', 'studio-voice-ids-list', 'list', 'Voice IDs'],
  ['/studio/collections/:id', 'studio-collection-detail', 'collection-detail', 'Collection Detail'],
  ['/studio/universes/new', 'studio-universe-new', 'entity-form', 'New Universe'],
  [`${universe}/edit`, 'studio-universe-edit', 'entity-form', 'Edit Universe'],
  [universe, 'studio-universe-detail', 'entity-detail', 'Universe Detail'],
  [`${universe}/characters/new`, 'studio-character-new', 'entity-form', 'New Character'],
  [`${universe}/characters/:characterId/edit`, 'studio-character-edit', 'entity-form', 'Edit Character'],
  [`${universe}/characters/:characterId`, 'studio-character-detail', 'entity-detail', 'Character Detail'],
  [`${universe}/places/new`, 'studio-place-new', 'entity-form', 'New Place'],
  [`${universe}/places/:placeId/edit`, 'studio-place-edit', 'entity-form', 'Edit Place'],
  [`${universe}/places/:placeId`, 'studio-place-detail', 'entity-detail', 'Place Detail'],
  [`${universe}/items/new`, 'studio-item-new', 'entity-form', 'New Item'],
  [`${universe}/items/:itemId/edit`, 'studio-item-edit', 'entity-form', 'Edit Item'],
  [`${universe}/items/:itemId`, 'studio-item-detail', 'entity-detail', 'Item Detail'],
  [`${universe}/books/new`, 'studio-book-new', 'entity-form', 'New Book'],
  [`${book}/chapters/:chapterId`, 'studio-chapter-editor', 'chapter-editor', 'Chapter Editor'],
  [`${book}/edit`, 'studio-book-edit', 'entity-form', 'Edit Book'],
  [book, 'studio-book-detail', 'entity-detail', 'Book Detail'],
  [`${universe}/movies/new`, 'studio-movie-new', 'entity-form', 'New Movie'],
  [`${movie}/cuts/:cutId`, 'studio-cut-editor', 'cut-editor', 'Cut Editor'],
  [
    `${movie}/scenes/:sceneId/storyboards/*`,
    'studio-storyboard-workspace',
    'storyboard-workspace',
    'Storyboard Workspace',
  ],
  [`${movie}/scenes/:sceneId`, 'studio-scene-detail', 'entity-detail', 'Scene Detail'],
  [`${movie}/scenes/:sceneId/edit`, 'studio-scene-detail', 'entity-detail', 'Scene Detail'],
  [`${movie}/edit`, 'studio-movie-edit', 'entity-form', 'Edit Movie'],
  [movie, 'studio-movie-detail', 'entity-detail', 'Movie Detail'],
]

/**
 * Never returns undefined, so callers need no check for an unknown page. Two rows may share an id:
 * a scene and its `/edit` address both give `studio-scene-detail`, so dismissing the guide on one
 * dismisses it on the other.
 */
export function matchGuidePage(path: string): GuidePageMatch {
  const page = normalizeStudioPath(path)
  // Order matters here: the row for `/studio/universes/new` stands above the one for
  // `/studio/universes/:id`, so that creating a universe gets the form guide and not the detail
  // guide.
  const row = guidePages.find(([pattern]) => isStudioPage(pattern, page))
  if (!row) return { id: fallbackPageGuideId(page), kind: 'fallback', title: 'This Studio Page' }
  const [, id, kind, title] = row
  return { id, kind, title }
}

/** One id for all pages whose addresses differ in nothing but the records' ids. */
export function fallbackPageGuideId(path: string): string {
  // The steps build on each other. `/studio/collections/<uuid>/more` loses `/studio/`, becomes
  // `collections/:id/more`, and ends as `collections-:id-more`. The colon is among the kept
  // characters, or `:id` would be broken up. Slashes at the ends go before the rest turn into
  // hyphens, which would otherwise be left dangling. Only full UUIDs are folded: a short segment
  // such as `b`, or a name in front of the UUID, stays in the id.
  const shape = normalizeStudioPath(path)
    .replace(/^\/studio\/?/, '')
    .replace(/[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}/gi, ':id')
    .replace(/[^a-z\d:/-]+/gi, '-')
    .replace(/\/+/g, '/')
    .replace(/^\/|\/$/g, '')
    .replaceAll('/', '-')
  // Nothing is left of `/studio` itself, and the result is then the same id that its row in the
  // table has.
  return shape === '' ? 'studio-home' : `studio-${shape}`
}
