import type { EntityMediaRecord } from '@/frontend/lib/records/entity-records'

/** The newest pictures of an entity, without its portrait. New ones stand last in a gallery. */
export function pickGalleryImages(
  {
    profile_image: profile,
    gallery_images: gallery,
  }: Pick<EntityMediaRecord, 'profile_image' | 'gallery_images'>,
  limit = 8,
): string[] {
  const newest = new Set((gallery ?? []).filter(Boolean).toReversed())
  newest.delete(profile ?? '')
  return [...newest].slice(0, limit)
}
