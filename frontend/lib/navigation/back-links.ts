/** The tabs that a return link may name. */
const backTabs = new Set<unknown>([
  'overview',
  'description',
  'media',
  'images',
  'videos',
  'audio',
  'audios',
  'script',
  'scenes',
  'chapters',
  'edition',
  'production',
  'finalCuts',
  'reader',
  'characters',
  'places',
  'items',
  'productions',
  'movies',
  'books',
  'entities',
  'graph',
])

type Address = string
type Query = Pick<URLSearchParams, 'get'>

/**
 * The set holds unknown values, so null or a number can be asked for and is simply not found.
 */
export function isBackTab(value: unknown): value is string {
  return backTabs.has(value)
}

/** Return targets come from the address, so only the Studio's own pages count. */
export function isStudioPath(value: unknown): value is string {
  // The slash after the name matters: `/studios` is refused. An absolute address or one that
  // starts with two slashes can't match either.
  return typeof value === 'string' && (value === '/studio' || value.startsWith('/studio/'))
}

/**
 * The query comes without its question mark, the fragment with its hash. `/x?a=1#b?c` gives `/x`,
 * `a=1` and `#b?c`: a question mark behind the hash belongs to the fragment.
 */
export function splitHref(address: Address) {
  const [, path = '', query = '', fragment = ''] = /^([^?#]*)(?:\?([^#]*))?(#[\s\S]*)?$/.exec(address) ?? []
  return { path, query, fragment }
}

/**
 * With an unknown tab the address comes back as it was, including a backTab it may already have.
 */
export function withBackTab(address: Address, tab: string | null | undefined) {
  return isBackTab(tab) ? withParameter(address, 'backTab', tab) : address
}

/** The way back may itself know a way back. So many such steps are kept, or addresses would grow without end. */
const keptSteps = 3

export function withBackTo(address: Address, target: string | null | undefined) {
  return isStudioPath(target) ? withParameter(address, 'backTo', withLastSteps(target, keptSteps)) : address
}

/**
 * Follows the chain inwards and cuts it off at the last step allowed. With 3 steps, a target that
 * came from A, B and C keeps A and B: the call for B has 1 step left and deletes its backTo.
 * Reading a level decodes it and writing it encodes it again, so the nesting stays intact.
 */
function withLastSteps(address: Address, steps: number): Address {
  const earlier = new URLSearchParams(splitHref(address).query).get('backTo')
  if (earlier === null) return address
  return withParameter(address, 'backTo', steps > 1 ? withLastSteps(earlier, steps - 1) : undefined)
}

export const withBackToHref = withBackTo

export function withBackTabAndProject(
  address: Address,
  tab: string | null | undefined,
  projectId: string | null | undefined,
) {
  const withTab = withBackTab(address, tab)
  // The project is only written next to a known tab, because resolveUniverseBackHref ignores it
  // without one.
  return projectId && isBackTab(tab) ? withParameter(withTab, 'backProject', projectId) : withTab
}

/** Hands the way back of the open page on to the page that takes its place. */
export function withSameWayBack(address: Address, query: Query) {
  // A parameter that the open page lacks is deleted from the address, as null is turned into the
  // undefined that withParameter takes for removal.
  return ['backTo', 'backTab', 'backProject'].reduce(
    (next, name) => withParameter(next, name, query.get(name) ?? undefined),
    address,
  )
}

export function withRelationalGraph(address: Address) {
  return withParameter(address, 'relationalGraph', '1')
}

export function withoutRelationalGraph(address: Address) {
  return withParameter(address, 'relationalGraph', undefined)
}

export function withBackToGraph(address: Address, graphAddress: Address) {
  // The flag goes on the graph's address before that is encoded into backTo. It therefore takes
  // effect on the return, not on the page opened now.
  return withBackTo(address, withRelationalGraph(graphAddress))
}

export function isRelationalGraphView(query: Query) {
  return query.get('relationalGraph') === '1'
}

export function overviewTabHref(path: string, query = '') {
  // The query may come with or without its question mark. An existing tab is replaced in its
  // place, so `tab=graph&q=a` becomes `tab=overview&q=a`.
  return withoutRelationalGraph(withParameter(`${path}?${query.replace(/^\?/, '')}`, 'tab', 'overview'))
}

/**
 * An explicit way back wins; the callers below work out their tab address only as the fallback.
 */
export function resolveBackTo(query: Query, fallback: string) {
  const backTo = query.get('backTo')
  return isStudioPath(backTo) ? backTo : fallback
}

export function resolveProjectBackHref(
  query: Query,
  { projectBasePath, fallbackPath }: { projectBasePath: string; fallbackPath: string },
) {
  const backTab = query.get('backTab')
  return resolveBackTo(query, isBackTab(backTab) ? `${projectBasePath}?tab=${backTab}` : fallbackPath)
}

export function resolveUniverseBackHref(
  query: Query,
  { universeSegment, listFallbackPath }: { universeSegment: string; listFallbackPath: string },
) {
  const backTab = query.get('backTab')
  // Reading has decoded the id, so it is encoded again below. A slash in it would otherwise split
  // one path segment into two.
  const backProject = query.get('backProject')
  if (!isBackTab(backTab)) return resolveBackTo(query, listFallbackPath)
  return resolveBackTo(
    query,
    backProject
      ? movieTabHref(universeSegment, encodeURIComponent(backProject), backTab)
      : universeTabHref(universeSegment, backTab),
  )
}

/**
 * The overview is what the bare path stands for, so it needs no parameter here; universeTabHref
 * and movieTabHref do name it.
 */
export function tabHref(path: string, tab: string) {
  return tab === 'overview' ? path : `${path}?tab=${tab}`
}

export function universeTabHref(universe: string, tab: string) {
  return `/studio/universes/${universe}?tab=${tab}`
}

export function movieTabHref(universe: string, movie: string, tab: string) {
  return `/studio/universes/${universe}/movies/${movie}?tab=${tab}`
}

/** Names the tab first and carries every other parameter along. */
export function tabHrefWithParams(
  path: string,
  tab: string,
  parameters: Record<string, string | string[] | null | undefined>,
) {
  const query = new URLSearchParams({ tab })
  for (const [name, value] of Object.entries(parameters)) {
    // The tab is in the query already; appending would give it twice.
    if (name === 'tab') continue
    // Null becomes an empty list and adds nothing, a text adds one parameter, and a list adds one
    // for each value: `tag=a&tag=b`.
    for (const single of [value ?? []].flat()) query.append(name, single)
  }
  return `${path}?${query}`
}

/**
 * The one place where a query is changed. The fragment stays last, and a query left empty loses
 * its question mark. The whole query is written anew, so a `%20` in another parameter comes out as
 * `+`.
 */
function withParameter(address: Address, name: string, value: string | undefined) {
  const { path, query, fragment } = splitHref(address)
  const parameters = new URLSearchParams(query)
  if (value === undefined) parameters.delete(name)
  else parameters.set(name, value)
  return `${path}${parameters.size > 0 ? `?${parameters}` : ''}${fragment}`
}
