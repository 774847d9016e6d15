/*
 * Maps the name of each set-building task to the code that carries it out; the Record type makes a
 * missing or unknown name a compile error.
 */
import type { AtlasTask } from '@/frontend/lib/sets/building/set-job'
import { furtherViews } from './further-views'
import { reconstruction } from './reconstruction'
import { registration } from './registration'
import { sceneViews } from './scene-views'
import type { SetTask } from './set-task'
import { startingPicture } from './starting-picture'

export const setTasks: Record<AtlasTask, SetTask> = {
  atlasTextToImage: startingPicture,
  images2PosedRGBD: registration,
  atlasGenerate: furtherViews,
  atlasChisel: sceneViews,
  posedImages2Splats: reconstruction,
}
