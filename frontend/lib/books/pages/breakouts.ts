import type { PageLayer } from '@/frontend/lib/records/page'
import { type Frame, frameOutline, isFrame } from './frame-outline'
import { pathString, stretchedTo } from './paths'
import { intoBox, outOfBox } from './turned-boxes'

/** The panel that a picture steps out of. */
export function getBreakoutPanelId(layer: PageLayer): string | null {
  return (layer.type === 'image' && layer.settings.breakoutPanelId) || null
}

/** What a picture that shows only outside of its panel is cut to; nothing for every other layer. */
export function breakoutClip(layer: PageLayer, layers: readonly PageLayer[]): string | undefined {
  const panelId = getBreakoutPanelId(layer)
  if (!panelId || layer.settings.breakoutExteriorOnly === false) return undefined
  const panel = layers.find(({ id }) => id === panelId)
  return panel && isFrame(panel) ? breakoutClipPath(layer, panel) : undefined
}

/** The box of a picture without its panel, by the even-odd rule. */
export function breakoutClipPath(breakout: PageLayer, panel: Frame): string {
  const toPanel = stretchedTo(panel)
  const contour = pathString(frameOutline(panel), (point) =>
    intoBox(outOfBox(toPanel(point), panel), breakout),
  )
  const { width, height } = breakout
  return `M 0 0 H ${width} V ${height} H 0 Z ${contour}`
}
