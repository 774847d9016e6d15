/*
 * Holds the wording, icon and card layout of each list across all universes. `useShelf` looks an
 * entry up by kind, gives the placeholder to the filters and spreads the rest into the page's
 * props, so the field names here are also prop names there.
 */
import { Clapperboard, type LucideIcon, Users } from 'lucide-react'
import { BookIcon, ItemIcon, PlaceIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import type { EntityListLayout } from '@/frontend/components/ui/entity-list-layouts'
import { text } from '@/frontend/lib/language/text'

/**
 * A kind added here won't compile until the config below has its entry. The word itself also
 * serves as the page's `itemNoun` and as the key to the plural in the link for creating.
 */
export type ShelfKind = 'character' | 'place' | 'item' | 'movie' | 'book'

interface ShelfPage {
  title: string
  icon: LucideIcon
  /**
   * Tall for characters, items and books, wide for places and movies.
   */
  cardLayout: EntityListLayout
  /**
   * Taken out before the spread; it reaches the page inside `search`.
   */
  searchPlaceholder: string
  createLabel: string
  emptyHint: string
}

/** What the lists across all universes say, in English. */
export const SHELF_PAGE_CONFIG: Record<ShelfKind, ShelfPage> = {
  character: {
    title: text('Characters'),
    icon: Users,
    cardLayout: 'railTall',
    searchPlaceholder: text('Search characters...'),
    createLabel: text('Create Character'),
    emptyHint: text('Create your first character inside a universe to bring it to life.'),
  },
  place: {
    title: text('Places'),
    icon: PlaceIcon,
    cardLayout: 'railWide',
    searchPlaceholder: text('Search places...'),
    createLabel: text('Create Place'),
    emptyHint: text('Place your first location inside a universe to start building scenes.'),
  },
  item: {
    title: text('Items'),
    icon: ItemIcon,
    cardLayout: 'railTall',
    searchPlaceholder: text('Search items...'),
    createLabel: text('Create Item'),
    emptyHint: text('Catalog your first prop, weapon, or relic to use across scenes.'),
  },
  movie: {
    title: text('Movies'),
    icon: Clapperboard,
    cardLayout: 'railWide',
    searchPlaceholder: text('Search movies...'),
    createLabel: text('Create Movie'),
    emptyHint: text('Create a movie to start drafting scenes, stages, cuts, and media.'),
  },
  book: {
    title: text('Books'),
    icon: BookIcon,
    cardLayout: 'railTall',
    searchPlaceholder: text('Search books...'),
    createLabel: text('Create Book'),
    emptyHint: text('Create a book, comic, or manga to start designing chapters and pages.'),
  },
}
