/*
 * Holds the wording, icon and card shape of each shelf in one table, looked up by kind. Because
 * the table is a `Record` over `ShelfKind`, a new kind doesn't compile until it has a full entry.
 */
import { Clapperboard, type LucideIcon, Users } from 'lucide-react'
import { BookIcon, ItemIcon, PlaceIcon } from '@/frontend/components/entity-chrome/entity-type-icon'
import type { EntityListLayout } from '@/frontend/components/ui/entity-list-layouts'

/**
 * Wider than `ListedEntityKind`, which has no movies or books, so a value of this type can't go
 * straight to `listedEntityCard`.
 */
export type ShelfKind = 'character' | 'place' | 'item' | 'movie' | 'book'

interface ShelfPage {
  title: string
  /**
   * Lucide's icons and the app's own entity icons share this type, so a page can render either in
   * the same way.
   */
  icon: LucideIcon
  /**
   * Places and movies use the wide rail, while characters, items and books use the tall one.
   */
  cardLayout: EntityListLayout
  searchPlaceholder: string
  createLabel: string
  emptyHint: string
}

/** What the lists across all universes say, in English. */
export const SHELF_PAGE_CONFIG: Record<ShelfKind, ShelfPage> = {
  character: {
    title: 'Characters',
    icon: Users,
    cardLayout: 'railTall',
    searchPlaceholder: 'Search characters...',
    createLabel: 'Create Character',
    emptyHint: 'Create your first character inside a universe to bring it to life.',
  },
  place: {
    title: 'Places',
    icon: PlaceIcon,
    cardLayout: 'railWide',
    searchPlaceholder: 'Search places...',
    createLabel: 'Create Place',
    emptyHint: 'Place your first location inside a universe to start building scenes.',
  },
  item: {
    title: 'Items',
    icon: ItemIcon,
    cardLayout: 'railTall',
    searchPlaceholder: 'Search items...',
    createLabel: 'Create Item',
    emptyHint: 'Catalog your first prop, weapon, or relic to use across scenes.',
  },
  movie: {
    title: 'Movies',
    icon: Clapperboard,
    cardLayout: 'railWide',
    searchPlaceholder: 'Search movies...',
    createLabel: 'Create Movie',
    emptyHint: 'Create a movie to start drafting scenes, stages, cuts, and media.',
  },
  book: {
    title: 'Books',
    icon: BookIcon,
    cardLayout: 'railTall',
    searchPlaceholder: 'Search books...',
    createLabel: 'Create Book',
    emptyHint: 'Create a book, comic, or manga to start designing chapters and pages.',
  },
}
