/*
 * Empties the pictures and input modes of one request and releases the object URLs behind files
 * from the disk. The record from emptyInputs drives both steps: its values are written into the
 * settings, and its keys tell which fields to search for addresses. A new input field must be
 * added there, or it is neither reset nor released.
 */
import { hunyuanViews } from '@/frontend/lib/making/models/hunyuan-views'
import type { ImageGenerationSettings } from './image-settings'
import type { ImageSettingsActions } from './use-image-settings'

/** The pictures of one request, as nobody has chosen any. */
const emptyInputs = (): Partial<ImageGenerationSettings> => ({
  inputImageUrl: '',
  imageUrl: '',
  imagePromptUrl: '',
  worldPromptMode: 'text',
  worldImageUrls: [],
  worldVideoUrl: '',
  styleReferenceUrl: '',
  characterReferenceUrl: '',
  imageReferenceUrl: '',
  flux2EditBackgroundImageUrl: '',
  flux2EditCharacterImageUrls: [],
  flux2EditItemImageUrls: [],
  flux2EditImageUrls: [],
  editMaskUrl: '',
  backgroundInputMode: 'text',
  characterInputModes: [],
  itemInputModes: [],
  ...Object.fromEntries(hunyuanViews.map((view) => [view, ''])),
})

export function resetImageInputs({
  settings,
  actions,
}: {
  settings: ImageGenerationSettings
  actions: ImageSettingsActions
}) {
  // The settings handed in must still be those from before the reset, since the addresses to
  // release are read from them.
  revokeImageSettingsBlobUrls(settings)
  actions.updateCurrentImageOptions(emptyInputs())
}

/** Gives back the memory of pictures that a person chose from the disk. */
export function revokeImageSettingsBlobUrls(settings: ImageGenerationSettings) {
  const fields = Object.keys(emptyInputs()) as (keyof ImageGenerationSettings)[]
  // flatMap unfolds the lists of addresses and lets single values through. Modes such as 'text'
  // come along too, but lack the blob: prefix and are passed over.
  for (const value of fields.flatMap((field) => settings[field])) {
    if (typeof value === 'string') revokeBlobUrl(value)
  }
}

export function revokeBlobUrl(address: string) {
  if (address.startsWith('blob:')) URL.revokeObjectURL(address)
}
