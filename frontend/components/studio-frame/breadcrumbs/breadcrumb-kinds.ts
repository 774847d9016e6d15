import { text } from '@/frontend/lib/language/text'
import type { RecentWorkKind } from '@/frontend/lib/navigation/recent-work'
import type { BreadcrumbKind } from '@/frontend/lib/studio-frame/breadcrumbs/breadcrumb-tree'

/** The titles of the sibling menus. */
export const breadcrumbKindLabels: Record<BreadcrumbKind, string> = {
  universes: text('Universes'),
  movies: text('Movies'),
  books: text('Books'),
  scenes: text('Scenes'),
  storyboards: text('Sequences'),
  cuts: text('Cuts'),
  chapters: text('Chapters'),
  characters: text('Characters'),
  places: text('Places'),
  items: text('Items'),
}

const recentWorkKinds: Record<string, RecentWorkKind | undefined> = {
  universes: 'universe',
  movies: 'movie',
  books: 'book',
  scenes: 'scene',
  characters: 'character',
  places: 'place',
  items: 'item',
}

/** What a path segment's records are called among recent work; others are not kept there. */
export const recentWorkKindOf = (segment: string) => recentWorkKinds[segment]
