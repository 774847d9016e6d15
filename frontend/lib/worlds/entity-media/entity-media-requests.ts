/*
 * Sends the requests that read and change an entity's media. entityMediaUrl finds the address,
 * entityMediaRequest picks the way to send and supplies the failure text, and answers that hold a
 * record go through readStored before they are returned. Scenes are the exception throughout: they
 * live under a movie, have upload and deletion routes of their own, and their answers aren't
 * checked. The query cache isn't touched here, so callers have to update it themselves.
 */
import { apiPath } from '@/frontend/lib/api/api-client'
import { changeRecord, type FailureText, readRecord, saidIn } from '@/frontend/lib/api/record-request'
import { untilStored } from '@/frontend/lib/autosave/unsaved-work'
import { buildEntityApiUrl, entityDetailApiPath } from '@/frontend/lib/cache/entity-keys'
import type { MediaAssetType } from '@/frontend/lib/media/media-asset'
import { universeApiPath } from '@/frontend/lib/records/entity-queries'
import type { EntityMediaRecord, FocalPoint } from '@/frontend/lib/records/entity-records'
import { readEntityMediaRecord } from './read-entity-media-record'
import { type WrittenFields, writtenRecord } from './written-record'

/** Whatever has a gallery: the universe itself, or something in it. */
export interface MediaTarget {
  entityType: string
  entityId: string
  universeId: string
  /** The movie of a scene. */
  projectId?: string
}

export interface MediaUploadOptions {
  /**
   * Matters for scenes only. Left out, it means the gallery in addEntityGalleryMedia but the
   * storyboard in uploadEntityMedia.
   */
  sceneUploadTarget?: 'storyboard' | 'gallery'
  /** How the file came about, as in "extracted" or "remixed". */
  source?: string
  parentMediaUrl?: string
}

export interface UploadedMedia {
  url: string
  /**
   * Further fields of the answer are passed on as they come; only the URL is checked.
   */
  [name: string]: unknown
}

/**
 * A universe is addressed by its entityId, not by universeId. A scene's address runs through its
 * movie, so without a projectId this throws before anything is sent.
 */
export function entityMediaUrl({ entityType, entityId, universeId, projectId }: MediaTarget): string {
  if (entityType === 'universe') return universeApiPath(entityId)
  if (entityType !== 'scene') return buildEntityApiUrl(universeId, entityType, entityId)
  if (!projectId) throw new Error('projectId is required for scene media operations')
  return entityDetailApiPath('movie', universeId, projectId) + apiPath`/scenes/${entityId}`
}

/**
 * The text is built for each answer because it names the status: a 500 gives "Request failed with
 * status 500".
 */
const failure: FailureText = (answer) =>
  saidIn(['error', 'message'], `Request failed with status ${answer.status}`)(answer)

export function entityMediaRequest(
  path: string,
  method: 'GET' | 'POST' | 'PUT' | 'DELETE',
  body?: object,
): Promise<unknown> {
  // A body given with GET is ignored.
  return method === 'GET' ? readRecord(path, failure) : changeRecord(path, { method, body, failure })
}

export async function fetchEntityMediaRecord(target: MediaTarget): Promise<EntityMediaRecord> {
  return readStored(target, await entityMediaRequest(entityMediaUrl(target), 'GET'))
}

/** Sends a record or a part of it; what is left out stays as it is stored. */
export async function updateEntityMediaRecord(
  target: MediaTarget,
  record: Partial<EntityMediaRecord> & WrittenFields,
): Promise<EntityMediaRecord> {
  const body = writtenRecord(target.entityType, record)
  return readStored(target, await entityMediaRequest(entityMediaUrl(target), 'PUT', body))
}

/**
 * The focal point has an address of its own below the entity's. A null point is put into the body
 * as null, not left out.
 */
export async function updateEntityFocalPoint(target: MediaTarget, point: FocalPoint | null) {
  const path = `${entityMediaUrl(target)}/focal-point`
  return readStored(target, await entityMediaRequest(path, 'PUT', { focal_point: point }))
}

export async function addEntityGalleryMedia(
  target: MediaTarget,
  kind: MediaAssetType,
  url: string,
  { sceneUploadTarget = 'gallery' }: MediaUploadOptions = {},
): Promise<void> {
  await entityMediaRequest(`${entityMediaUrl(target)}/media/gallery`, 'POST', {
    url,
    media_type: kind,
    ...(target.entityType === 'scene' && { scene_target: sceneUploadTarget }),
  })
}

export async function removeEntityGalleryMedia(target: MediaTarget, kind: MediaAssetType, url: string) {
  await entityMediaRequest(`${entityMediaUrl(target)}/media/gallery`, 'DELETE', { url, media_type: kind })
}

export async function uploadEntityMedia(
  target: MediaTarget,
  file: File,
  kind?: MediaAssetType,
  { sceneUploadTarget = 'storyboard', source, parentMediaUrl }: MediaUploadOptions = {},
): Promise<UploadedMedia> {
  const { entityType, entityId, universeId } = target
  const isScene = entityType === 'scene'
  // A scene's address already says whose file it is, so the form only names the target. The shared
  // upload route has to be told the entity, its universe and the kind of medium.
  const sending = entityMediaRequest(
    isScene ? `${entityMediaUrl(target)}/media` : '/api/upload',
    'POST',
    formOf({
      file,
      ...(isScene ? { target: sceneUploadTarget } : { entityType, entityId, universeId, mediaType: kind }),
      source,
      parent_media_url: parentMediaUrl,
    }),
  )
  const answer = await untilStored(sending)
  // An answer without content becomes an empty object, so that the check below gives a readable
  // error instead of failing on the missing value.
  const { url } = (answer ?? {}) as Partial<UploadedMedia>
  if (typeof url !== 'string') throw new Error('The service didn’t say where the file is stored.')
  return answer as UploadedMedia
}

/** Deletes a file and takes it from wherever it is used. */
export async function deleteEntityMediaFile(
  target: MediaTarget,
  url: string,
  kind: MediaAssetType,
): Promise<void> {
  const { entityType, entityId, universeId, projectId } = target
  // The two routes name their fields differently. The shared one gets the URL under two names,
  // along with the ids that a scene's address already holds.
  await (entityType === 'scene'
    ? entityMediaRequest(`${entityMediaUrl(target)}/media`, 'DELETE', { file_path: url, media_type: kind })
    : entityMediaRequest('/api/upload', 'DELETE', {
        filePath: url,
        imageUrl: url,
        entityType,
        entityId,
        universeId,
        projectId,
        mediaType: kind,
      }))
}

/**
 * Fields without a value are skipped, since FormData would store undefined as the text
 * "undefined". Empty texts are left out as well.
 */
function formOf(fields: Record<string, string | File | undefined>): FormData {
  const form = new FormData()
  for (const [name, value] of Object.entries(fields)) if (value) form.append(name, value)
  return form
}

/** A scene is taken as it comes. */
function readStored({ entityType }: MediaTarget, answer: unknown): EntityMediaRecord {
  // The cast checks nothing, so a scene may lack fields that the type promises. For other entities
  // a malformed media field throws.
  return entityType === 'scene' ? (answer as EntityMediaRecord) : readEntityMediaRecord(answer)
}
