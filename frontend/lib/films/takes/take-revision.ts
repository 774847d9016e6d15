import { text } from '@/frontend/lib/language/text'

export interface ReviewReason {
  id: string
  label: string
  /** What the next attempt is told. */
  direction: string
}

/** What can be wrong with a take. */
export const REVIEW_REASONS: readonly ReviewReason[] = [
  {
    id: 'identity',
    label: text('Identity or anatomy'),
    direction:
      'Keep the established character identity, anatomy and accessories consistent; remove duplicates.',
  },
  {
    id: 'text',
    label: text('Unwanted text'),
    direction: 'Remove unwanted lettering, captions, logos and speech balloons.',
  },
  {
    id: 'motion',
    label: text('Motion or artifacts'),
    direction: 'Use clean, continuous motion without warping, flicker or sudden object changes.',
  },
  {
    id: 'framing',
    label: text('Framing'),
    direction: 'Keep the important action and complete subjects visible in the intended frame.',
  },
  {
    id: 'continuity',
    label: text('Continuity'),
    direction: 'Preserve the established characters, props, setting and cause-and-effect of this Shot.',
  },
]

/** What a take shows whose variation changes the shot’s direction. One that repeats the direction has it whole. */
export function variedDirection(direction: string, variation: string): string {
  const [saved, change] = [direction.trim(), variation.trim()]
  return change.includes(saved) ? change : [saved, change].filter(Boolean).join('\n\n')
}

const opening = 'Revision after reviewing Take'

/** The direction of a next attempt that mends what a review has found. It replaces an earlier revision in there. */
export function buildRevisionDirection(
  direction: string,
  reasonIds: readonly string[],
  notes: string,
  takeNumber: number,
): string {
  const correction = notes.trim()
  return [
    direction.split(opening, 1)[0]?.trim(),
    `${opening} ${takeNumber}. Keep the successful parts of this Shot.`,
    ...REVIEW_REASONS.filter(({ id }) => reasonIds.includes(id)).map((reason) => reason.direction),
    correction && `Specific correction: ${correction}`,
    'Create a new candidate Take and preserve the earlier Takes.',
  ]
    .filter(Boolean)
    .join('\n\n')
}
