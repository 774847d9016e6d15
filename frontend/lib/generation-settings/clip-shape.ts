import { isMinimaxH3LoraModel } from '@/frontend/lib/models/minimax-h3'
import { isVideoGenerationModel } from '@/frontend/lib/models/video-models'
import type { VideoGenerationSettings } from './video-settings'

const usualShapes = ['16:9', '9:16', '1:1']
const h3Shapes = ['adaptive', '21:9', '16:9', '4:3', '1:1', '3:4', '9:16']

/** The aspect ratios that a clip model makes; Seedance and Veo keep theirs in settings of their own. */
export const listClipShapes = (model: string): readonly string[] =>
  isMinimaxH3LoraModel(model) ? h3Shapes : usualShapes

/** A shape chosen for another model gives the model's first: so the select shows it, and so it is ordered. */
export function getClipShape({
  model,
  aspectRatio,
}: Pick<VideoGenerationSettings, 'model' | 'aspectRatio'>): string {
  const shapes = listClipShapes(model)
  return shapes.find((shape) => shape === aspectRatio) ?? shapes[0] ?? aspectRatio
}

/** The settings with the shape that is shown, for the request. */
export const settleClipShape = (settings: VideoGenerationSettings): VideoGenerationSettings =>
  isVideoGenerationModel(settings.model) ? { ...settings, aspectRatio: getClipShape(settings) } : settings
