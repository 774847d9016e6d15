/*
 * Builds numbered names for a gallery's media, and file names for downloads by adding an
 * extension.
 */
import { mediaFileExtension } from '@/frontend/components/media/tiles/gallery-files'
import { fileNameSlug } from '@/frontend/lib/media/file-name-slug'
import type { MediaGalleryProps } from './gallery-props'

type Owner = Pick<MediaGalleryProps, 'mediaType' | 'entityType' | 'entityName'>

/** What a medium of a gallery is called after its entity and its place there. */
export function mediaName({ mediaType, entityType, entityName = '' }: Owner, index: number): string {
  // A blank entity name falls back to the media type: the first sound of an unnamed scene becomes
  // scene-audio-audio-1.
  const owner = entityName.trim() ? fileNameSlug(entityName) : mediaType
  const isSceneSound = entityType === 'scene' && mediaType === 'audio'
  // The index counts from 0, the name from 1.
  return `${isSceneSound ? 'scene-' : ''}${owner}-${mediaType}-${index + 1}`
}

export const downloadName = (gallery: Owner, url: string, index: number): string =>
  `${mediaName(gallery, index)}.${mediaFileExtension(gallery.mediaType, url)}`
