import { queryClient } from '@/frontend/lib/cache/query-client'
import { addEntityGalleryMedia } from '@/frontend/lib/worlds/entity-media/entity-media-requests'
import { invalidateEntityMedia } from '@/frontend/lib/worlds/entity-media/invalidate-entity-media'
import type { ChapterAddress } from './chapter-requests'

/**
 * Puts a picture that was made for a panel among the media of its book. It is paid, so it stays findable when another one
 * takes its place, or its panel is gone.
 */
export async function keepPanelArt(
  { universeId, projectId }: Omit<ChapterAddress, 'chapterId'>,
  imageUrl: string,
): Promise<void> {
  // A panel can lose its picture, too.
  if (!imageUrl) return
  try {
    await addEntityGalleryMedia({ entityType: 'book', entityId: projectId, universeId }, 'image', imageUrl)
    void invalidateEntityMedia(queryClient, 'book', universeId, projectId)
  } catch (failure) {
    console.error('Failed to add the picture to its book:', failure)
  }
}
