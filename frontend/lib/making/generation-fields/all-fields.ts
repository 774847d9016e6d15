import type { FormType } from '@/frontend/lib/making/generations/settings-snapshot'
import { audioFields } from './audio-fields'
import type { AnyStore, FieldBlock } from './generation-field'
import { imageFields } from './image-fields'
import { model3DFields } from './model-3d-fields'
import { textFields } from './text-fields'
import { upscaleFields } from './upscale-fields'
import { videoFields } from './video-fields'

/** The fields of every medium's form. */
export const allFields = {
  image: [...model3DFields, ...imageFields, ...upscaleFields],
  video: videoFields,
  audio: audioFields,
  text: textFields,
  upscale: upscaleFields,
} as unknown as Record<FormType, readonly FieldBlock<AnyStore>[]>
