/*
 * Checks the media fields of an answer before the rest of the program relies on them. A table
 * holds one check for each field, built from small functions that wrap one another, and the first
 * check that fails names the field in the error. Only an answer that passes them goes on to
 * readEntity.
 */
import type { EntityMediaRecord } from '@/frontend/lib/records/entity-records'
import { readEntity } from '@/frontend/lib/records/read-entity'
import { isRecord } from '@/frontend/lib/values/json-record'

/** Takes the service's answer for a media record, or says what is wrong with it. Further fields pass through. */
export function readEntityMediaRecord(answer: unknown): EntityMediaRecord {
  const unreadable = isRecord(answer) ? unreadableMediaField(answer) : 'record'
  if (unreadable) throw new Error(`The service sent an unreadable ${unreadable}.`)
  return readEntity(answer as EntityMediaRecord)
}

/** The first media field that doesn't hold what it should. */
export function unreadableMediaField(record: Record<string, unknown>): string | undefined {
  // Goes through the table, not through the record, so a missing field is checked as undefined: a
  // missing gallery passes, a missing id is reported.
  return Object.entries(fieldChecks).find(([field, isValid]) => !isValid(record[field]))?.[0]
}

type Check = (value: unknown) => boolean
const isText: Check = (value) => typeof value === 'string'
/**
 * Takes a check and returns a wider one: optional(listOf(isText)) accepts null and a list of
 * texts, but neither a bare text nor a list that holds null.
 */
const optional =
  (isValid: Check): Check =>
  (value) =>
    value === undefined || value === null || isValid(value)
const listOf =
  (isValid: Check): Check =>
  (value) =>
    Array.isArray(value) && value.every(isValid)
const oneOf =
  (...words: string[]): Check =>
  (value) =>
    words.includes(value as string)

const optionalText = optional(isText)
const optionalTexts = optional(listOf(isText))

const is3DEntry: Check = (entry) =>
  isRecord(entry) &&
  [entry.id, entry.url, entry.created_at].every(isText) &&
  oneOf('glb', 'splat')(entry.kind) &&
  oneOf('upload', 'generated')(entry.source)

/**
 * The key type demands a check for every field of EntityMediaRecord, so a field added there
 * doesn't compile until it has one here.
 */
const fieldChecks: Record<keyof EntityMediaRecord, Check> = {
  id: isText,
  profile_image: optionalText,
  profile_video: optionalText,
  profile_audio: optionalText,
  reference_image: optionalText,
  gallery_images: optionalTexts,
  gallery_videos: optionalTexts,
  gallery_audios: optionalTexts,
  gallery_3d: optional(listOf(is3DEntry)),
  focal_point: optional((point) => isRecord(point) && [point.x, point.y].every(Number.isFinite)),
}
