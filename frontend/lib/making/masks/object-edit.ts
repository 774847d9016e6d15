import type { MediaTarget } from '@/frontend/lib/worlds/entity-media/entity-media-requests'

/**
 * Asks `POST /api/ai/object-edit` to change one object of a picture. The answer is a generation under way, whose picture
 * is read from `objectEditPreview` when it is completed.
 */
export interface ObjectEditRequest extends MediaTarget {
  sourceUrl: string
  assetId?: string
  /** In US dollars. What would cost more is refused. */
  maxCost: number
  /** A PNG of the picture's size as a data address, white where the object is and black elsewhere. */
  mask: string
  prompt: string
}

export const objectEditPreview = (generationId: string) =>
  `/api/ai/object-edit/${encodeURIComponent(generationId)}/preview`
