/*
 * Finds the record that a request means and changes which media it shows. A gallery is read as a
 * field of the record, but its entries are rows of media_links, so adding and removing write there
 * and then pass the record to the store with no changed field. Both first normalise the address
 * and pick the field by the medium's type. setEntityMedium adds to the gallery and then sets a
 * field of the record itself.
 */
import { randomUUID } from 'node:crypto'
import type { MediaAssetType } from '@/frontend/lib/media/media-asset'
import { linkedKinds } from '../records/linked-fields'
import { normaliseMediaUrl } from '../records/media-address'
import { addLink } from '../records/media-links'
import { notFound, Refusal } from '../records/refusal'
import type { Fields, Store, StoredRecord } from '../records/store'
import { findAssetByUrl, type StoredAsset } from './stored-assets'

/** Scenes show media in two places. */
export type SceneTarget = 'gallery' | 'storyboard'

/**
 * Both 3D types share one field; galleryEntry tells them apart by kind.
 */
const galleryFields = new Map([
  ['image', 'gallery_images'],
  ['video', 'gallery_videos'],
  ['audio', 'gallery_audios'],
  ['model_3d', 'gallery_3d'],
  ['splat_3d', 'gallery_3d'],
])
const storyboardFields = new Map([
  ['image', 'storyboard_urls'],
  ['video', 'storyboard_videos'],
])

function galleryField(entity: StoredRecord, type: string, target: SceneTarget): string {
  // Only a scene has a storyboard, and it takes pictures and videos. Anything else falls back to
  // the gallery: audio sent to a scene's storyboard lands in gallery_audios.
  const onStoryboard = entity.kind === 'scene' && target === 'storyboard' && storyboardFields.get(type)
  const field = onStoryboard || galleryFields.get(type)
  if (!field) throw new Refusal(400, 'Galleries hold pictures, videos, sounds, models and splats.')
  return field
}

/** The kinds of record that a request means by a type. */
function kindsOf(type: unknown): string[] {
  // A type outside linkedKinds gives an empty list, which makes checkEntity refuse it.
  return type === 'project' ? ['movie', 'book'] : linkedKinds.filter((kind) => kind === type)
}

/** The entity that a request names by type and id. */
export function findEntity(store: Store, type: unknown, id: unknown, universeId?: unknown): StoredRecord {
  const kinds = kindsOf(type)
  const entity = typeof id === 'string' ? store.find(kinds, id) : undefined
  // A record without a universeId is compared by its own id, so a universe counts as lying in
  // itself. A record of another universe is answered as not found.
  const isElsewhere = universeId && entity && (entity.universeId ?? entity.id) !== universeId
  if (!entity || isElsewhere) throw notFound(kinds[0] ?? 'entity')
  return entity
}

/** Checks that an entity is there, without reading its galleries. */
export function checkEntity(store: Store, type: string, id: string): void {
  const kinds = kindsOf(type)
  if (!kinds.includes(store.lineage(id)[0]?.kind ?? '')) throw notFound(kinds[0] ?? 'entity')
}

/** Puts an address into a gallery, where it stands once. */
export function addToGallery(
  store: Store,
  entity: StoredRecord,
  type: string,
  address: string,
  target: SceneTarget = 'gallery',
): void {
  const url = normaliseMediaUrl(address)
  const field = galleryField(entity, type, target)
  if (holds(entity, field, url)) return
  // Entries of gallery_3d are objects with details of their own; the other fields need only the
  // address.
  const entry = field === 'gallery_3d' ? galleryEntry(type, url, findAssetByUrl(store, url)) : undefined
  addLink(store.database, store.userId, entity, { field, url, entry })
  store.change(entity, {})
}

export function removeFromGallery(
  store: Store,
  entity: StoredRecord,
  type: string,
  address: string,
  target: SceneTarget = 'gallery',
): void {
  const url = normaliseMediaUrl(address)
  const field = galleryField(entity, type, target)
  if (!holds(entity, field, url)) return
  store.database
    .sql('DELETE FROM media_links WHERE owner_id = ? AND field = ? AND url = ?')
    .run(entity.id, field, url)
  store.change(entity, {})
}

/** Makes an asset an entity's cover, profile sound or reference picture. It then also stands in the gallery. */
export function setEntityMedium(
  store: Store,
  entity: StoredRecord,
  { url, summary: { type } }: StoredAsset,
  field: string,
): void {
  // Comes first, so an asset whose type no gallery takes is refused before the field is set.
  addToGallery(store, entity, type, url)
  store.change(entity, { [field]: url })
}

/**
 * Sounds pass too, as profile_audio; both 3D types are refused.
 */
export function coverField(type: MediaAssetType): string {
  if (type === 'image' || type === 'video' || type === 'audio') return `profile_${type}`
  throw new Refusal(400, 'A cover is a picture or a video.')
}

/**
 * Compares exactly, so callers pass a normalised url. Entries are plain addresses or objects with
 * a url, and a missing field counts as an empty gallery.
 */
function holds(entity: StoredRecord, field: string, url: string): boolean {
  const gallery = (entity.fields[field] ?? []) as (string | { url: string })[]
  return gallery.some((item) => (typeof item === 'string' ? item : item.url) === url)
}

/**
 * An address without an asset still gets a full entry: a fresh id, the present time, the source
 * upload and no thumbnail.
 */
function galleryEntry(type: string, url: string, asset: StoredAsset | undefined): Fields {
  return {
    id: asset?.id ?? randomUUID(),
    kind: type === 'splat_3d' ? 'splat' : 'glb',
    url,
    thumbnail_url: asset?.summary.thumbnail_url ?? null,
    source: asset?.summary.source === 'generated' ? 'generated' : 'upload',
    provider: null,
    metadata: asset?.metadata ?? {},
    created_at: asset?.summary.created_at ?? new Date().toISOString(),
  }
}
