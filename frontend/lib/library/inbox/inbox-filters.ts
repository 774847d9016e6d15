import { AudioLines, Box, Image, Inbox, type LucideIcon, Video } from 'lucide-react'
import { text } from '@/frontend/lib/language/text'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'

/** Models and splats are one kind here. */
export type InboxFilterType = 'all' | 'image' | 'video' | 'audio' | '3d'

export interface InboxFilters {
  type: InboxFilterType
  sort: 'newest' | 'oldest'
}

export const DEFAULT_INBOX_FILTERS: InboxFilters = { type: 'all', sort: 'newest' }

export const INBOX_TYPE_FILTER_OPTIONS: { value: InboxFilterType; label: string; icon: LucideIcon }[] = [
  { value: 'all', label: text('All'), icon: Inbox },
  { value: 'image', label: text('Images'), icon: Image },
  { value: 'video', label: text('Videos'), icon: Video },
  { value: 'audio', label: text('Audio'), icon: AudioLines },
  { value: '3d', label: text('3D'), icon: Box },
]

export const INBOX_SORT_OPTIONS: { value: InboxFilters['sort']; label: string }[] = [
  { value: 'newest', label: text('Latest first') },
  { value: 'oldest', label: text('Oldest first') },
]

export function inboxFilterType(mediaType: string): InboxFilterType {
  if (mediaType === 'model_3d' || mediaType === 'splat_3d') return '3d'
  return mediaType === 'image' || mediaType === 'video' || mediaType === 'audio' ? mediaType : 'all'
}

/** The kind to which the picker around the inbox is bound; without one the choice is free. */
export function inboxLockedType(pickerType: string | undefined): InboxFilterType | undefined {
  return pickerType === undefined ? undefined : inboxFilterType(pickerType)
}

/** Takes the items as the service lists them, the newest first. */
export function filterInboxItems<Item extends Pick<MediaAsset, 'type'>>(
  items: readonly Item[],
  { type, sort }: InboxFilters,
): Item[] {
  const shown = items.filter((item) => type === 'all' || inboxFilterType(item.type) === type)
  return sort === 'oldest' ? shown.reverse() : shown
}

export function countInboxItemsByType(
  items: readonly Pick<MediaAsset, 'type'>[],
): Record<InboxFilterType, number> {
  const counts = { all: 0, image: 0, video: 0, audio: 0, '3d': 0 }
  for (const { type } of items) counts[inboxFilterType(type)] += 1
  return { ...counts, all: items.length }
}

type Findable = Pick<MediaAsset, 'type' | 'canonical_url' | 'name'> & { tags?: readonly string[] | null }

/** A search through the items by file name, type and tags. Their words are gathered once, when first needed. */
export function findInboxItems<Item extends Findable>(items: Item[]): (search: string) => Item[] {
  let words: string[] | undefined
  return (search) => {
    const sought = search.trim().toLowerCase()
    if (!sought) return items
    const gathered = (words ??= items.map(({ type, canonical_url, name, tags }) =>
      [name, inboxFileName(canonical_url), type.replace('_', ' '), ...(tags ?? [])].join('\n').toLowerCase(),
    ))
    return items.filter((_item, index) => gathered[index]?.includes(sought))
  }
}

/** The name under which an item is shown and found. */
export function inboxFileName(address: string): string {
  try {
    const piece = lastPiece(new URL(address, 'https://inbox.invalid').pathname)
    return piece ? decodeURIComponent(piece) : unnamed
  } catch {
    return lastPiece(address) ?? unnamed
  }
}

const unnamed = text('Inbox file')
const lastPiece = (path: string) => path.split('/').findLast(Boolean)
