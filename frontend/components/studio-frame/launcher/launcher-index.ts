/*
 * Holds what the launcher can work out without React: the kinds with their titles, the words that
 * ask for a kind, the project an address belongs to and the entries for that project's parts. The
 * table of titles comes first: LauncherKind is made of its keys, and so are the keywords.
 * projectContextFromPath yields the context that projectChildEntries builds its links from.
 */
import { chapterTitle } from '@/frontend/lib/books/chapters/chapter-outline'
import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { getIdFromSlug } from '@/frontend/lib/navigation/route-ids'
import { normalizeFormat, type ShelfSegment } from '@/frontend/lib/records/shelves'
import { chapterWriteHref, isProseBook } from '@/frontend/lib/worlds/projects/books'
import { sortByOrder } from '@/frontend/lib/writing/story-order/story-order'

export type LauncherKind = keyof typeof launcherSectionLabels

export const launcherSectionLabels = {
  universe: text('Universes'),
  character: text('Characters'),
  place: text('Places'),
  item: text('Items'),
  movie: text('Movies'),
  book: text('Books'),
  comic: text('Comics'),
  manga: text('Manga'),
  scene: text('Scenes'),
  chapter: text('Chapters'),
  cut: text('Cuts'),
  finalCut: text('Final cuts'),
}

/**
 * Object.keys is typed as string[]; the cast holds because the table is a literal with no other
 * keys.
 */
const kinds = Object.keys(launcherSectionLabels) as LauncherKind[]

/** Words that ask for a kind, alone and in the plural: "scenes", "finalcut". */
export const launcherKindKeywords = new Map(
  kinds.flatMap((kind) =>
    [kind, `${kind}s`].map((word): [string, LauncherKind] => [word.toLowerCase(), kind]),
  ),
)

/** Tells the words that ask for a kind from those to look for. */
export function parseLauncherQuery(text: string) {
  // "Final Cuts rain" becomes "finalcuts rain", as the keywords are single words. It then gives
  // the kind finalCut and the free text "rain". Blank text gives an empty set and an empty string.
  const words = text
    .toLowerCase()
    .replace(/\bfinal\s+(cuts?)\b/g, 'final$1')
    .split(/\s+/)
    .filter(Boolean)
  return {
    kinds: new Set(words.flatMap((word) => launcherKindKeywords.get(word) ?? [])),
    freeText: words.filter((word) => !launcherKindKeywords.has(word)).join(' '),
  }
}

export function bookKindOf(format: string | null | undefined): 'comic' | 'manga' | 'book' {
  // Formats other than comic and manga count as a plain book, so callers needn't handle an unknown
  // one.
  const kind = normalizeFormat(format)
  return kind === 'comic' || kind === 'manga' ? kind : 'book'
}

export interface ProjectContext {
  universeId: string
  projectId: string
  shelf: ShelfSegment
}

/** The project whose pages are open. */
export function projectContextFromPath(path: string): ProjectContext | undefined {
  // "/studio/universes/u1/movies/m1/scenes/s2" gives u1, movies and m1; what follows the project
  // is ignored. Without a match the empty array leaves all three undefined.
  const [, universe, shelf, project] =
    /^\/studio\/universes\/([^/]+)\/(movies|books)\/([^/]+)/.exec(path) ?? []
  // "new" can stand where the id would, and must not be taken for a project.
  if (!project || project === 'new') return undefined
  return {
    universeId: getIdFromSlug(universe),
    projectId: getIdFromSlug(project),
    shelf: shelf as ShelfSegment,
  }
}

interface Titled {
  id: string
  title?: string | null
  order?: number
}

interface Named {
  id: string
  name?: string | null
}

export interface ProjectChildEntry {
  id: string
  kind: LauncherKind
  label: string
  sublabel: string
  href: string
}

/** What a project is made of: a movie's scenes, Cuts and final cuts, or a book's chapters. */
export function projectChildEntries({
  context: { universeId, projectId, shelf },
  copy,
  format,
  scenes = [],
  chapters = [],
  cuts = [],
  finalCuts = [],
}: {
  context: ProjectContext
  copy: StudioCopy
  format?: string | null
  scenes?: readonly Titled[]
  chapters?: readonly Titled[]
  cuts?: readonly Named[]
  finalCuts?: readonly Named[]
}): ProjectChildEntry[] {
  const base = `/studio/universes/${universeId}/${shelf}/${projectId}`
  if (shelf === 'books') {
    // Numbered by position after sorting, not by the stored order: two chapters with the orders 10
    // and 20 show as 1 and 2. Scenes and cuts passed along with a book are ignored.
    return sortByOrder(chapters).map(({ id, title }, index) => ({
      id: `chapter-${id}`,
      kind: 'chapter',
      label: chapterTitle({ title: title ?? '' }, copy),
      sublabel: copy('Chapter {0}', index + 1),
      href: isProseBook(format) ? chapterWriteHref(universeId, projectId, id) : `${base}/chapters/${id}`,
    }))
  }
  // The prefixes keep the entry ids apart where a scene and a cut have the same id. Final cuts all
  // link to one tab of the project's page, so their href doesn't tell them apart.
  return [
    ...sortByOrder(scenes).map(({ id, title }, index): ProjectChildEntry => {
      // Also serves as the label of a scene whose title is missing or blank.
      const place = copy('Scene {0}', index + 1)
      return {
        id: `scene-${id}`,
        kind: 'scene',
        label: title?.trim() || place,
        sublabel: place,
        href: `${base}/scenes/${id}`,
      }
    }),
    ...cuts.map(({ id, name }): ProjectChildEntry => ({
      id: `cut-${id}`,
      kind: 'cut',
      label: name?.trim() || copy('Untitled cut'),
      sublabel: copy('Cut'),
      href: `${base}/cuts/${id}`,
    })),
    ...finalCuts.map(({ id, name }): ProjectChildEntry => ({
      id: `final-cut-${id}`,
      kind: 'finalCut',
      label: name?.trim() || copy('Untitled final cut'),
      sublabel: copy('Final cut'),
      href: `${base}?tab=finalCuts`,
    })),
  ]
}

export function capPerSection<Entry extends { section: string }>(entries: readonly Entry[], limit: number) {
  // Counts anew for each call and keeps the first entries of a section: with a limit of 2, the
  // sections A, A, B, A lose only the last. The order of the rest is unchanged.
  const counts = new Map<string, number>()
  return entries.filter(({ section }) => {
    const count = (counts.get(section) ?? 0) + 1
    counts.set(section, count)
    return count <= limit
  })
}
