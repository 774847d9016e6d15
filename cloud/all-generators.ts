import { sheetFrameGeneration } from './films/keyframe-sheets/sheet-frame-generation'
import { sheetGeneration } from './films/keyframe-sheets/sheet-generation'
import { clipGeneration, frameGeneration } from './films/takes/take-generation'
import { audioGeneration } from './making/audio/audio-generation'
import type { Generator } from './making/generations/generator'
import { imageGeneration } from './making/image/image-generation'
import { imageUpscaling } from './making/image/image-upscaling'
import { objectEditing } from './making/image/object-editing'
import { lipSyncGeneration } from './making/lip-sync/lip-sync-generation'
import { model3dGeneration } from './making/model-3d/model-3d-generation'
import { textGeneration } from './making/text/text-generation'
import { videoGeneration } from './making/video/video-generation'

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
