import type { Collection } from './collections-api'

export type CoverMedium = NonNullable<Collection['preview_media']>[number]

/** What a collection's card shows of it: up to three pictures, else films. */
export function coverMedia(media: readonly CoverMedium[]): CoverMedium[] {
  return ['image', 'video'].flatMap((type) => media.filter((medium) => medium.type === type)).slice(0, 3)
}

/** The address of a medium's still, if it has one. */
export function coverPicture({ type, thumbnail_url, canonical_url }: CoverMedium): string | undefined {
  return thumbnail_url || (type === 'image' ? canonical_url : undefined)
}
