/*
 * Supplies the lists that a breadcrumb menu offers below a universe, movie or book, and builds
 * links to those lists and to the forms for new records. Addresses come from the breadcrumb tree,
 * so a missing ancestor id gives undefined instead of a broken link.
 */
import { text } from '@/frontend/lib/language/text'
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
  { type: 'characters', label: text('Characters') },
  { type: 'places', label: text('Places') },
  { type: 'items', label: text('Items') },
  { type: 'movies', label: text('Movies') },
  { type: 'books', label: text('Books') },
]

export const movieChildKinds: readonly BreadcrumbChildKind[] = [
  { type: 'scenes', label: text('Scenes') },
  { type: 'cuts', label: text('Cuts') },
]

export const bookChildKinds: readonly BreadcrumbChildKind[] = [{ type: 'chapters', label: text('Chapters') }]

/**
 * Only the universe's id is passed on, so a kind that lies deeper, such as `scenes`, gives
 * undefined.
 */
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

/**
 * A kind without a label here gets no create link, even where its address can be built.
 */
const createLabels: Partial<Record<BreadcrumbKind, string>> = {
  universes: text('Create universe'),
  movies: text('Create movie'),
  books: text('Create book'),
  characters: text('Create character'),
  places: text('Create place'),
  items: text('Create item'),
}

/** The form that makes another record of this kind, where there is one. */
export function breadcrumbCreateLink(kind: BreadcrumbKind, ancestors: BreadcrumbAncestors) {
  const label = createLabels[kind]
  // `new` takes the place of an id: `movies` in universe `u` gives
  // `/studio/universes/u/movies/new`.
  const href = breadcrumbTreeConfig(kind).buildHref(ancestors, 'new')
  return label && href ? { href, label } : undefined
}
