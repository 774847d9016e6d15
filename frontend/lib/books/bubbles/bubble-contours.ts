import type { BubbleSettings, Point } from '@/frontend/lib/records/page'
import { clamp } from '@/frontend/lib/values/clamp'
import { finiteOr, finiteWithin } from '@/frontend/lib/values/document-values'

interface Cloud {
  bumps: number
  /** How far the bumps stand out, as a part of the radius. */
  swell: number
}

interface Burst {
  rays: number
  /** How near to the centre the notches between the rays lie, as a part of the radius. */
  notch: number
}

const clouds: Record<string, Cloud> = {
  thoughtBubble: { bumps: 8, swell: 0.07 },
  cloudBubble: { bumps: 8, swell: 0.07 },
  wavyBubble: { bumps: 12, swell: 0.04 },
}

const bursts: Record<string, Burst> = {
  shoutBubble: { rays: 15, notch: 0.79 },
  jaggedBubble: { rays: 10, notch: 0.9 },
  burstBubble: { rays: 24, notch: 0.7 },
  spikeBubble: { rays: 9, notch: 0.55 },
  electricBubble: { rays: 18, notch: 0.83 },
  flashBubble: { rays: 18, notch: 0.4 },
}

export const isCloud = (shape = ''): boolean => shape in clouds

/** Whether the outline of a bubble runs through points that can be moved one by one. */
export const isContourBubble = (shape = ''): boolean =>
  isCloud(shape) || shape in bursts || shape === 'tornBubble'

/** The points of such an outline, in a box of 100 × 100: those that somebody has placed, or those of the shape. */
export function bubbleContourPoints(shape: string, settings: BubbleSettings): Point[] {
  const { contourPoints: placed } = settings
  if (Array.isArray(placed) && placed.length >= 6 && placed.length <= 56 && placed.every(isPoint)) {
    return placed.map(({ x, y }) => ({ x: clamp(x, -20, 120), y: clamp(y, -20, 120) }))
  }
  const cloud = clouds[shape]
  if (cloud) return cloudPoints(cloud, settings)
  const burst = bursts[shape]
  return burst ? burstPoints(burst, settings) : tornPoints(settings)
}

const isPoint = (point?: Partial<Point>) => Number.isFinite(point?.x) && Number.isFinite(point?.y)

function cloudPoints({ bumps, swell }: Cloud, settings: BubbleSettings): Point[] {
  const count = 2 * wholeNumber(settings.bumpCount, bumps, 6, 16)
  const jitter = jitterOf(settings, 0.08)
  return Array.from({ length: count }, (_, index) => {
    const angle = -Math.PI / 2 + (index * 2 * Math.PI) / count
    const reach = 1 + (index % 2 === 0 ? swell : -swell) + jitter(index)
    return { x: 50 + Math.cos(angle) * 43 * reach, y: 43 + Math.sin(angle) * 34 * reach }
  })
}

function burstPoints({ rays, notch }: Burst, settings: BubbleSettings): Point[] {
  const count = 2 * wholeNumber(settings.rayCount, rays, 8, 28)
  const jitter = jitterOf(settings, 0.11)
  return Array.from({ length: count }, (_, index) => {
    const angle = -Math.PI / 2 + (index * 2 * Math.PI) / count
    const reach = (index % 2 === 0 ? 1 : notch) + jitter(index)
    return { x: 50 + Math.cos(angle) * 48 * reach, y: 47 + Math.sin(angle) * 43 * reach }
  })
}

/** Round the edge of a sheet, a quarter of the points on each side. */
function tornPoints(settings: BubbleSettings): Point[] {
  const count = 2 * wholeNumber(settings.rayCount, 14, 8, 28)
  const jitter = jitterOf(settings, 4)
  return Array.from({ length: count }, (_, index) => {
    const way = (index / count) * 4
    const along = way % 1
    const tear = (index % 2 === 0 ? 2.7 : -2.7) + jitter(index)
    if (way < 1) return { x: 5 + 90 * along, y: 6 + tear }
    if (way < 2) return { x: 95 - tear, y: 6 + 78 * along }
    if (way < 3) return { x: 95 - 90 * along, y: 84 - tear }
    return { x: 5 + tear, y: 84 - 78 * along }
  })
}

const wholeNumber = (value: unknown, otherwise: number, low: number, high: number) =>
  clamp(Math.round(finiteOr(value, 0)) || otherwise, low, high)

/** Looks drawn by hand, yet is the same at every drawing. */
function jitterOf({ variation, variationSeed }: BubbleSettings, strength: number) {
  const amount = strength * finiteWithin(variation, 0, 0, 1)
  const seed = finiteOr(variationSeed, 0) * 78.233
  return (index: number) => Math.sin((index + 1) * 12.9898 + seed) * amount
}
