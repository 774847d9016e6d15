import type { ImageGenerationSettings } from '@/frontend/lib/making/generation-settings/image-settings'
import { HUNYUAN_VIEW_SLOTS } from '@/frontend/lib/making/models/hunyuan-views'
import { isFilled } from '@/frontend/lib/making/prompts/prompt-field'
import { findSlot, type PickTarget, readAddresses, withAddress } from './pick-target'
import { singleTarget } from './single-target'

type ImageTarget = PickTarget<ImageGenerationSettings>

/** The picture that a 3D model is made from. */
export const sourceImage: ImageTarget = singleTarget('image', 'image-url', 'imageUrl')

export const imageToUpscale: ImageTarget = singleTarget('image', 'input', 'inputImageUrl')

/** The picture that guides the composition, with models that take no references. */
export const compositionImage: ImageTarget = singleTarget('image', 'prompt', 'imagePromptUrl')

export const hunyuanViewImages = HUNYUAN_VIEW_SLOTS.map(({ id, setting }) =>
  singleTarget<ImageGenerationSettings>('image', `hunyuan-view-${id}`, setting),
)

const hasOneSource = ({ worldPromptMode }: ImageGenerationSettings) => worldPromptMode === 'image'

/** What a place's world is made from: one picture or several, of which the first also stands for all. */
export const worldImages: ImageTarget = {
  kind: 'image',
  name: 'world-image-',
  most: (settings) => (hasOneSource(settings) ? 1 : 8),
  read: (settings) => (hasOneSource(settings) ? [settings.imageUrl] : settings.worldImageUrls),
  write: (_, worldImageUrls) => ({ worldImageUrls, imageUrl: worldImageUrls[0] ?? '' }),
}

export const worldVideo: ImageTarget = singleTarget('video', 'world-video', 'worldVideoUrl')

/** The picture that is to be changed: nothing else is shown to the model at first. */
export const editedImage: ImageTarget = {
  kind: 'image',
  name: 'flux-2-edit-source',
  read: ({ flux2EditCharacterImageUrls }) => flux2EditCharacterImageUrls.slice(0, 1),
  write: (_, flux2EditCharacterImageUrls) => ({
    flux2EditBackgroundImageUrl: '',
    flux2EditItemImageUrls: [],
    flux2EditCharacterImageUrls,
  }),
}

export const backgroundReference: ImageTarget = singleTarget(
  'image',
  'flux-2-edit-background',
  'flux2EditBackgroundImageUrl',
)

export const characterReferences: ImageTarget = {
  kind: 'image',
  name: 'flux-2-edit-character-',
  most: Infinity,
  keepsSlots: true,
  read: ({ flux2EditCharacterImageUrls }) => flux2EditCharacterImageUrls,
  write: (_, flux2EditCharacterImageUrls) => ({ flux2EditCharacterImageUrls }),
}

export const itemReferences: ImageTarget = {
  kind: 'image',
  name: 'flux-2-edit-item-',
  most: Infinity,
  keepsSlots: true,
  read: ({ flux2EditItemImageUrls }) => flux2EditItemImageUrls,
  write: (_, flux2EditItemImageUrls) => ({ flux2EditItemImageUrls }),
}

/** For a reference of whatever kind: the picture's owner tells what it shows. */
export const anyReference = 'flux-2-edit-any'

/** Puts it into the first slot that is still free: what somebody has described is no other picture's. */
export function withReference(
  settings: ImageGenerationSettings,
  address: string,
  sourceEntityType?: string,
): ImageGenerationSettings {
  const target = referenceTargetFor(sourceEntityType)
  if (target === backgroundReference) return withAddress(target, settings, 0, address)
  const pictures = readAddresses(target, settings)
  if (pictures.includes(address)) return settings
  const { characters, items } = settings.structuredPrompt ?? {}
  const subjects = target === itemReferences ? items : characters
  const slot = pictures.findIndex((picture, place) => !picture && !isFilled(subjects?.[place]))
  const next = Math.max(pictures.length, (subjects?.findLastIndex(isFilled) ?? -1) + 1)
  return withAddress(target, settings, slot < 0 ? next : slot, address)
}

export function referenceTargetFor(sourceEntityType = ''): ImageTarget {
  if (sourceEntityType === 'place') return backgroundReference
  return sourceEntityType === 'item' ? itemReferences : characterReferences
}

export const imageTargets: readonly ImageTarget[] = [
  sourceImage,
  imageToUpscale,
  compositionImage,
  ...hunyuanViewImages,
  worldImages,
  worldVideo,
  editedImage,
  backgroundReference,
  characterReferences,
  itemReferences,
]

const shownEntityTypes = new Map<ImageTarget, 'place' | 'character' | 'item'>([
  [backgroundReference, 'place'],
  [characterReferences, 'character'],
  [itemReferences, 'item'],
])

/** Whose pictures alone a picker offers, where the reference says what it is to show. */
export function entityTypeFilterForImageTarget(name: string) {
  const slot = findSlot(imageTargets, 'image', name)
  return slot && shownEntityTypes.get(slot.target)
}
