import { clamp } from '../values/clamp'
import { numberIn } from '../values/stored-values'
import type { WorkflowNodeData } from './workflow-graph'

type Settings = Partial<WorkflowNodeData>

/** Settings hold what was typed, and stored ones may hold anything. */
export function textSetting(settings: Settings, name: string, otherwise = ''): string {
  const value = settings[name]
  return typeof value === 'string' ? value : otherwise
}

export const numberSetting = (settings: Settings, name: string, otherwise: number): number =>
  numberIn(settings[name]) ?? otherwise

/** How many times larger a picture gets. */
export function getUpscaleFactor(settings: Settings): number {
  const factor = numberSetting(settings, 'upscaleFactor', 2)
  return factor > 0 ? clamp(factor, 1, 6) : 2
}

/** Older models made finer clips, and a setting of theirs may be left. */
export const getSeedanceResolution = (settings: Settings) =>
  textSetting(settings, 'seedanceResolution') === '480p' ? '480p' : '720p'

/** FLUX can't choose a size by itself, as others do. */
export function getFluxImageSize(settings: Settings): string {
  const size = textSetting(settings, 'imageSize', 'auto')
  return size === 'auto' ? 'landscape_16_9' : size
}
