import { type Frame, frameOutline, isFrame } from './frame-outline'
import type { PageLayer, Point } from './page'
import { pathString, stretchedTo } from './paths'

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
    intoLayer(ontoPage(toPanel(point), panel), breakout),
  )
  const { width, height } = breakout
  return `M 0 0 H ${width} V ${height} H 0 Z ${contour}`
}

/** From the corner of a layer's box to that of the page. */
function ontoPage(point: Point, layer: PageLayer): Point {
  const centre = centreOf(layer)
  const { x, y } = turned({ x: point.x - layer.width / 2, y: point.y - layer.height / 2 }, layer.rotation)
  return { x: centre.x + x, y: centre.y + y }
}

function intoLayer(point: Point, layer: PageLayer): Point {
  const centre = centreOf(layer)
  const { x, y } = turned({ x: point.x - centre.x, y: point.y - centre.y }, -layer.rotation)
  return { x: x + layer.width / 2, y: y + layer.height / 2 }
}

const centreOf = ({ x, y, width, height }: PageLayer): Point => ({ x: x + width / 2, y: y + height / 2 })

function turned({ x, y }: Point, degrees: number): Point {
  const angle = (degrees * Math.PI) / 180
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)]
  return { x: x * cos - y * sin, y: x * sin + y * cos }
}
