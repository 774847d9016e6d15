/*
 * Cuts away what a mask took along beneath a thing. Its rows are walked downwards until one is
 * suddenly much wider; that place becomes a guess for each pixel, which `refine` settles by the
 * look. A mask without such a step comes back untouched.
 */
import { boundsOf, type Mask } from '@/frontend/lib/making/masks/mask'
import { things } from '../pictures/words/subjects'
import type { Look } from './look'
import { tidied } from './parts'
import { hardly, likely, refine, surely, surelyNot } from './refine'

/** Whether something was drawn with the table on which it stands. */
export const isOnStand = (named = ''): boolean => named in things

/** Without that table. It is wider: the colours tell where the thing ends. */
export function withoutStand(mask: Mask, look: Look): Mask {
  const bounds = boundsOf(mask)
  if (!bounds) return mask
  const { width, strengths } = mask
  const row = (y: number) => {
    const line = strengths.subarray(y * width, (y + 1) * width)
    return { left: line.findIndex((value) => value > 127), right: line.findLastIndex((value) => value > 127) }
  }
  let [left, right] = [width, -1]
  let end = bounds.y
  for (; end < bounds.y + bounds.height; end++) {
    const next = row(end)
    // The first 12 percent pass in any case: the span starts out empty there, and a pointed top
    // widens fast.
    const isThing = end < bounds.y + bounds.height * 0.12 || next.right - next.left < (right - left) * 1.35
    if (!isThing) break
    left = Math.min(left, next.left)
    right = Math.max(right, next.right)
  }
  if (end >= bounds.y + bounds.height - 3) return mask
  const guess = strengths.map((value, index) => {
    const [x, y] = [index % width, Math.floor(index / width)]
    if (value < 128 || (y >= end && (x < left || x > right))) return surelyNot
    const isDeep = x > left + (right - left) * 0.2 && x < right - (right - left) * 0.2
    // For a thing from row 100 to 300, rows 300 to 399 are still likely, those from 400 on hardly.
    return y < end ? (isDeep ? surely : likely) : y < end + (end - bounds.y) * 0.5 ? likely : hardly
  })
  return tidied(refine(look, guess))
}
