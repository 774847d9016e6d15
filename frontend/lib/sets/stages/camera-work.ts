import { forgetUnsavedForm } from '@/frontend/lib/autosave/unsaved-forms'
import { type SetBuildScope, wordsOfSet } from '../building/set-job'

/** Where a camera path waits that isn't saved, and a film that the service doesn't have yet. */
export const cameraWorkOf = (scope: SetBuildScope, mediaId: string) => ({
  path: wordsOfSet(scope, `${mediaId}/camera path`),
  film: wordsOfSet(scope, `${mediaId}/film`),
})

/** Gives up what only the window has of the cameras in a set. */
export function dropCameraWork(scope: SetBuildScope, mediaId: string) {
  for (const place of Object.values(cameraWorkOf(scope, mediaId))) forgetUnsavedForm(place)
}
