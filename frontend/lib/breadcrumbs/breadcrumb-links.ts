import {
  breadcrumbAddress,
  type BreadcrumbAncestors,
  type BreadcrumbKind,
  breadcrumbTreeConfig,
} from './breadcrumb-tree'

/** A list of records that a menu offers below one of its items. */
export interface BreadcrumbChildKind {
  type: BreadcrumbKind
  label: string
}

export const universeChildKinds: readonly BreadcrumbChildKind[] = [
  { type: 'characters', label: 'Characters' },
  { type: 'places', label: 'Places' },
  { type: 'items', label: 'Items' },
  { type: 'movies', label: 'Movies' },
  { type: 'books', label: 'Books' },
]

export const movieChildKinds: readonly BreadcrumbChildKind[] = [
  { type: 'scenes', label: 'Scenes' },
  { type: 'cuts', label: 'Cuts' },
]

export const bookChildKinds: readonly BreadcrumbChildKind[] = [{ type: 'chapters', label: 'Chapters' }]

export function universeChildPath(universeId: string, kind: BreadcrumbKind): string | undefined {
  return listPage(kind, { universes: universeId })
}

/** Where the list of a project's scenes, Cuts or chapters stands. */
export function projectChildPath(ancestors: BreadcrumbAncestors, child: BreadcrumbKind): string | undefined {
  return listPage(child, ancestors)
}

function listPage(kind: BreadcrumbKind, ancestors: BreadcrumbAncestors): string | undefined {
  const address = breadcrumbAddress(kind, ancestors)
  return address && `/studio${address}`
}

const createLabels: Partial<Record<BreadcrumbKind, string>> = {
  universes: 'Create universe',
  movies: 'Create movie',
  books: 'Create book',
  characters: 'Create character',
  places: 'Create place',
  items: 'Create item',
}

/** The form that makes another record of this kind, where there is one. */
export function breadcrumbCreateLink(kind: BreadcrumbKind, ancestors: BreadcrumbAncestors) {
  const label = createLabels[kind]
  const href = breadcrumbTreeConfig(kind).buildHref(ancestors, 'new')
  return label && href ? { href, label } : undefined
}
