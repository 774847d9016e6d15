/*
 * Finds the wiki article for the Studio page on screen, and the page to go back to afterwards.
 * `contextualWikiHref` normalizes the path, leaves wiki pages as they are and sends others through
 * `wikiSlugForRoute`, which walks the table of patterns. A row names either one article or a set
 * of articles by tab, chosen from the `tab` and `focus` of the query. Where nothing fits, the
 * result is the wiki's front page.
 */
import {
  normalizeEntityTab,
  normalizeProjectTab,
  normalizeSceneTab,
  normalizeUniverseTab,
} from '@/frontend/lib/navigation/tabs'
import { isStudioPage, normalizeStudioPath } from './studio-page-path'

type Value = string | null | undefined

/** Articles by the tab that a page shows; any other tab is explained by the page's own article. */
interface TabArticles {
  /**
   * Turns the raw query values into a key for `tabs`. A key that isn't listed there is no error:
   * it leads to `page`.
   */
  normalize: (tab: Value, focus: Value) => string
  tabs: Record<string, string>
  page: string
}

const media = 'entity-media-galleries'

/**
 * A kind's own tabs are spread last and so could override the shared ones. `threed` isn't shared,
 * because it leads to `scene-workspace` for places but to the media article for characters and
 * items.
 */
const entityTabs = (page: string, tabs: Record<string, string> = {}): TabArticles => ({
  // Takes the tab alone, so `focus` has no effect outside scenes.
  normalize: (tab) => normalizeEntityTab(tab),
  tabs: { media, images: media, videos: media, audios: media, ...tabs },
  page,
})

/**
 * Shared by books and movies. The sound tab is keyed `audio` here but `audios` for entities and
 * universes, so a key must match what that page's normalizer returns.
 */
const projectTabs = (page: string, tabs: Record<string, string>): TabArticles => ({
  normalize: (tab) => normalizeProjectTab(tab),
  tabs: {
    edition: 'cuts-editor',
    finalCuts: 'final-cuts',
    media,
    images: media,
    videos: media,
    audio: media,
    ...tabs,
  },
  page,
})

/**
 * Its normalizer is passed on directly and so receives `focus` too: `focus=stage` alone leads to
 * `stage-composer`, but with `tab=script` the scene's own article is chosen.
 */
const sceneTabs: TabArticles = {
  normalize: normalizeSceneTab,
  tabs: {
    storyboard: 'storyboard-sequences',
    stage: 'stage-composer',
    video: media,
    audio: media,
    gallery: media,
    media,
  },
  page: 'scenes',
}

/**
 * Has no entry for `threed`, so `?tab=threed` on a universe leads to `universes`.
 */
const universeTabs: TabArticles = {
  normalize: (tab) => normalizeUniverseTab(tab),
  tabs: {
    graph: 'universe-graph',
    media: 'media-galleries',
    images: 'media-galleries',
    videos: 'media-galleries',
    audios: 'media-galleries',
    characters: 'characters',
    places: 'places',
    items: 'items',
    movies: 'movies',
    books: 'books',
  },
  page: 'universes',
}

/**
 * The patterns below build on this one, so a change here moves the movie and book rows as well.
 */
const universe = '/studio/universes/:id'
const movie = `${universe}/movies/:projectId`
const book = `${universe}/books/:projectId`

