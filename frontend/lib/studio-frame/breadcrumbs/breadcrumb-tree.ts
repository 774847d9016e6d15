/*
 * Holds one table that says, for each kind of record, where its siblings are listed, how their
 * query is keyed and how the list is dug out of an answer. `breadcrumbTreeConfig` turns a row into
 * the functions that menus use, adding `/api` for requests and `/studio` for pages to the same
 * address. Ancestor ids flow in from the path; an address that needs a missing id is undefined,
 * and that passes through to its callers.
 */
import { apiPath } from '@/frontend/lib/api/api-client'
import { queryKeys } from '@/frontend/lib/cache/query-keys'
import { isRecord } from '@/frontend/lib/values/json-record'

/** The kinds of record whose siblings a breadcrumb lists, named as in the path. */
export type BreadcrumbKind =
  | 'universes'
  | 'movies'
  | 'books'
  | 'scenes'
  | 'storyboards'
  | 'cuts'
  | 'chapters'
  | 'characters'
  | 'places'
  | 'items'

/** The ids that stand in a path, by the segment before each. */
export type BreadcrumbAncestors = Partial<Record<BreadcrumbKind, string>>

export interface BreadcrumbTreeConfig {
  /** Where the siblings are listed; nothing while an id is missing. */
  listPath: (ancestors: BreadcrumbAncestors) => string | undefined
  /**
   * The bare key of the list; `breadcrumbTreeKey` puts its own prefix before it.
   */
  queryKey: (ancestors: BreadcrumbAncestors) => string[]
  labelKey: 'name' | 'title'
  /** Finds the list in the service's answer. */
  normalizeList: (answer: unknown) => unknown[]
  buildHref: (ancestors: BreadcrumbAncestors, id: string) => string | undefined
  /** The ancestors once another sibling is chosen. */
  setAncestor: (ancestors: BreadcrumbAncestors, id: string) => BreadcrumbAncestors
}

/**
 * What differs between kinds; `breadcrumbTreeConfig` fills in the defaults: label by `name`, no
 * wrapping, nothing replaced.
 */
interface Row extends Pick<BreadcrumbTreeConfig, 'queryKey'> {
  address: (ancestors: BreadcrumbAncestors) => string | undefined
  labelKey?: 'title'
  /** The members that lead to a list inside an answer. */
  wrappedIn?: string[]
  /** The kind that can't stand in the same path. */
  replaces?: BreadcrumbKind
}

/**
 * Typed by the full set of kinds, so a new kind doesn't compile until it has a row.
 */
const rows: Record<BreadcrumbKind, Row> = {
  universes: { address: () => '/universes', queryKey: queryKeys.universes },
  movies: { ...inUniverse('movies'), replaces: 'books' },
  books: { ...inUniverse('books'), replaces: 'movies' },
  characters: inUniverse('characters'),
  places: inUniverse('places'),
  items: inUniverse('items'),
  scenes: {
    ...inProject('scenes'),
    queryKey: (ancestors) => queryKeys.scenes(ancestors.universes, projectIn(ancestors)),
    labelKey: 'title',
    wrappedIn: ['scenes'],
  },
  chapters: {
    ...inProject('chapters'),
    queryKey: (ancestors) => queryKeys.chapters(ancestors.universes, projectIn(ancestors)),
    labelKey: 'title',
    wrappedIn: ['chapters'],
  },
  cuts: {
    ...inProject('cuts'),
    // Missing ids become empty strings, so each id keeps its position in the key.
    queryKey: (ancestors) => ['cuts', ancestors.universes ?? '', projectIn(ancestors) ?? ''],
  },
  storyboards: {
    // Needs a movie: with only a book among the ancestors there is no address.
    address: ({ universes, movies, scenes }) =>
      universes && movies && scenes
        ? apiPath`/universes/${universes}/movies/${movies}/scenes/${scenes}/storyboards`
        : undefined,
    queryKey: ({ universes = '', movies = '', scenes = '' }) => [
      'breadcrumb-storyboards',
      universes,
      movies,
      scenes,
    ],
    wrappedIn: ['data', 'items'],
  },
}

/**
 * Looks at own members only, so a segment such as `toString`, which objects inherit, isn't taken
 * for a kind.
 */
export function isBreadcrumbTreeKind(segment: string): segment is BreadcrumbKind {
  return Object.hasOwn(rows, segment)
}

/** Where the records of a kind lie below `/api` and `/studio`; nothing while an id is missing. */
export function breadcrumbAddress(kind: BreadcrumbKind, ancestors: BreadcrumbAncestors): string | undefined {
  return rows[kind].address(ancestors)
}

export function breadcrumbTreeConfig(kind: BreadcrumbKind): BreadcrumbTreeConfig {
  const { address, queryKey, labelKey = 'name', wrappedIn = [], replaces } = rows[kind]
  return {
    queryKey,
    labelKey,
    listPath(ancestors) {
      const list = address(ancestors)
      return list && `/api${list}`
    },
    buildHref(ancestors, id) {
      const list = address(ancestors)
      // Encoding keeps the id one segment: `a/b` becomes `a%2Fb`.
      return list && `/studio${list}/${encodeURIComponent(id)}`
    },
    normalizeList(answer) {
      // Walks one member at a time and stops at undefined if a step isn't a record. For
      // storyboards `{ data: { items: [...] } }` leads to the inner list; with no members to
      // follow, the answer itself comes out.
      const wrapped = wrappedIn.reduce<unknown>(
        (value, member) => (isRecord(value) ? value[member] : undefined),
        answer,
      )
      // A bare array wins over a wrapped one, and an answer with neither gives an empty list.
      return [answer, wrapped].find(Array.isArray) ?? []
    },
    setAncestor(ancestors, id) {
      // A different universe makes the other ids meaningless, so none is kept.
      if (kind === 'universes') return { universes: id }
      // Choosing book `b` under movie `m` drops `movies` and sets `books`. Without this both would
      // stand, and `projectIn` would still pick the movie. Ids of other kinds stay.
      const { [replaces ?? kind]: _replaced, ...others } = ancestors
      return { ...others, [kind]: id }
    },
  }
}

export function breadcrumbTreeKey(kind: BreadcrumbKind, ancestors: BreadcrumbAncestors): string[] {
  // The prefix keeps these entries apart from cached queries that use the row's key alone.
  return ['breadcrumb-tree', kind, ...rows[kind].queryKey(ancestors)]
}

function inUniverse(kind: 'movies' | 'books' | 'characters' | 'places' | 'items'): Row {
  return {
    address: ({ universes }) => universes && apiPath`/universes/${universes}/${kind}`,
    queryKey: ({ universes }) => queryKeys[kind](universes),
  }
}

/**
 * Gives no `queryKey`, so each row that spreads it has to add one.
 */
function inProject(kind: 'scenes' | 'chapters' | 'cuts'): Pick<Row, 'address'> {
  return {
    address(ancestors) {
      const { universes, movies } = ancestors
      const project = projectIn(ancestors)
      if (!universes || !project) return undefined
      // The segment must follow the same preference as `projectIn`: if both ids were present, the
      // movie's id would stand behind `movies`.
      return apiPath`/universes/${universes}/${movies ? 'movies' : 'books'}/${project}/${kind}`
    },
  }
}

/**
 * The rows above call this only from inside functions, after the module has loaded, so it may be
 * defined below them.
 */
const projectIn = ({ movies, books }: BreadcrumbAncestors) => movies ?? books
