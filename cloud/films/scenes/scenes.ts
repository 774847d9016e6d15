import { portraitsOf } from '@/cloud/media/portraits'
import { checkMediaFields } from '@/cloud/media/sent-media-fields'
import { arePanels, panelFields } from '@/cloud/media/storyboard-panels'
import { Refusal } from '@/cloud/records/refusal'
import type { Fields, Store, StoredRecord } from '@/cloud/records/store'
import { type Call, type Family, shownRecord } from '@/cloud/requests/family'
import { inProject } from '@/cloud/requests/in-project'
import { sentFocalPoint } from '@/cloud/worlds/focal-points'
import {
  contextReferences,
  normalizeContext,
  type Scene,
  type SceneReference,
} from '@/frontend/lib/records/scene'
import { shotFramesOf } from '../shots/shot-frames'

export const sceneFields: Partial<Scene> = {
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
}

export const scenes: Family<Scene> = {
  kind: 'scene',
  path: inProject('scenes'),
  orderField: 'order',
  defaults: sceneFields,
  before: { create: acceptedScene, change: acceptedScene },
  show: shownScene,
  showInList: listedScene,
  routes: [
    {
      method: 'PUT',
      path: '/universes/:universe/movies/:movie/scenes/:scene/focal-point',
      run: (call) => shownScene(call.store.change(call.record, { focal_point: sentFocalPoint(call) }), call),
    },
  ],
}

function shownScene(scene: StoredRecord, { store }: Call): Fields {
  return showScene(scene, (kind, reference) => described(kind, reference, store))
}

/** By the request's store, so that one look finds those of a whole list. */
const frames = new WeakMap<Store, Map<string, string[]>>()

/** A list names what its scenes refer to; the same long descriptions in every scene would make it slow. */
function listedScene(scene: StoredRecord, { store, record: movie }: Call): Fields {
  const found = frames.get(store) ?? shotFramesOf(movie, store)
  frames.set(store, found)
  const shown = showScene(scene, (kind, reference) => {
    const { id, name, profile_image, is_deleted } = described(kind, reference, store)
    return { id, name, profile_image, is_deleted }
  })
  return { ...shown, shot_frame_urls: found.get(scene.id) ?? [] }
}

function showScene(
  scene: StoredRecord,
  show: (kind: string, reference: SceneReference) => SceneReference,
): Fields {
  const { characters, places, items } = normalizeContext(scene.fields.context)
  return {
    ...shownRecord(scene),
    order: scene.position,
    context: {
      characters: characters.map((reference) => show('character', reference)),
      places: places.map((reference) => show('place', reference)),
      items: items.map((reference) => show('item', reference)),
    },
  }
}

function acceptedScene(sent: Fields): Fields {
  // Lists add these from the shots. Stored, they would only grow old.
  const { shot_frame_urls: _frames, ...own } = sent
  const fields = checkMediaFields(own)
  const unreadable = panelFields.find((field) => field in fields && !arePanels(fields[field]))
  if (unreadable) throw new Refusal(400, `“${unreadable}” can’t hold what was sent.`)
  return 'context' in fields ? { ...fields, context: contextReferences(fields.context) } : fields
}

/** By the request's store: the scenes of a movie mostly refer to the same few entities. */
const read = new WeakMap<Store, Map<string, SceneReference>>()

/** What a scene refers to, as it is now. An entity that was deleted leaves its name. */
function described(kind: string, reference: SceneReference, store: Store): SceneReference {
  const known = read.get(store) ?? new Map<string, SceneReference>()
  read.set(store, known)
  const entity = known.get(reference.id) ?? readEntity(kind, reference, store)
  known.set(reference.id, entity)
  return entity
}

function readEntity(kind: string, reference: SceneReference, store: Store): SceneReference {
  const entity = store.find(kind, reference.id)
  if (!entity) return { ...reference, is_deleted: true }
  const shown = shownRecord(entity) as unknown as SceneReference
  const { id, name, description, gallery_3d } = shown
  return { id, name, description, gallery_3d, ...portraitsOf(entity) }
}
