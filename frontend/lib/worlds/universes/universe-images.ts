import { readIfAllowed } from '@/frontend/lib/api/record-request'
import { entityListApiPath } from '@/frontend/lib/cache/entity-keys'
import { text } from '@/frontend/lib/language/text'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import type { EntityMediaRecord } from '@/frontend/lib/records/entity-records'
import { scenesApiPath } from '@/frontend/lib/records/scene-requests'

/** The pictures of one entity of a universe. */
export interface UniverseImageEntry {
  /** For example "scene-7". */
  id: string
  type: 'character' | 'place' | 'item' | 'movie' | 'scene' | 'book'
  name: string
  image?: string
  /** What the entity looks like; of a movie or book, its cover. */
  referenceImage?: string
  galleryImages: string[]
}

type Owner = Pick<EntityMediaRecord, 'id' | 'profile_image' | 'reference_image' | 'gallery_images'> & {
  name?: string
}
type SceneOwner = Owner & { title?: string; shot_frame_urls?: string[] }

const kinds = ['character', 'place', 'item', 'movie', 'book'] as const

/** A list that the service refuses is missing, so the other pictures can still be found. */
export async function readUniverseImages(universeId: string): Promise<UniverseImageEntry[]> {
  const lists = await Promise.all(
    kinds.map((kind) => readIfAllowed<Owner[]>(entityListApiPath(kind, universeId))),
  )
  // Nothing at all would look as if the work were gone.
  if (lists.every((list) => !list)) throw new Error(text('Failed to load images'))

  const [characters = [], places = [], items = [], movies = [], books = []] = lists.map((list) => list ?? [])
  const entries = [
    ...entriesOf('character', characters),
    ...entriesOf('place', places),
    ...entriesOf('item', items),
  ]
  for (const movie of movies) {
    entries.push(...entriesOf('movie', [movie]))
    // One after the other: a long-running series would ask the service for all its seasons at once.
    entries.push(...(await readSceneImages(universeId, movie.id)))
  }
  return [...entries, ...entriesOf('book', books)]
}

async function readSceneImages(universeId: string, movieId: string): Promise<UniverseImageEntry[]> {
  try {
    const scenes = await readIfAllowed<SceneOwner[]>(scenesApiPath(universeId, movieId))
    return (scenes ?? []).flatMap((scene) =>
      entryOf('scene', scene, scene.title || `Scene ${scene.id}`, sceneImageUrls(scene)),
    )
  } catch (failure) {
    console.error(`Failed to fetch scenes for movie ${movieId}:`, failure)
    return []
  }
}

const entriesOf = (type: UniverseImageEntry['type'], owners: Owner[]) =>
  owners.flatMap((owner) => entryOf(type, owner, owner.name ?? '', uniqueImageUrls(owner)))

function entryOf(
  type: UniverseImageEntry['type'],
  owner: Owner,
  name: string,
  galleryImages: string[],
): UniverseImageEntry[] {
  const [image] = galleryImages
  if (!image) return []
  const isProject = type === 'movie' || type === 'book'
  const referenceImage = (isProject ? owner.profile_image : owner.reference_image)?.trim() || undefined
  return [{ id: `${type}-${owner.id}`, type, name, image, referenceImage, galleryImages }]
}

/** All pictures of a record, the one that tells what it looks like first. */
export function uniqueImageUrls({
  reference_image,
  profile_image,
  gallery_images,
}: Partial<Owner>): string[] {
  const urls = [reference_image?.trim(), profile_image?.trim(), ...(gallery_images ?? [])]
  return [...new Set(urls.filter((url) => typeof url === 'string' && url !== ''))] as string[]
}

/** A scene's own pictures, then the frames of its shots. These may be the same file under another address. */
export function sceneImageUrls(scene: Partial<SceneOwner>): string[] {
  const gallery_images = [...(scene.gallery_images ?? []), ...(scene.shot_frame_urls ?? [])]
  const files = new Map<string, string>()
  for (const url of uniqueImageUrls({ ...scene, gallery_images })) {
    const file = toProxyMediaUrl(url)
    if (!files.has(file)) files.set(file, url)
  }
  return [...files.values()]
}

/** What a model should see of an entity. Movies and books seldom have more than a cover. */
export function referenceImagesOfEntry({
  type,
  image,
  referenceImage,
  galleryImages,
}: UniverseImageEntry): string[] {
  const isProject = type === 'movie' || type === 'book'
  const shown = referenceImage?.trim() || (isProject && (image?.trim() || galleryImages.find(Boolean)))
  return shown ? [shown] : []
}
