import { audioGeneration } from './audio-generation'
import type { Generator } from './generator'
import { imageGeneration } from './image-generation'
import { imageUpscaling } from './image-upscaling'
import { lipSyncGeneration } from './lip-sync-generation'
import { model3dGeneration } from './model-3d-generation'
import { objectEditing } from './object-editing'
import { sheetFrameGeneration } from './sheet-frame-generation'
import { sheetGeneration } from './sheet-generation'
import { clipGeneration, frameGeneration } from './take-generation'
import { textGeneration } from './text-generation'
import { videoGeneration } from './video-generation'

/** All that can be generated. */
export const generators: readonly Generator[] = [
  imageGeneration,
  imageUpscaling,
  objectEditing,
  videoGeneration,
  audioGeneration,
  textGeneration,
  model3dGeneration,
  lipSyncGeneration,
  frameGeneration,
  clipGeneration,
  sheetGeneration,
  sheetFrameGeneration,
]
