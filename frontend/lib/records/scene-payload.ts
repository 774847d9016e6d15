import { isRecord } from '../values/json-record'
import { contextReferences, type Scene } from './scene'

type Normalize = (value: unknown) => unknown

const list: Normalize = (value) => (Array.isArray(value) ? value : undefined)
const panels: Normalize = (value) => (Array.isArray(value) ? value.map(panelMedia) : undefined)

/** The fields of a scene that a save may change, each as the service takes it. Undefined isn't sent. */
const savedFields = {
  title: (value) => value,
  content: (value) => value,
  description: (value) => (typeof value === 'string' ? value : ''),
  order: (value) => (typeof value === 'number' ? value : 0),
  context: contextReferences,
  profile_image: (value) => (typeof value === 'string' ? value : undefined),
  storyboard_urls: list,
  storyboard_videos: list,
  gallery_images: list,
  gallery_videos: list,
  gallery_audios: list,
  storyboard_image_urls: panels,
  storyboard_video_urls: panels,
  stage_data: (value) => (isRecord(value) ? value : undefined),
  focal_point: (value) => (value === null || isPoint(value) ? value : undefined),
} satisfies Partial<Record<keyof Scene, Normalize>>

/** The body of a scene's save. What `scene` leaves out stays as it is stored. */
export function normalizeScenePayload(scene: Partial<Scene>): Partial<Scene> {
  const given = Object.entries(savedFields).filter(([field]) => Object.hasOwn(scene, field))
  return Object.fromEntries(
    given.map(([field, normalize]) => [field, normalize(scene[field as keyof Scene])]),
  )
}

/** Older scenes hold one address for each panel in place of a list. */
function panelMedia(panel: unknown): string[] {
  if (typeof panel === 'string') return panel.trim() ? [panel.trim()] : []
  return Array.isArray(panel) ? panel.filter((url) => typeof url === 'string' && url.trim() !== '') : []
}

function isPoint(value: unknown): boolean {
  return isRecord(value) && typeof value.x === 'number' && typeof value.y === 'number'
}
