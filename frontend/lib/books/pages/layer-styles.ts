/*
 * Copies the look of one layer onto others. `extractLayerStyle` picks the settings that count as
 * look for the layer's type, and `pasteLayerStyle` writes them into those of the given layers that
 * `canPasteLayerStyle` admits, then hands the result to `withLayers`, which normalizes the page.
 * Content such as a text's words or a panel's script is not among the copied settings.
 */
import type { ChapterPage, LayerType, PageLayer } from '@/frontend/lib/records/page'
import { mapItems, withFields } from '@/frontend/lib/values/document-values'
import { withLayers } from './layer-tree'

/** How a layer looks, without what it shows. */
export interface LayerStyle {
  type: LayerType
  settings: Readonly<Record<string, unknown>>
}

const frameKeys = ['fill', 'stroke', 'strokeWidth', 'cornerRadius', 'opacity']
const tailKeys = ['tailStyle', 'tailCurve', 'tailWidth']
const outlineKeys = ['bumpCount', 'rayCount', 'variation', 'variationSeed', 'contourPoints', 'outlineStyle']
const shadowKeys = ['shadow', 'shadowOffset', 'shadowOpacity']
const letterKeys = [
  'fontFamily',
  'fontSize',
  'fontWeight',
  'fontStyle',
  'color',
  'strokeColor',
  'strokeWidth',
]
const lineKeys = ['align', 'lineHeight', 'backgroundColor', 'autoFit']

/**
 * A setting missing from these lists is neither copied nor cleared, so a new visual setting has to
 * be added here to travel along. The empty list of `group` means that a group has no style at all.
 */
const COPY_STYLE_KEYS: Record<LayerType, readonly string[]> = {
  placeholder: ['fit', ...frameKeys, 'strokeStyle', 'strokeRoughness'],
  image: ['fit', ...frameKeys],
  shape: ['shape', ...frameKeys, 'trapezoidInset'],
  bubble: ['shape', ...frameKeys, ...tailKeys, ...outlineKeys, ...shadowKeys],
  text: [...letterKeys, ...lineKeys],
  group: [],
}

export function extractLayerStyle({ type, settings }: PageLayer): LayerStyle | undefined {
  const keys = COPY_STYLE_KEYS[type]
  if (keys.length === 0) return undefined
  // Each key is written even where the layer has no value for it. That undefined is what lets a
  // paste clear the setting on the target.
  return {
    type,
    settings: Object.fromEntries(keys.map((key) => [key, settings[key]])),
  }
}

export const canPasteLayerStyle = (style: LayerStyle | undefined, layer: PageLayer): boolean =>
  style !== undefined && style.type === layer.type && !layer.locked

/** What the style leaves open is cleared. */
export const pasteLayerStyle = (page: ChapterPage, ids: readonly string[], style: LayerStyle): ChapterPage =>
  withLayers(
    page,
    mapItems(page.layers, (layer) =>
      ids.includes(layer.id) && canPasteLayerStyle(style, layer)
        ? withFields(layer, {
            settings: withFields<PageLayer['settings'], object>(layer.settings, style.settings),
          })
        : layer,
    ),
  )
