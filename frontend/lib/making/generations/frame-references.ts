/*
 * Chooses the pictures that go into a frame and the model that makes it. Candidates become
 * pictures, pictures are dealt out to the place, character and item slots within the model's
 * limit, and the model is then switched between the text and edit variants of its family. Fill the
 * slots before calling `applyFrameDirection`, which looks at the settings to see whether
 * references exist.
 */
import { hasReferences } from '@/frontend/lib/making/generation-settings/image-rules'
import type { ImageGenerationSettings } from '@/frontend/lib/making/generation-settings/image-settings'
import { findImageFamily, getMaxReferenceImages } from '@/frontend/lib/making/models/image-models'
import { NANO_BANANA_MODEL } from '@/frontend/lib/making/models/nano-banana'
import {
  type EntityReferenceCandidate,
  getEntityReferenceImageUrl,
  type ReferencedEntityType,
} from './entity-references'

export interface ReferenceImage {
  entityType: ReferencedEntityType
  entityName: string
  imageUrl: string
}

/** The pictures that stand for the chosen entities. */
export function toReferenceImages(candidates: readonly EntityReferenceCandidate[]): ReferenceImage[] {
  // An entity without a picture is left out, so the result can be shorter than the candidates.
  return candidates.flatMap(({ entity_type, entity }) => {
    const imageUrl = getEntityReferenceImageUrl(entity)
    return imageUrl ? [{ entityType: entity_type, entityName: entity.name, imageUrl }] : []
  })
}

/**
 * Trims before the set is built, so `/2 ` and `/2` count once; the first occurrence sets the
 * order.
 */
export const uniqueTrimmedUrls = (addresses: readonly string[]) => [
  ...new Set(addresses.map((address) => address.trim()).filter(Boolean)),
]

/** Spreads pictures over what a model takes: the place first, then characters, then items while there is room. */
export function assignFluxEditReferenceSlots(
  references: readonly Pick<ReferenceImage, 'entityType' | 'imageUrl'>[],
  budget = 4,
) {
  const imagesOf = (type: ReferencedEntityType) =>
    references.filter(({ entityType }) => entityType === type).map(({ imageUrl }) => imageUrl)
  // Just the first place is used. With no budget even that is dropped, and an empty string marks
  // the slot as free.
  const background = budget > 0 ? (imagesOf('place')[0]?.trim() ?? '') : ''
  // With a budget of 4, a place leaves room for 3; two characters then leave 1 item. Since
  // characters never exceed the room, the item limit can't turn negative, which `slice` would
  // count from the end.
  const room = Math.max(0, background ? budget - 1 : budget)
  const characters = uniqueTrimmedUrls(imagesOf('character')).slice(0, room)
  return {
    flux2EditBackgroundImageUrl: background,
    flux2EditCharacterImageUrls: characters,
    flux2EditItemImageUrls: uniqueTrimmedUrls(imagesOf('item')).slice(0, room - characters.length),
  }
}

export function applyShotReferenceImages(
  settings: ImageGenerationSettings,
  references: readonly ReferenceImage[],
  { model = settings.model }: { model?: string } = {},
): ImageGenerationSettings {
  // An empty list leaves earlier slots as they are. To clear them, pass a list whose pictures are
  // blank.
  if (references.length === 0) return settings
  // All three slots are replaced together, so no picture of an earlier call lingers. The `model`
  // option changes the limit, not the model in the settings.
  return { ...settings, ...assignFluxEditReferenceSlots(references, getMaxReferenceImages(model)) }
}

/** The model that makes a frame from words alone. */
export function toFrameBaseModel(model: string | null | undefined): string {
  if (!model) return NANO_BANANA_MODEL
  const family = findImageFamily(model)
  // An edit model goes back to its family's text model; a model of no known family stays as it is.
  return family?.editModel === model ? family.textModel : model
}

/**
 * Reduces to the base model first, so the answer is the same whether the text or the edit variant
 * comes in, and an edit model is dropped once the references are gone.
 */
export function frameModelForReferences(model: string | null | undefined, referencesExist: boolean): string {
  const base = toFrameBaseModel(model)
  const family = findImageFamily(base)
  return referencesExist && family?.textModel === base ? family.editModel : base
}

export function hasFrameReferenceImages(
  settings: ImageGenerationSettings,
  candidates: readonly EntityReferenceCandidate[] = [],
): boolean {
  // Either source is enough: pictures of the candidates, or references that the settings already
  // hold.
  return toReferenceImages(candidates).length > 0 || hasReferences(settings)
}

/** The settings with the model that reads the references, or that does without them. */
export function applyFrameDirection(
  settings: ImageGenerationSettings,
  candidates: readonly EntityReferenceCandidate[] = [],
): ImageGenerationSettings {
  const model = frameModelForReferences(settings.model, hasFrameReferenceImages(settings, candidates))
  return { ...settings, model }
}
