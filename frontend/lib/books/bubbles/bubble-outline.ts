import type { BubbleSettings, Point } from '@/frontend/lib/records/page'
import { clamp } from '@/frontend/lib/values/clamp'
import { finiteOr, finiteWithin } from '@/frontend/lib/values/document-values'
import { type PathCommand, polygon } from '../pages/paths'
import { bubbleContourPoints, isCloud, isContourBubble } from './bubble-contours'
import { ovalBubblePath } from './oval-bubble'
import { speechBubblePath } from './speech-bubble'

const straight: Record<string, Point[]> = {
  boxBubble: box(5, 6, 95, 85),
  captionBubble: box(4, 7, 96, 85),
  diamondBubble: [
    { x: 50, y: 2 },
    { x: 97, y: 44 },
    { x: 50, y: 86 },
    { x: 3, y: 44 },
  ],
}

function box(left: number, top: number, right: number, bottom: number): Point[] {
  return [
    { x: left, y: top },
    { x: right, y: top },
    { x: right, y: bottom },
    { x: left, y: bottom },
  ]
}

/** The outline of a speech bubble of any shape, in a box of 100 × 100. */
export function bubblePath(settings: BubbleSettings): PathCommand[] {
  const { shape = '' } = settings
  if (shape in straight) return polygon(straight[shape] ?? [])
  if (isCloud(shape)) return cloudPath(shape, settings)
  if (isContourBubble(shape)) return polygon(bubbleContourPoints(shape, settings))
  return shape === 'ovalBubble' || shape === 'whisperBubble'
    ? ovalBubblePath(settings)
    : speechBubblePath(settings)
}

/** Runs through the middle between any two points, and bulges towards each of them. */
function cloudPath(shape: string, settings: BubbleSettings): PathCommand[] {
  const points = bubbleContourPoints(shape, settings)
  const middles = points.map(({ x, y }, index) => {
    const next = points[(index + 1) % points.length] ?? { x, y }
    return { x: (x + next.x) / 2, y: (y + next.y) / 2 }
  })
  const start = middles.at(-1) ?? { x: 50, y: 50 }
  return [
    ['M', start.x, start.y],
    ...points.map(({ x, y }, index): PathCommand => {
      const end = middles[index] ?? start
      return ['Q', x, y, end.x, end.y]
    }),
    ['Z'],
    ...(shape === 'thoughtBubble' && settings.tailStyle !== 'none' ? thoughtTrail(settings) : []),
  ]
}

/** Two small clouds on the way to whoever thinks. */
function thoughtTrail({ tailTipX, tailTipY, tailWidth }: BubbleSettings): PathCommand[] {
  const x = clamp(finiteOr(tailTipX, 0.79) * 100, -50, 150)
  const y = clamp(finiteOr(tailTipY, 0.96) * 100, -50, 150)
  const scale = clamp(finiteOr(tailWidth, 0.08) / 0.08, 0.25, 2.5)
  return [...circle((65 + x) / 2, (77 + y) / 2, 5 * scale), ...circle(x, y, 2.5 * scale)]
}

function circle(x: number, y: number, radius: number): PathCommand[] {
  const reach = radius * 0.552_284_75
  return [
    ['M', x + radius, y],
    ['C', x + radius, y + reach, x + reach, y + radius, x, y + radius],
    ['C', x - reach, y + radius, x - radius, y + reach, x - radius, y],
    ['C', x - radius, y - reach, x - reach, y - radius, x, y - radius],
    ['C', x + reach, y - radius, x + radius, y - reach, x + radius, y],
    ['Z'],
  ]
}

/** A whisper is dashed, unless somebody has chosen otherwise. */
export function getOutlineStyle({ outlineStyle, shape }: BubbleSettings) {
  return outlineStyle ?? (shape === 'whisperBubble' ? 'dashed' : 'solid')
}

/** How long lines and gaps are, one after the other. */
export function outlineDashPattern(style: string, strokeWidth: number): number[] {
  const unit = Math.max(1, strokeWidth)
  if (style === 'dashed') return [2 * unit, 1.5 * unit]
  return style === 'dotted' ? [0.2 * unit, 1.8 * unit] : []
}

/** How far the shadow falls, in hundredths of the bubble's box, and how dark it is. */
export function getBubbleShadow({ shadow, shadowOffset, shadowOpacity }: BubbleSettings) {
  if (shadow !== true) return undefined
  return {
    offset: finiteWithin(shadowOffset, 4, 1, 12),
    opacity: finiteWithin(shadowOpacity, 0.22, 0, 0.7),
  }
}
