/*
 * Turns whatever a shot has stored about its characters, places and items into clean references,
 * and matches these against the entities of its scene. Stored data arrives as `unknown` and passes
 * through one reader, which the resolving, toggling and testing functions share. Matching goes by
 * a key of type and normalised id, so slugs and bare ids meet. A second part picks the pictures
 * that stand for an entity.
 */
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { getIdFromSlug } from '@/frontend/lib/navigation/route-ids'
import type { SceneContext } from '@/frontend/lib/records/scene'
import { isRecord } from '@/frontend/lib/values/json-record'

export type ReferencedEntityType = 'character' | 'place' | 'item'

/** An entity that a picture or clip must show. */
export interface EntityReference {
  entity_type: ReferencedEntityType
  entity_id: string
}

export interface ReferencedEntity {
  id: string
  name: string
  reference_image?: string | null
  profile_image?: string | null
  is_deleted?: boolean
}

export interface EntityReferenceCandidate {
  entity_type: ReferencedEntityType
  entity: ReferencedEntity
}

/** Addresses name an entity by a slug that ends in its id. */
export const normalizeEntityReferenceId = (id: unknown) => (typeof id === 'string' ? getIdFromSlug(id) : '')

/**
 * The type belongs to the key because ids are compared across all three kinds: an item with a
 * character's id must not match that character.
 */
export const entityReferenceKey = ({ entity_type, entity_id }: EntityReference) =>
  `${entity_type}:${entity_id}`

/** What a scene refers to and still exists. */
export function listSceneEntityCandidates(
  context: Partial<SceneContext> | null | undefined,
): EntityReferenceCandidate[] {
  // A missing context or list counts as empty. The order of characters, places, items is what a
  // shot shows until something is chosen.
  const { characters = [], places = [], items = [] } = context ?? {}
  return [
    ...candidatesOf('character', characters),
    ...candidatesOf('place', places),
    ...candidatesOf('item', items),
  ]
}

const candidatesOf = (entity_type: ReferencedEntityType, entities: ReferencedEntity[]) =>
  entities.filter(({ is_deleted }) => !is_deleted).map((entity) => ({ entity_type, entity }))

/** What a shot shows. While nobody has chosen anything (`undefined`), that is all its scene refers to. */
export function resolveEntityReferenceCandidates(
  context: Partial<SceneContext> | null | undefined,
  stored: unknown,
): EntityReferenceCandidate[] {
  const candidates = listSceneEntityCandidates(context)
  // Null goes on and reads as an empty choice; undefined, or any other value that is no list,
  // falls back to the whole scene.
  if (stored !== null && !Array.isArray(stored)) return candidates
  const byKey = new Map(
    candidates.map((candidate) => [entityReferenceKey(toReference(candidate)), candidate]),
  )
  // Follows the stored order. A reference whose entity has left the scene or is deleted finds no
  // candidate, and the empty array makes `flatMap` drop it.
  return readReferences(stored).flatMap((reference) => byKey.get(entityReferenceKey(reference)) ?? [])
}

export function toEntityReferences(candidates: readonly EntityReferenceCandidate[]): EntityReference[] {
  return candidates.map(toReference)
}

const toReference = ({ entity_type, entity }: EntityReferenceCandidate): EntityReference => ({
  entity_type,
  entity_id: normalizeEntityReferenceId(entity.id),
})

/**
 * Returns a new list in the current field names, without the entries that couldn't be read.
 * Undefined starts from an empty list here, although resolving shows the whole scene for it;
 * `toEntityReferences` turns shown candidates into a list that can be toggled.
 */
export function toggleEntityReference(
  stored: unknown,
  entity_type: ReferencedEntityType,
  id: string,
): EntityReference[] {
  const references = readReferences(stored)
  const toggled = { entity_type, entity_id: normalizeEntityReferenceId(id) }
  const place = findReference(references, toggled)
  // An absent reference goes to the end, so earlier choices keep their order; a present one loses
  // its first match.
  return place < 0 ? [...references, toggled] : references.toSpliced(place, 1)
}

export function hasEntityReference(stored: unknown, entity_type: ReferencedEntityType, id: string): boolean {
  const wanted = { entity_type, entity_id: normalizeEntityReferenceId(id) }
  return findReference(readReferences(stored), wanted) >= 0
}

function findReference(references: EntityReference[], wanted: EntityReference): number {
  return references.findIndex((reference) => entityReferenceKey(reference) === entityReferenceKey(wanted))
}

/** Earlier versions wrote the same references under other names. What names no entity is left out. */
function readReferences(stored: unknown): EntityReference[] {
  if (!Array.isArray(stored)) return []
  return stored.filter(isRecord).flatMap((fields) => {
    // A missing type becomes the word `undefined`, which the type check below rejects. Lower case
    // lets `Place` count as `place`.
    const entity_type = String(fields.entity_type || fields.entityType).toLowerCase()
    // `||` rather than `??`, so an empty string also gives way to the next name.
    const entity_id = normalizeEntityReferenceId(fields.entity_id || fields.entityId || fields.id)
    return isReferencedType(entity_type) && entity_id ? [{ entity_type, entity_id }] : []
  })
}

const isReferencedType = (type: string): type is ReferencedEntityType =>
  type === 'character' || type === 'place' || type === 'item'

export interface EntityReferenceImages {
  imageUrl?: string
  /** For when the first can't be shown. */
  fallbackImageUrl?: string
}

export function getEntityReferenceImages(entity: ReferencedEntity): EntityReferenceImages {
  // Blank addresses vanish before the pair is unpacked, so a profile image moves up to first place
  // when there is no reference image.
  const [imageUrl, fallbackImageUrl] = [entity.reference_image, entity.profile_image].flatMap(
    (address) => address?.trim() || [],
  )
  // Compared in normalised form, since `/api/images/a.png` and `/images/a.png` are one picture,
  // and a fallback to the same picture would be no help.
  const isSame = normalizeMediaUrl(imageUrl) === normalizeMediaUrl(fallbackImageUrl)
  return !fallbackImageUrl || isSame ? { imageUrl } : { imageUrl, fallbackImageUrl }
}

export const getEntityReferenceImageUrl = (entity: ReferencedEntity) =>
  getEntityReferenceImages(entity).imageUrl
