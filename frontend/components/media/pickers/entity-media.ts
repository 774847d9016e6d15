import { text } from '@/frontend/lib/language/text'
import type { MediaDestination } from '@/frontend/lib/library/use-media-destinations'
import type { MediaAsset, MediaAssetType } from '@/frontend/lib/media/media-asset'
import type { MediaSummary } from '@/frontend/lib/media/use-media-summaries'
import type { EntityMediaRecord, Gallery3dEntry } from '@/frontend/lib/records/entity-records'

/** The media of an entity, type by type. Splats stand among the models. */
export const ENTITY_MEDIA_TABS: { id: EntityMediaTab; label: string }[] = [
  { id: 'image', label: text('Images') },
  { id: 'video', label: text('Videos') },
  { id: 'audio', label: text('Audio') },
  { id: '3d', label: text('3D') },
]

export type EntityMediaTab = 'image' | 'video' | 'audio' | '3d'

export const tabOfType = (type: MediaAssetType): EntityMediaTab =>
  type === 'model_3d' || type === 'splat_3d' ? '3d' : type

/** Each address once, the profile first. */
export function entityMediaUrlsForTab(media: EntityMediaRecord, tab: EntityMediaTab): string[] {
  const addresses = {
    image: () => [media.profile_image, ...(media.gallery_images ?? [])],
    video: () => [media.profile_video, ...(media.gallery_videos ?? [])],
    audio: () => media.gallery_audios ?? [],
    '3d': () => (media.gallery_3d ?? []).map(({ url }) => url),
  }[tab]()
  return [...new Set(addresses.map((address) => address?.trim() ?? ''))].filter(Boolean)
}

/** Lists tell little of the media of universes, movies and books: those are always offered. */
export function entityHasMediaOfType({ type, media }: MediaDestination, wanted?: MediaAssetType): boolean {
  if (!wanted || ['universe', 'movie', 'book'].includes(type)) return true
  return entityMediaUrlsForTab(media, tabOfType(wanted)).length > 0
}

/** The library's record of a file, or what the entity itself tells of a 3D file that the library doesn't know. */
export function assetOfFile(
  url: string,
  summary: MediaSummary | undefined,
  { media, universeId, wanted }: { media: EntityMediaRecord; universeId: string; wanted?: MediaAssetType },
): MediaAsset | undefined {
  const entry = media.gallery_3d?.find((file) => file.url.trim() === url)
  const asset = summary?.id ? (summary as MediaAsset) : entry && gallery3dEntryToAsset(entry, universeId)
  return asset && (!wanted || tabOfType(asset.type) === tabOfType(wanted)) ? asset : undefined
}

function gallery3dEntryToAsset(entry: Gallery3dEntry, universeId: string): MediaAsset {
  return {
    id: entry.id,
    type: entry.kind === 'splat' ? 'splat_3d' : 'model_3d',
    canonical_url: entry.url,
    thumbnail_url: entry.thumbnail_url ?? undefined,
    universe_id: universeId,
    role: 'concept',
    status: 'draft',
    source: entry.source === 'generated' ? 'generated' : 'uploaded',
    favorite: false,
    tags: [],
  }
}
