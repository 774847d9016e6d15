import type { LayerOf, PageLayer } from '@/frontend/lib/records/page'
import { bubblePath, getBubbleShadow, getOutlineStyle, outlineDashPattern } from '../bubbles/bubble-outline'
import { type Frame, frameOutline, isSlanted } from './frame-outline'
import { handDrawnOutlinePoints, isHandDrawnStroke } from './hand-drawn'
import { pathString, polygon, stretchedTo } from './paths'
import { pictureAddress } from './picture-frame'
import { readableColors } from './readable-colors'

/** One thing that is painted: a filled outline or a line, in pixels of the page from the corner of the layer's box. */
export interface Mark {
  path: string
  fill?: string
  stroke?: string
  strokeWidth?: number
  dashes?: number[]
  /** Whether lines end and turn round. */
  isRound?: boolean
  opacity?: number
}

/** What is painted of a layer beside its picture and its words, from below. */
export interface LayerMarks {
  /** Beneath its picture. */
  ground: Mark[]
  /** Over its picture, and beneath what lies in it. */
  border: Mark[]
  /** Over all that lies in it, and cut off with it. */
  frame: Mark[]
  /** Over everything, also beyond its box. */
  sketch: Mark[]
}

export function layerMarks(stored: PageLayer): LayerMarks {
  const layer: PageLayer = { ...stored, settings: readableColors(stored.settings) }
  const marks: LayerMarks = { ground: [], border: [], frame: [], sketch: [] }
  if (layer.type === 'bubble') return { ...marks, ground: bubbleMarks(layer) }
  if (layer.type === 'placeholder') return { ...marks, ...panelMarks(layer) }
  if (layer.type === 'shape') return { ...marks, ...shapeMarks(layer) }
  if (layer.type === 'image' && isSlanted(layer)) return { ...marks, ...borderMarks(layer, 0, '#111827') }
  return marks
}

export function bubbleMarks({
  width,
  height,
  settings,
}: Pick<LayerOf<'bubble'>, 'width' | 'height' | 'settings'>): Mark[] {
  const { fill = '#ffffff', stroke = '#111827', strokeWidth = 4 } = settings
  const commands = bubblePath(settings)
  const pathAt = (x: number, y: number) => pathString(commands, stretchedTo({ width, height }, { x, y }))
  const path = pathAt(0, 0)
  const shadow = getBubbleShadow(settings)
  const body: Mark[] = [
    ...(shadow
      ? [{ path: pathAt(shadow.offset, shadow.offset), fill: '#000000', opacity: shadow.opacity }]
      : []),
    { path, fill },
  ]
  if (strokeWidth <= 0) return body

  const line = (width: number, more?: Partial<Mark>): Mark => ({
    path,
    stroke,
    strokeWidth: strokeWidth * width,
    isRound: true,
    ...more,
  })
  const style = getOutlineStyle(settings)
  if (style === 'double') {
    const between = fill === 'transparent' ? '#ffffff' : fill
    return [...body, line(1.8), line(1.15, { stroke: between }), line(0.3)]
  }
  const ghost = style === 'rough' ? [line(0.55, { path: pathAt(1.1, -0.7), opacity: 0.5 })] : []
  const dashes = outlineDashPattern(style, strokeWidth)
  // Round ends would close the gaps between dashes.
  return [...body, ...ghost, line(1, { dashes, isRound: style !== 'dashed' })]
}

function panelMarks(panel: LayerOf<'placeholder'>): Partial<LayerMarks> {
  const { settings } = panel
  const path = pathOf(panel)
  if (!isStyled(panel)) {
    if (pictureAddress(settings)) return {}
    const dashed = {
      stroke: '#cbd5e1',
      strokeWidth: Math.max(1, shorterSide(panel) * 0.0015),
      dashes: [16, 12],
    }
    return { ground: [{ path, fill: '#f3f4f6' }], border: isSlanted(panel) ? [] : [{ path, ...dashed }] }
  }
  const { fill = '#f3f4f6', stroke = '#cbd5e1', strokeWidth = 1 } = settings
  const ground: Mark[] = [{ path, fill }]
  // The places for pictures that a book design brings take on a little of its ink.
  if (settings.bookArtPlaceholder) ground.push({ path, fill: stroke, opacity: 0.05 })
  if (!isHandDrawnStroke(settings)) return { ground, ...borderMarks(panel, 1, '#cbd5e1') }

  const { primary, echo } = handDrawnOutlinePoints(panel)
  const ink = { stroke: settings.stroke ?? '#111827', isRound: true }
  const line = (points: typeof primary) => pathString(polygon(points))
  return {
    ground,
    sketch: [
      { path: line(echo), strokeWidth: 0.45 * strokeWidth, opacity: 0.4, ...ink },
      { path: line(primary), strokeWidth, ...ink },
    ],
  }
}

function shapeMarks(shape: LayerOf<'shape'>): Partial<LayerMarks> {
  const { fill } = shape.settings
  return { ground: fill ? [{ path: pathOf(shape), fill }] : [], ...borderMarks(shape, 0, '#111827') }
}

/** A plain border lies inside its frame. One with slanted corners follows them, over all that lies in the frame. */
function borderMarks(layer: Frame, usualWidth: number, usualColor: string): Partial<LayerMarks> {
  const { strokeWidth = usualWidth, stroke } = layer.settings
  if (strokeWidth <= 0) return {}
  if (isSlanted(layer)) return { frame: [{ path: pathOf(layer), stroke: stroke ?? '#111827', strokeWidth }] }
  return { border: [{ path: pathOf(layer, strokeWidth / 2), stroke: stroke ?? usualColor, strokeWidth }] }
}

/** The outline to which the picture of a frame is cut. */
export const pathOf = (frame: Frame, inset?: number): string =>
  pathString(frameOutline(frame, inset), stretchedTo(frame))

/** Whether a panel has got a look of its own. */
export const isStyled = ({ settings: { fill, stroke, strokeWidth } }: LayerOf<'placeholder'>): boolean =>
  fill !== undefined || stroke !== undefined || typeof strokeWidth === 'number'

const shorterSide = ({ width, height }: PageLayer) => Math.min(width, height)