/** The article that explains a page. The first row that fits decides: `new` is no record's id. */
const articles: [pattern: string, article: string | TabArticles][] = [
  ['/studio', 'studio-home'],
  ['/studio/profile', 'account-profile'],
  ['/studio/admin/*', 'analytics'],
  ['/studio/ai-generations', 'ai-generations-history'],
  ['/studio/agent/*', 'ravo-overview'],
  ['/studio/prompt-library/*', 'prompt-library'],
  ['/studio/voice-ids', 'voice-ids'],
  ['/studio/collections/*', 'collections'],
  ['/studio/inbox', 'inbox-staging-promote'],
  ['/studio/universes', 'universes'],
  ['/studio/characters', 'characters'],
  ['/studio/places', 'places'],
  ['/studio/items', 'items'],
  ['/studio/assets', media],
  ['/studio/books', 'books'],
  ['/studio/movies', 'movies'],
  [`${movie}/production/:runId?`, 'production-factory'],
  [`${book}/production/:runId?`, 'production-factory'],
  [`${book}/chapters/:chapterId/write`, 'chapters'],
  [`${movie}/scenes/:sceneId/write`, 'scene-overview'],
  [`${book}/chapters/:chapterId`, 'chapters'],
  [`${movie}/cuts/:cutId`, 'cuts-editor'],
  [`${movie}/scenes/:sceneId/storyboards/*`, 'storyboard-sequences'],
  [`${movie}/scenes/:sceneId`, sceneTabs],
  [`${movie}/scenes/:sceneId/edit`, sceneTabs],
  ['/studio/universes/new', 'lore-params'],
  [`${universe}/edit`, 'lore-params'],
  [`${universe}/characters/new`, 'characters'],
  [`${universe}/characters/:characterId/edit`, 'characters'],
  [`${universe}/places/new`, 'places'],
  [`${universe}/places/:placeId/edit`, 'places'],
  [`${universe}/items/new`, 'items'],
  [`${universe}/items/:itemId/edit`, 'items'],
  [`${universe}/books/new`, 'lore-params'],
  [`${book}/edit`, 'lore-params'],
  [`${universe}/movies/new`, 'lore-params'],
  [`${movie}/edit`, 'lore-params'],
  [
    `${universe}/characters/:characterId`,
    entityTabs('characters', { chat: 'character-chat', threed: media }),
  ],
  [`${universe}/places/:placeId`, entityTabs('places', { threed: 'scene-workspace' })],
  [`${universe}/items/:itemId`, entityTabs('items', { threed: media })],
  [book, projectTabs('books', { chapters: 'chapters', reader: 'chapters' })],
  [movie, projectTabs('movies', { scenes: 'scenes', production: 'production-tab' })],
  [universe, universeTabs],
]

/** `focus` is what brought the person to a scene; it counts where no tab is named. */
export function wikiSlugForRoute(path: string, tab?: Value, focus?: Value): string {
  // Normalizing first lets the patterns ignore a difference such as a trailing slash.
  const page = normalizeStudioPath(path)
  // Splitting `/studio/wiki/scenes` gives an empty first piece, then `studio`, `wiki` and
  // `scenes`, so the slug is at index 3. The wiki's own root has none and becomes `overview`.
  if (isStudioPage('/studio/wiki/*', page)) return page.split('/')[3] || 'overview'

  // A specific row has to stand above a general one: `characters/new` comes before
  // `characters/:characterId`, which would otherwise take `new` for an id.
  const article = articles.find(([pattern]) => isStudioPage(pattern, page))?.[1] ?? 'overview'
  if (typeof article === 'string') return article
  // For `?tab=audios` on a movie this gives the media article; for `?tab=reader`, which only books
  // list, it gives `movies`.
  return article.tabs[article.normalize(tab, focus)] ?? article.page
}

export function wikiArticleHref(slug: Value): string {
  // The overview is the wiki's root and has no address of its own; an empty slug leads there too.
  return slug && slug !== 'overview' ? `/studio/wiki/${slug}` : '/studio/wiki'
}

/** Where help on the page on screen is found. */
export function contextualWikiHref(path: string, query?: Pick<URLSearchParams, 'get'>): string {
  const page = normalizeStudioPath(path)
  // On a wiki page, help is the page itself, without its query.
  if (isStudioPage('/studio/wiki/*', page)) return page
  return wikiArticleHref(wikiSlugForRoute(page, query?.get('tab'), query?.get('focus')))
}

/** The page to return to from the wiki. The stored address is trusted only within the Studio. */
export function sanitizeWikiReturnPath(address: Value): string {
  // Only the part before the first `?` or `#` is judged, so `?next=/studio/` has an empty path and
  // can't pass by what its query says.
  const page = address?.split(/[?#]/)[0] ?? ''
  // Wiki pages are left out, or the way back would lead into the wiki again. `/studio/wikis` is a
  // different page and passes.
  const isReturnPage = isStudioPage('/studio/*', page) && !isStudioPage('/studio/wiki/*', page)
  // Returns the address as it was stored, with query and fragment, and not the shortened path that
  // was checked.
  return address && isReturnPage ? address : '/studio'
}
