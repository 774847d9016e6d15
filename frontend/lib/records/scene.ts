import { isRecord } from '../values/json-record'
import { textIn } from '../values/stored-values'
import type { EntityMediaRecord, Gallery3dEntry } from './entity-records'

/** A scene of a movie. */
export interface Scene extends EntityMediaRecord {
  title: string
  description?: string
  /** The text that a scene had before it got a script of its own. */
  content?: string
  /** Its place in the movie, from 0. */
  order?: number
  context: SceneContext
  /** The frames of its shots, which only lists name. Older scenes hold their storyboard themselves, in what follows. */
  shot_frame_urls?: string[]
  storyboard_urls?: string[]
  /** One list for each panel. */
  storyboard_image_urls?: string[][]
  storyboard_videos?: string[]
  storyboard_video_urls?: string[][]
  /** The scene's 3D stages. */
  stage_data?: Record<string, unknown> | null
  created_at?: string
  updated_at?: string
}

/** The story world's entities that a scene refers to. */
export type SceneContext = Record<ContextKind, SceneReference[]>

type ContextKind = (typeof contextKinds)[number]

export interface SceneReference {
  id: string
  name: string
  /** The service adds these from the entity itself. */
  description?: string | null
  profile_image?: string | null
  reference_image?: string | null
  gallery_3d?: Gallery3dEntry[] | null
  /** The scene goes on naming what is gone. */
  is_deleted?: boolean
}

const contextKinds = ['characters', 'places', 'items'] as const

/** A scene as every reader may rely on it: its texts are texts, and its context has all three lists. */
export function normalizeScene(scene: Scene): Scene {
  return {
    ...scene,
    title: textIn(scene.title) ?? '',
    description: textIn(scene.description),
    content: textIn(scene.content),
    context: normalizeContext(scene.context),
  }
}

export function normalizeContext(context: unknown): SceneContext {
  return contextOf(context, (reference) => reference)
}

/** What is stored of a context. The rest belongs to the entities and would only grow old here. */
export function contextReferences(context: unknown): SceneContext {
  return contextOf(context, ({ id, name }) => ({ id, name }))
}

function contextOf(context: unknown, show: (reference: SceneReference) => SceneReference): SceneContext {
  const listOf = (kind: ContextKind) => {
    const list = isRecord(context) ? context[kind] : undefined
    return Array.isArray(list) ? list.filter(isReference).map(show) : []
  }
  return { characters: listOf('characters'), places: listOf('places'), items: listOf('items') }
}

const isReference = (value: unknown): value is SceneReference =>
  isRecord(value) && typeof value.id === 'string'
