import type { ChapterPage, LayerOf, PageLayer } from '@/frontend/lib/records/page'
import { getBreakoutPanelId } from './breakouts'
import { createLayerId } from './create-layer'

/** The panels of a page, kept under a name for further pages of the same book. */
export interface LayoutTemplate {
  id: string
  name: string
  layers: TemplateLayer[]
}

/** A panel or a picture without what it shows. Its box is told in parts of the page. */
export type TemplateLayer = Pick<LayerOf<'placeholder' | 'image'>, 'name' | 'rotation' | 'zIndex'> & {
  type: 'placeholder' | 'image'
  xFraction: number
  yFraction: number
  widthFraction: number
  heightFraction: number
  settings: Record<string, unknown>
}

/** What lies directly on the page, so that panels within groups aren't part of it. */
export function pageToLayoutTemplateLayers(
  layers: readonly PageLayer[],
  widthPx: number,
  heightPx: number,
): TemplateLayer[] {
  if (widthPx <= 0 || heightPx <= 0) return []
  return layers.flatMap((layer) => {
    const { type, name, rotation, zIndex, settings } = layer
    if (layer.parentId || getBreakoutPanelId(layer)) return []
    if (type !== 'placeholder' && type !== 'image') return []
    return {
      type,
      name,
      xFraction: layer.x / widthPx,
      yFraction: layer.y / heightPx,
      widthFraction: layer.width / widthPx,
      heightFraction: layer.height / heightPx,
      rotation: rotation || 0,
      zIndex,
      settings: without(settings, ['takes', 'imageUrl', 'breakoutPanelId']),
    }
  })
}

/** New panels have nothing to do with what those of the old page were to show. */
export function templateLayersToPageLayers(
  layers: readonly TemplateLayer[],
  { widthPx, heightPx }: Pick<ChapterPage, 'widthPx' | 'heightPx'>,
): PageLayer[] {
  return layers.map(({ type, name, rotation, zIndex, settings, ...box }) => ({
    id: createLayerId(type),
    type,
    name,
    visible: true,
    locked: false,
    x: box.xFraction * widthPx,
    y: box.yFraction * heightPx,
    width: Math.max(1, box.widthFraction * widthPx),
    height: Math.max(1, box.heightFraction * heightPx),
    rotation: rotation || 0,
    zIndex,
    settings: without(settings, ['panelScript', 'sourcePanelIndex', 'sourceScriptRevisionId', 'altText']),
  }))
}

const without = (settings: object, fields: readonly string[]) =>
  Object.fromEntries(Object.entries(settings).filter(([field]) => !fields.includes(field)))
