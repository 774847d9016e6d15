import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import type { Box, LayerOf, LayerSettings, LayerType } from '@/frontend/lib/records/page'

export const createLayerId = (prefix: string): string => `${prefix}-${crypto.randomUUID()}`

const typeNames: Record<LayerType, string> = {
  placeholder: 'Panel',
  image: 'Image',
  text: 'Text',
  bubble: text('Bubble'),
  group: 'Group',
  shape: 'Shape',
}

export const isLayerType = (type: unknown): type is LayerType =>
  typeof type === 'string' && Object.hasOwn(typeNames, type)

/** What a layer is called until somebody names it. */
export const layerName = (type: LayerType, index: number) => `${typeNames[type]} ${index + 1}`

/** Most layers keep the name that the Studio gave them, in English: people read it in their language. */
export function shownName(name: string, copy: StudioCopy): string {
  const [, panel] = /^(.+) breakout$/.exec(name) ?? []
  if (panel) return copy('{0} breakout', shownName(panel, copy))
  const number = / \d+$/.exec(name)?.[0] ?? ''
  return copy(name.slice(0, name.length - number.length)) + number
}

/** A layer that lies on all those before it. */
export function createLayer<Type extends LayerType>(
  type: Type,
  index: number,
  { x, y, width, height }: Box,
  settings: LayerSettings[Type],
): LayerOf<Type> {
  return {
    id: createLayerId(type),
    type,
    name: layerName(type, index),
    visible: true,
    locked: false,
    x,
    y,
    width,
    height,
    rotation: 0,
    zIndex: index + 1,
    settings,
  }
}
