/*
 * Lists the shapes a bubble can have and answers questions about them by id. Small factories fill
 * in the family and the tail, so an entry in the list needs just a short id and a label. The
 * lookups take any value, as a stored id may be missing or unknown.
 */
import { text } from '@/frontend/lib/language/text'
import type { BubbleSettings } from '@/frontend/lib/records/page'

export interface BubbleShape {
  id: string
  label: string
  family: string
  /** Whether it can point at whoever speaks. */
  hasTail: boolean
}

/**
 * Adds the ending to the id: spoken('oval', …) gives 'ovalBubble', the form that settings hold.
 */
const shape =
  (family: string, hasTail = false) =>
  (id: string, label: string): BubbleShape => ({ id: `${id}Bubble`, label, family, hasTail })

const spoken = shape(text('Dialogue'), true)
const told = shape(text('Dialogue'))
const felt = shape(text('Emotion'))
const decorated = shape(text('Decorative'))

export const BUBBLE_SHAPES: readonly BubbleShape[] = [
  spoken('speech', text('Speech shape')),
  spoken('oval', text('Oval')),
  spoken('thought', text('Thought')),
  spoken('whisper', text('Whisper')),
  told('box', text('Box')),
  told('caption', text('Caption')),
  felt('shout', text('Shout')),
  felt('jagged', text('Jagged')),
  felt('burst', text('Burst')),
  felt('spike', text('Spiky')),
  felt('electric', text('Electric')),
  felt('flash', text('Flash')),
  decorated('cloud', text('Cloud')),
  decorated('wavy', text('Wavy')),
  decorated('torn', text('Torn')),
  decorated('diamond', text('Diamond')),
]

const shapeOf = (id: unknown) => BUBBLE_SHAPES.find((shape) => shape.id === id)

export const isBubbleShape = (id: unknown): boolean => shapeOf(id) !== undefined

/** A shape that nobody knows is drawn as a speech bubble. */
export const bubbleSupportsTail = (id: unknown): boolean => shapeOf(id)?.hasTail ?? true

/**
 * A missing tailStyle counts as a tail here; 'none' is the one value that hides it.
 */
export const bubbleShowsTail = ({ shape, tailStyle }: BubbleSettings): boolean =>
  bubbleSupportsTail(shape) && tailStyle !== 'none'
