import { sheetFrameGeneration } from './films/keyframe-sheets/sheet-frame-generation'
import { sheetGeneration } from './films/keyframe-sheets/sheet-generation'
import { clipGeneration, frameGeneration } from './films/storyboards/take-generation'
import { audioGeneration } from './making/audio-generation'
import type { Generator } from './making/generator'
import { imageGeneration } from './making/image-generation'
import { imageUpscaling } from './making/image-upscaling'
import { lipSyncGeneration } from './making/lip-sync-generation'
import { model3dGeneration } from './making/model-3d-generation'
import { objectEditing } from './making/object-editing'
import { textGeneration } from './making/text-generation'
import { videoGeneration } from './making/video-generation'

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
