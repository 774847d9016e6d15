/*
 * Maps a gallery's props onto the fields of the prompt builder and returns its text; name,
 * description and universe name become empty strings when the caller leaves them out.
 */
import { buildGalleryGenerationPrompt } from '@/frontend/components/media/gallery-prompt'
import type { MediaGalleryProps } from './gallery-props'

/** What the gallery tells a model of its entity. */
export function useGalleryContext({
  mediaType,
  entityType,
  entityName = '',
  entityDescription = '',
  universeName = '',
  customContext,
  entityContextSource,
}: MediaGalleryProps): string {
  return buildGalleryGenerationPrompt({
    entityType,
    name: entityName,
    description: entityDescription,
    universeName,
    mediaType,
    customContext,
    entity: entityContextSource,
  })
}
