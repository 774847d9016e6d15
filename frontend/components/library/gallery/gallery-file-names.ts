import { type GalleryMediaType, mediaFileExtension } from '@/frontend/components/media/tiles/gallery-files'
import { fileNameSlug } from '@/frontend/lib/media/file-name-slug'

/** What a medium of a gallery is called after its entity and its place there. */
export function mediaName(mediaType: GalleryMediaType, entityName: string, index: number): string {
  const owner = entityName.trim() ? fileNameSlug(entityName) : mediaType
  return `${owner}-${mediaType}-${index + 1}`
}

export function downloadName(
  mediaType: GalleryMediaType,
  entityName: string,
  url: string,
  index: number,
): string {
  return `${mediaName(mediaType, entityName, index)}.${mediaFileExtension(mediaType, url)}`
}
