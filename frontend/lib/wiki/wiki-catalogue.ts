/*
 * Lists the articles and sections of the wiki for a reader, in a fixed order. `listWikiArticles`
 * filters and sorts the article table, and the other lists are derived from its result, so
 * visibility and order are decided in one place. Sections are tied to articles by id, and a
 * section with no visible article is not listed. Administrators' articles are included unless a
 * caller passes `includeAdmin: false`.
 */
import { wikiArticleCatalog, type WikiArticleEntry } from './wiki-article-table'

export interface WikiSection {
  /**
   * Articles name their section by this id, so a changed id cuts them off from it.
   */
  id: string
  label: string
  description: string
  /**
   * Sorts the articles only. `listWikiSections` keeps the order of the array, so the two have to
   * agree.
   */
  order: number
  /** Where the gradient of its bar begins and ends. */
  accent: string
}

const section = (order: number, id: string, label: string, description: string, accent: string) => ({
  id,
  label,
  description,
  order,
  accent,
})

export const wikiSections: readonly WikiSection[] = [
  section(
    1,
    'getting-started',
    'Getting Started',
    'Core studio concepts, account surfaces, credits, and storage.',
    'from-sky-500 to-cyan-600',
  ),
  section(
    2,
    'universes-lore',
    'Universes & Lore',
    'Worldbuilding, relationship graphs, structured lore, and search.',
    'from-indigo-500 to-violet-600',
  ),
  section(
    3,
    'entities',
    'Entities',
    'Characters, places, items, media galleries, chat, and voices.',
    'from-violet-500 to-cyan-600',
  ),
  section(
    4,
    'projects-scenes',
    'Books, Movies & Scenes',
    'Production shelves, chapters, scenes, scripts, and overview flows.',
    'from-fuchsia-500 to-pink-600',
  ),
  section(
    5,
    'storyboard',
    'Storyboard',
    'Sequences, shots, frames, references, and clip generation.',
    'from-rose-500 to-orange-600',
  ),
  section(
    6,
    'stage',
    'Stage',
    '3D composition, splat placement, and AI-assisted layout.',
    'from-emerald-500 to-teal-600',
  ),
  section(
    7,
    'media',
    'Media',
    'Galleries, uploads, downloads, asset actions, and tagging.',
    'from-amber-500 to-orange-600',
  ),
  section(
    8,
    'inbox-collections',
    'Inbox & Collections',
    'Staging new media and curating reusable boards.',
    'from-cyan-500 to-blue-600',
  ),
  section(
    9,
    'video-production',
    'Video Production',
    'Cuts, export settings, final cuts, and social publishing.',
    'from-red-500 to-pink-600',
  ),
  section(
    10,
    'ai-generation',
    'AI Generation',
    'Generation modes, safety checks, 3D, upscaling, and history.',
    'from-purple-500 to-violet-600',
  ),
  section(
    11,
    'ravo-agent',
    'Ravo Agent',
    'Agent conversations, tools, context chips, and workflows.',
    'from-violet-500 to-purple-600',
  ),
  section(12, 'libraries', 'Libraries', 'Prompt templates and voice IDs.', 'from-lime-500 to-emerald-600'),
  section(
    13,
    'billing-social',
    'Billing & Social',
    'Plans, Stripe account flows, and social account connections.',
    'from-blue-500 to-indigo-600',
  ),
  section(
    14,
    'admin',
    'Admin',
    'Staff-only analytics, operations, and pricing catalog tools.',
    'from-teal-500 to-emerald-600',
  ),
  section(
    15,
    'reference',
    'Reference',
    'Shortcuts, glossary, and hierarchy diagrams.',
    'from-slate-500 to-zinc-700',
  ),
]

const wikiSectionOrder = new Map(wikiSections.map(({ id, order }) => [id, order]))

export interface WikiVisibility {
  /** Whether what is for administrators counts. */
  includeAdmin?: boolean
}

/**
 * Two things hide an article: lying in the `admin` section, even without `adminOnly`, or having
 * that flag in another section.
 */
const isWikiArticleVisible = (
  { section, adminOnly }: WikiArticleEntry,
  { includeAdmin = true }: WikiVisibility,
) => includeAdmin || (section !== 'admin' && !adminOnly)

/**
 * An article whose section isn't in the table goes behind all others, as 999 is above the highest
 * order, 15.
 */
const placeOfSection = ({ section }: WikiArticleEntry) => wikiSectionOrder.get(section) ?? 999

/**
 * The first difference that isn't 0 decides. Section 1 against section 5 gives -4, so neither the
 * article's own order nor its title is looked at.
 */
function compareWikiArticles(one: WikiArticleEntry, other: WikiArticleEntry) {
  return (
    placeOfSection(one) - placeOfSection(other) ||
    one.order - other.order ||
    one.title.localeCompare(other.title)
  )
}

/** In the order in which they are read, which no language changes. */
export const listWikiArticles = (visibility: WikiVisibility = {}): WikiArticleEntry[] =>
  wikiArticleCatalog.filter((article) => isWikiArticleVisible(article, visibility)).sort(compareWikiArticles)

/** Those that have something to read. */
export function listWikiSections(visibility?: WikiVisibility): WikiSection[] {
  // Taken from the visible articles, so without administrators' articles the `admin` section
  // disappears by itself.
  const filled = new Set(listWikiArticles(visibility).map(({ section }) => section))
  return wikiSections.filter(({ id }) => filled.has(id))
}

/**
 * An unknown or hidden section gives an empty list, not an error.
 */
export const wikiArticlesInSection = (id: string, visibility?: WikiVisibility) =>
  listWikiArticles(visibility).filter(({ section }) => section === id)

/**
 * The limit cuts after filtering and sorting, so the earliest featured articles in reading order
 * stay.
 */
export const featuredWikiArticles = ({ limit = 8, ...visibility }: WikiVisibility & { limit?: number }) =>
  listWikiArticles(visibility)
    .filter(({ featured }) => featured)
    .slice(0, limit)

/**
 * Ignores visibility: a section is found even when `listWikiSections` would leave it out.
 * Undefined for an unknown id.
 */
export const findWikiSection = (id: string) => wikiSections.find((section) => section.id === id)
