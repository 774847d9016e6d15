/*
 * Settles which tail style a bubble effectively has and which ones it may choose. Both functions
 * rest on one rule, that a thoughtBubble has no curved tail, and have to change together.
 */
import type { StudioCopy } from '@/frontend/lib/language/translator'
import type { BubbleSettings } from '@/frontend/lib/records/page'

export type TailStyle = NonNullable<BubbleSettings['tailStyle']>

/** The tail of a thought is always a row of dots. */
export const tailStyleOf = ({ shape, tailStyle = 'pointed' }: BubbleSettings): TailStyle =>
  tailStyle === 'curved' && shape === 'thoughtBubble' ? 'pointed' : tailStyle

export function tailOptions({ shape }: BubbleSettings, copy: StudioCopy) {
  const isThought = shape === 'thoughtBubble'
  const options: { value: TailStyle; label: string }[] = [
    { value: 'pointed', label: copy(isThought ? 'Thought dots' : 'Straight') },
    { value: 'curved', label: copy('Curved') },
    { value: 'none', label: copy('No tail') },
  ]
  // A thoughtBubble is left with 'pointed' and 'none', in that order.
  return options.filter(({ value }) => value !== 'curved' || !isThought)
}
