import { text } from '@/frontend/lib/language/text'
import type { MediaRole } from './media-asset'
import type { EntityAssetQuery } from './media-asset-api'
import { MEDIA_ROLE_OPTIONS } from './media-choices'
import {
  DEFAULT_MEDIA_FILTERS,
  hasActiveMediaFilters,
  hasMarks,
  type Marks,
  MEDIA_STATUS_FILTER_OPTIONS,
  type MediaFilters,
} from './media-filters'

/** How the gallery of an entity is narrowed and ordered. */
export interface MediaGalleryFilters extends MediaFilters {
  role: 'all' | MediaRole
  /** Shows archived media alone, whatever their status was; else they are left out. */
  showArchived: boolean
  sort: 'newest' | 'oldest' | 'favorites_first'
}

export const DEFAULT_MEDIA_GALLERY_FILTERS: MediaGalleryFilters = {
  ...DEFAULT_MEDIA_FILTERS,
  role: 'all',
  showArchived: false,
  sort: 'newest',
}

export const GALLERY_STATUS_OPTIONS = MEDIA_STATUS_FILTER_OPTIONS

export const GALLERY_ROLE_OPTIONS: { value: MediaGalleryFilters['role']; label: string }[] = [
  { value: 'all', label: text('All roles') },
  ...MEDIA_ROLE_OPTIONS,
]

export const GALLERY_SORT_OPTIONS: { value: MediaGalleryFilters['sort']; label: string }[] = [
  { value: 'newest', label: text('Newest first') },
  { value: 'oldest', label: text('Oldest first') },
  { value: 'favorites_first', label: text('Favorites first') },
]

/** Whether a filter may hide media. The order hides none. */
export function hasActiveGalleryFilters(filters: MediaGalleryFilters): boolean {
  return hasActiveMediaFilters(filters) || filters.role !== 'all' || filters.showArchived
}

/** What the service is asked for. Without an order it answers the oldest first. */
export function galleryAssetQuery({
  status,
  role,
  favoritesOnly,
  showArchived,
  sort,
  tags,
}: MediaGalleryFilters): Pick<EntityAssetQuery, 'status' | 'role' | 'favorite' | 'sort' | 'tags'> {
  return {
    ...(showArchived ? { status: 'archived' } : status !== 'all' && { status }),
    ...(role !== 'all' && { role }),
    ...(favoritesOnly && { favorite: true }),
    ...(tags.length > 0 && { tags }),
    ...(sort === 'newest' && { sort }),
  }
}

/** Narrows and orders a list that the service gave whole, the oldest first. */
export function applyGalleryFilters(
  urls: readonly string[],
  filters: MediaGalleryFilters,
  marksOf: (url: string) => Marks | undefined,
): string[] {
  const wanted = galleryAssetQuery(filters)
  const shown = urls.filter((url) => hasMarks(marksOf(url), wanted))
  if (filters.sort === 'newest') return shown.reverse()
  return filters.sort === 'oldest' ? shown : favoritesFirst(shown, marksOf)
}

export function favoritesFirst<Item>(
  items: readonly Item[],
  marksOf: (item: Item) => Marks | undefined,
): Item[] {
  const isFavorite = (item: Item) => Number(Boolean(marksOf(item)?.favorite))
  return [...items].sort((one, other) => isFavorite(other) - isFavorite(one))
}
