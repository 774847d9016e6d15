import { clamp } from '../values/clamp'
import { numberSetting } from './setting-readers'
import { getPrimaryAssetUrl, type WorkflowNodeData } from './workflow-graph'

type Data = Partial<WorkflowNodeData>

export const maskBrush = { min: 4, max: 120, usual: 28 }

export const getMaskDrawMode = ({ imageMaskDrawMode }: Data): 'paint' | 'erase' =>
  imageMaskDrawMode === 'erase' ? 'erase' : 'paint'

/** In pixels of the screen. */
export const getMaskBrushSize = (data: Data): number =>
  clamp(Math.round(numberSetting(data, 'imageMaskBrushSize', maskBrush.usual)), maskBrush.min, maskBrush.max)

/** Over what a mask is painted: a picked picture counts before the linked one, and that before an older result. */
export function getMaskSourceUrl(data: Data, incomingImageUrl: string): string {
  const own = getPrimaryAssetUrl(data)
  return data.assetMediaType ? own || incomingImageUrl : incomingImageUrl || own
}
