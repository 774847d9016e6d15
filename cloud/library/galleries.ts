/*
 * Puts a medium into a gallery or takes it out, for entities and scenes alike. Both routes read
 * the body through the same checks, so an addition and its removal are addressed in the same way.
 */
import { addToGallery, removeFromGallery, type SceneTarget } from '../media/entity-media'
import { Refusal } from '../records/refusal'
import { entityPaths } from '../requests/entity-paths'
import type { Call, RouteGroup } from '../requests/family'
import { inProject } from '../requests/in-project'

const path = [...entityPaths('media/gallery'), ...inProject('scenes/:scene/media/gallery')]

/** Puts media that exist already into an entity's gallery, or takes them out. The files themselves stay. */
export const galleries: RouteGroup = {
  routes: [
    { method: 'POST', path, run: (call) => addToGallery(call.store, call.record, ...sentMedium(call)) },
    {
      method: 'DELETE',
      path,
      run: (call) => removeFromGallery(call.store, call.record, ...sentMedium(call)),
    },
  ],
}

function sentMedium({ body }: Call): [type: string, url: string, target: SceneTarget] {
  const { url, media_type: type = 'image', scene_target: target } = body
  if (typeof url !== 'string' || !url.trim()) throw new Refusal(400, 'Choose a file first.')
  // A missing or unknown target counts as the gallery and is not refused.
  return [String(type), url, target === 'storyboard' ? 'storyboard' : 'gallery']
}
