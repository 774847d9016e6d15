import type { FormType } from '@/frontend/lib/generations/settings-snapshot'
import type { AnyStore, FieldBlock } from './generation-field'
import { imageFields } from './image-fields'
import { upscaleFields } from './upscale-fields'
import { videoFields } from './video-fields'

/** The fields of every medium's form. */
export const allFields = {
  image: imageFields,
  video: videoFields,
  audio: [],
  text: [],
  upscale: upscaleFields,
} as unknown as Record<FormType, readonly FieldBlock<AnyStore>[]>
