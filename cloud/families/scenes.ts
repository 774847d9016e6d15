/*
 * Stores the scenes of a project and shows them with what they refer to. On the way in,
 * `withReferences` passes the context through `contextReferences`; on the way out, `shownScene`
 * looks up each character, place and item again, so that renamed entities appear under their
 * present name. The focal point has a route of its own here, because its answer must also go
 * through `shownScene`.
 */
import { contextReferences, type SceneContext, type SceneReference } from '@/frontend/lib/scenes/scene'
import { type Call, type Family, shownRecord } from '../records/family'
import type { Fields, Store, StoredRecord } from '../records/store'
import { sentFocalPoint } from './focal-points'
import { inProject } from './in-project'

export const scenes: Family = {
  kind: 'scene',
  path: inProject('scenes'),
  orderField: 'order',
  defaults: {
    title: '',
    description: '',
    content: '',
    context: contextReferences({}),
    profile_image: '',
    gallery_images: [],
    gallery_videos: [],
    gallery_audios: [],
    storyboard_urls: [],
    storyboard_image_urls: [],
    storyboard_videos: [],
    storyboard_video_urls: [],
    stage_data: {},
  },
  before: { create: withReferences, change: withReferences },
  show: shownScene,
  routes: [
    {
      method: 'PUT',
      path: '/universes/:universe/movies/:movie/scenes/:scene/focal-point',
      run: (call) => shownScene(call.store.change(call.record, { focal_point: sentFocalPoint(call) }), call),
    },
  ],
}

/**
 * `order` is taken from the record's position and put after the spread, so it wins over a field of
 * the same name.
 */
export function shownScene(scene: StoredRecord, { store }: Pick<Call, 'store'>): Fields {
  const context = scene.fields.context as SceneContext
  return {
    ...shownRecord(scene),
    order: scene.position,
    context: {
      characters: context.characters.map((reference) => described('character', reference, store)),
      places: context.places.map((reference) => described('place', reference, store)),
      items: context.items.map((reference) => described('item', reference, store)),
    },
  }
}

/**
 * A change that does not mention the context must pass untouched; adding an empty one here would
 * wipe the stored references.
 */
function withReferences(fields: Fields): Fields {
  return 'context' in fields ? { ...fields, context: contextReferences(fields.context) } : fields
}

/** What a scene refers to, as it is now. An entity that was deleted leaves its name. */
function described(kind: string, reference: SceneReference, store: Store): SceneReference {
  const entity = store.find(kind, reference.id)
  if (!entity) return reference
  const { id, name, description, profile_image, reference_image, gallery_3d } = shownRecord(
    entity,
  ) as unknown as SceneReference
  return { id, name, description, profile_image, reference_image, gallery_3d }
}
