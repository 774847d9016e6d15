/*
 * Works out how a record's media fields look once a medium is added, removed or put to use. The
 * kind decides the place: 3D kinds go to gallery_3d, which holds objects, the others to one of
 * three lists of URLs. Putting a medium to use also adds it to its gallery, and taking it from a
 * list of URLs also empties the fields that hold it. An edit with nothing to change may return the
 * very record it was given.
 */
import type { MediaAssetType } from '@/frontend/lib/media/media-asset'
import { toStoredMediaPath } from '@/frontend/lib/media/media-urls'
import type { EntityMediaRecord, Gallery3dEntry } from '@/frontend/lib/records/entity-records'

/** Pure edits of an entity's media fields: record in, new record out. */

type ProfileField = 'profile_image' | 'profile_video' | 'profile_audio'

/**
 * A kind that is missing here can't be a profile medium, and setProfileMediaOnRecord returns the
 * record unchanged for it.
 */
const profileFields: Partial<Record<MediaAssetType, ProfileField>> = {
  image: 'profile_image',
  video: 'profile_video',
  audio: 'profile_audio',
}

/**
 * Also serves as the test for 3D: a kind listed here belongs in gallery_3d.
 */
const entryKinds: Partial<Record<MediaAssetType, Gallery3dEntry['kind']>> = {
  model_3d: 'glb',
  splat_3d: 'splat',
}

/**
 * Whatever is neither video nor audio counts as an image, so 3D kinds have to be sorted out
 * beforehand, as addMediaToRecord does.
 */
function galleryField(kind: MediaAssetType) {
  if (kind === 'video') return 'gallery_videos'
  return kind === 'audio' ? 'gallery_audios' : 'gallery_images'
}

/** A gallery as it is shown: records may lack it, or hold empty places. */
export function filledEntries(gallery: readonly string[] | null | undefined): string[] {
  return (gallery ?? []).filter(Boolean)
}

export function addMediaToRecord(
  record: EntityMediaRecord,
  kind: MediaAssetType,
  url: string,
): EntityMediaRecord {
  return entryKinds[kind] ? addGallery3dEntry(record, kind, url) : addGalleryMediaToRecord(record, kind, url)
}

export function removeMediaFromRecord(
  record: EntityMediaRecord,
  kind: MediaAssetType,
  url: string,
): EntityMediaRecord {
  return entryKinds[kind]
    ? removeGallery3dEntry(record, url)
    : removeGalleryMediaFromRecord(record, kind, url)
}

export function addGalleryMediaToRecord<Entity extends EntityMediaRecord>(
  record: Entity,
  kind: MediaAssetType,
  url: string,
): Entity {
  const field = galleryField(kind)
  // The set keeps each URL once, at its first place: adding a.png to a.png, b.png changes nothing,
  // while c.png goes to the end.
  return { ...record, [field]: [...new Set([...filledEntries(record[field]), url])] }
}

export function removeGalleryMediaFromRecord<Entity extends EntityMediaRecord>(
  record: Entity,
  kind: MediaAssetType,
  url: string,
): Entity {
  const field = galleryField(kind)
  const others = filledEntries(record[field]).filter((held) => held !== url)
  return { ...record, [field]: others, ...clearedUses(record, kind, url) }
}

/** The profile and reference fields that hold a medium, emptied. */
export function clearedUses(
  record: EntityMediaRecord | undefined,
  kind: MediaAssetType,
  url: string,
): Partial<EntityMediaRecord> {
  const profile = profileFields[kind]
  // Only fields that hold exactly this URL appear in the result, so an empty object means that the
  // medium isn't in use. They are set to an empty text instead of being left out, because a field
  // left out of an update stays as it is stored.
  return {
    ...(profile && record?.[profile] === url && { [profile]: '' }),
    ...(kind === 'image' && record?.reference_image === url && { reference_image: '' }),
  }
}

export function setProfileMediaOnRecord<Entity extends EntityMediaRecord>(
  record: Entity,
  kind: MediaAssetType,
  url: string,
): Entity {
  const profile = profileFields[kind]
  return profile ? { ...addGalleryMediaToRecord(record, kind, url), [profile]: url } : record
}

export function setReferenceImageOnRecord<Entity extends EntityMediaRecord>(
  record: Entity,
  url: string,
): Entity {
  return { ...addGalleryMediaToRecord(record, 'image', url), reference_image: url }
}

export function addGallery3dEntry<Entity extends EntityMediaRecord>(
  record: Entity,
  kind: MediaAssetType,
  url: string,
): Entity {
  const entryKind = entryKinds[kind]
  const held = record.gallery_3d ?? []
  if (!entryKind || held.some((entry) => isSameFile(entry.url, url))) return record
  // The id and the time are made here for the edited record; they don't come from the service.
  const entry: Gallery3dEntry = {
    id: crypto.randomUUID(),
    kind: entryKind,
    url,
    source: 'upload',
    metadata: {},
    created_at: new Date().toISOString(),
  }
  return { ...record, gallery_3d: [...held, entry] }
}

export function removeGallery3dEntry<Entity extends EntityMediaRecord>(record: Entity, url: string): Entity {
  return { ...record, gallery_3d: (record.gallery_3d ?? []).filter((entry) => !isSameFile(entry.url, url)) }
}

/**
 * URLs that lead to the same stored path count as one file, even if they are written differently.
 */
const isSameFile = (one: string, other: string) => toStoredMediaPath(one) === toStoredMediaPath(other)
