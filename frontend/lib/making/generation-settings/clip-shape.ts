import { isKlingVideoReferenceModel } from '@/frontend/lib/making/models/kling'
import { isMinimaxH3LoraModel } from '@/frontend/lib/making/models/minimax-h3'
import { isVideoGenerationModel } from '@/frontend/lib/making/models/video-models'
import type { VideoGenerationSettings } from './video-settings'

const usualShapes = ['16:9', '9:16', '1:1']
const h3Shapes = ['adaptive', '21:9', '16:9', '4:3', '1:1', '3:4', '9:16']

/** The aspect ratios that a clip model makes; Seedance and Veo keep theirs in settings of their own. */
export function listClipShapes(model: string): readonly string[] {
  if (isKlingVideoReferenceModel(model)) return ['auto', ...usualShapes]
  return isMinimaxH3LoraModel(model) ? h3Shapes : usualShapes
}

const hasShape = (model: string) => isVideoGenerationModel(model) || isKlingVideoReferenceModel(model)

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
  hasShape(settings.model) ? { ...settings, aspectRatio: getClipShape(settings) } : settings
