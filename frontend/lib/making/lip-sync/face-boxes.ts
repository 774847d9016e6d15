import type { DetectedFace } from './detected-face'

export const FACE_BOX_COLORS = ['#3b82f6', '#ef4444', '#10b981', '#f59e0b', '#8b5cf6', '#ec4899']

/** A face keeps its colour wherever it is shown. */
export const faceColor = (faceId: number) => FACE_BOX_COLORS[faceId % FACE_BOX_COLORS.length]

/** How much the boxes of two faces are one, from 0 to 1. */
export function sharedArea({ bbox: a }: DetectedFace, { bbox: b }: DetectedFace): number {
  const width = Math.min(a.x + a.width, b.x + b.width) - Math.max(a.x, b.x)
  const height = Math.min(a.y + a.height, b.y + b.height) - Math.max(a.y, b.y)
  if (width <= 0 || height <= 0) return 0
  const shared = width * height
  return shared / (a.width * a.height + b.width * b.height - shared)
}
