import type { AtlasTask } from '@/frontend/lib/sets/set-job'
import { furtherViews } from './further-views'
import { reconstruction } from './reconstruction'
import { registration } from './registration'
import type { SetTask } from './set-task'
import { startingPicture } from './starting-picture'

export const setTasks: Partial<Record<AtlasTask, SetTask>> = {
  atlasTextToImage: startingPicture,
  images2PosedRGBD: registration,
  atlasGenerate: furtherViews,
  posedImages2Splats: reconstruction,
}
