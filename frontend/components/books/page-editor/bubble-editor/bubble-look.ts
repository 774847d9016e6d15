import { bubbleSupportsTail } from '@/frontend/lib/books/bubbles/bubble-shapes'
import type { BubbleSettings, Point, TextSettings } from '@/frontend/lib/records/page'
import { cutText } from '@/frontend/lib/values/truncate-text'

const ownRays: Record<string, number> = { jaggedBubble: 10, burstBubble: 24, spikeBubble: 9 }

/** What changes of a bubble when it gets another shape: whatever was drawn by hand belongs to the former one. */
export function asShape(shape: string): BubbleSettings {
  const isThought = shape === 'thoughtBubble'
  return {
    shape,
    contourPoints: undefined,
    tailMidX: undefined,
    tailMidY: undefined,
    tailStyle: bubbleSupportsTail(shape) ? 'pointed' : 'none',
    tailTipX: isThought ? 0.79 : 0.72,
    tailTipY: isThought ? 0.96 : 1,
    rayCount: ownRays[shape] ?? 15,
  }
}

/** The first words of a bubble, for its picture in the editor. */
export function previewWords({ text = '' }: TextSettings): string {
  const words = text.trim().split(/\s+/).slice(0, 7).join(' ')
  return words.length > 24 ? `${cutText(words, 24)}…` : words
}

/** Ink that can be read on a colour. */
export function contrastColor(fill: string): string {
  if (fill === 'transparent') return '#ffffff'
  const [, red = '', green = '', blue = ''] = /^#([\da-f]{2})([\da-f]{2})([\da-f]{2})$/i.exec(fill) ?? []
  if (!red) return '#111827'
  const [r, g, b] = [red, green, blue].map((byte) => Number.parseInt(byte, 16)) as [number, number, number]
  return 0.299 * r + 0.587 * g + 0.114 * b < 145 ? '#ffffff' : '#111827'
}

/** A new point halfway to the next one, and its place in the outline. */
export function withAddedPoint(points: readonly Point[], after = 0) {
  const [point, next] = [points[after], points[(after + 1) % points.length]]
  if (!point || !next) return { points: [...points], added: after }
  const middle = { x: (point.x + next.x) / 2, y: (point.y + next.y) / 2 }
  return { points: points.toSpliced(after + 1, 0, middle), added: after + 1 }
}
