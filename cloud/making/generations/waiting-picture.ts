import { getDefaultImageGenerationSettings } from '@/frontend/lib/making/generation-settings/image-settings'
import { toFrameBaseModel } from '@/frontend/lib/making/generations/frame-references'
import { buildCurrentImageOptions } from '@/frontend/lib/making/models/image-models'
import type { ResultPlaces } from './result-places'

/** At once, since each has its price. */
export const mostPictures = 12

/** One picture that is wanted and waits for its model: the price that is shown counts them. The chat keeps it: what the page sends back only names it. */
export interface WaitingPicture {
  id: string
  prompt: string
  /** The addresses of the pictures that it is made from. */
  references: string[]
  /** Its width and height, as in "3:4"; without one, the model's usual one. */
  shape?: string
  /** For what it is made, as generation requests name it. */
  owner: { universeId?: string; projectId?: string; entityType?: string; entityId?: string }
  places: ResultPlaces
  /** The shot whose Frame it becomes, as tools name it. What it shows stands there. */
  shot?: { universe_id: string; project_id: string; shot_id: string }
}

/** The request that makes it, as the Studio sends it. */
export function pictureRequest(
  { prompt, references, shape, owner, places }: Omit<WaitingPicture, 'id' | 'shot'>,
  chosen: string,
) {
  // It may have been chosen for others, too, that have references.
  const model = references.length > 0 ? chosen : toFrameBaseModel(chosen)
  const settings = {
    ...getDefaultImageGenerationSettings(),
    ...(shape && { aspectRatio: shape }),
    keepsShape: references.length > 0,
  }
  return {
    ...owner,
    model,
    prompt,
    settings: buildCurrentImageOptions(model, settings, references),
    result_places: places,
    trackProgress: true,
  }
}
