/*
 * Turns raw finds into a short list of subjects to offer. Each find first becomes a box in pixels
 * within the picture or is dropped; then small ones go and the rest are sorted by area. The later
 * steps need that order: a box is compared only with those before it, so of two near twins the
 * larger stays.
 */
import { text } from '@/frontend/lib/language/text'
import { clamp } from '@/frontend/lib/values/clamp'
import type { DetectedSubject } from './segment-image'

/** Found inside a person, these are no subjects of their own. */
export const SUBJECT_PART_WORDS = [
  'eye',
  'ear',
  'nose',
  'mouth',
  'face',
  'hair',
  'head',
  'hand',
  'arm',
  'leg',
  'foot',
  'shirt',
  'jacket',
  'coat',
  'pants',
  'shoe',
]

/**
 * Matches whole words in any case: `left Hand` is a part, `hands` isn't.
 */
const partWord = new RegExp(String.raw`\b(${SUBJECT_PART_WORDS.join('|')})\b`, 'i')

const mostRead = 32
const mostOffered = 12
const smallestShare = 0.001

/** The subjects worth offering, the largest first, as boxes in pixels. */
export function normalizeDetectedSubjects(
  found: readonly Partial<DetectedSubject>[],
  width: number,
  height: number,
): DetectedSubject[] {
  if (!width || !height) return []
  // The cut comes before any check, so broken finds use up places among the 32 too.
  const subjects = found
    .slice(0, mostRead)
    .flatMap((subject) => boxWithin(subject, width, height) ?? [])
    .filter(({ w, h }) => w * h >= width * height * smallestShare)
    .sort((one, other) => other.w * other.h - one.w * one.h)
  return subjects
    .filter((subject, index) => {
      // Holds boxes that were themselves dropped too, so a chain of near twins can shrink to its
      // largest.
      const larger = subjects.slice(0, index)
      return !larger.some((other) => isNearly(subject, other, width, height) || isPartOf(subject, other))
    })
    .slice(0, mostOffered)
}

function boxWithin(subject: Partial<DetectedSubject>, width: number, height: number) {
  const { x, y, w, h } = subject
  if (!isNumber(x) || !isNumber(y) || !isNumber(w) || !isNumber(h) || w <= 0 || h <= 0) return undefined
  // A single number above 1 makes the whole box count in pixels.
  const isShare = [x, y, w, h].every((number) => number <= 1)
  const [across, down] = isShare ? [width, height] : [1, 1]
  const left = clamp(x * across, 0, width)
  const top = clamp(y * down, 0, height)
  const right = clamp((x + w) * across, left, width)
  // Measured from the unclamped `y`: a box from -50 with a height of 400 ends at 350.
  const bottom = clamp((y + h) * down, top, height)
  const label = (typeof subject.label === 'string' && subject.label.trim()) || text('Subject')
  return { label, x: left, y: top, w: right - left, h: bottom - top }
}

const isNumber = (value: unknown): value is number => Number.isFinite(value)
function isNearly(one: DetectedSubject, other: DetectedSubject, width: number, height: number): boolean {
  const isClose = (a: number, b: number, side: number) => Math.abs(a - b) < side / 100
  return (
    isClose(one.x, other.x, width) &&
    isClose(one.w, other.w, width) &&
    isClose(one.y, other.y, height) &&
    isClose(one.h, other.h, height)
  )
}

function isPartOf(part: DetectedSubject, whole: DetectedSubject): boolean {
  const isInside =
    part.x >= whole.x &&
    part.y >= whole.y &&
    part.x + part.w <= whole.x + whole.w &&
    part.y + part.h <= whole.y + whole.h
  return isInside && partWord.test(part.label)
}
