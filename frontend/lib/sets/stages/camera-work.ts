import { forgetUnsavedForm } from '@/frontend/lib/autosave/unsaved-forms'
import type { FilmedSet } from './camera-videos'

/** Where a camera path waits that isn't saved, and a film that the service doesn't have yet. */
export const cameraWorkOf = ({ mediaId, placeId }: FilmedSet) => ({
  path: `${placeId}/${mediaId}/camera path`,
  film: `${placeId}/${mediaId}/film`,
})

/** Gives up what only the window has of the cameras in a set. */
export function dropCameraWork(set: FilmedSet) {
  for (const place of Object.values(cameraWorkOf(set))) forgetUnsavedForm(place)
}
