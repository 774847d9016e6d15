/*
 * Holds the models and modes of image editing as plain data, and converts between the words
 * somebody types and those a model is asked with. A mode's needsMask says whether an area is
 * painted, and its id can end up in the words as a closing "(mode: …)". editWords adds that mark
 * and wordsTyped takes it off, so a change to its form has to be made in both.
 */
import { text } from '@/frontend/lib/language/text'
import { FLUX_FAST_EDIT_MODEL } from '@/frontend/lib/making/models/flux'
import { GPT_IMAGE_EDIT_MODEL } from '@/frontend/lib/making/models/gpt-image'
import { NANO_BANANA_EDIT_MODEL } from '@/frontend/lib/making/models/nano-banana'

export const IMAGE_EDIT_MODELS = [
  { value: NANO_BANANA_EDIT_MODEL, label: 'Nano Banana 3 Edit' },
  { value: FLUX_FAST_EDIT_MODEL, label: 'FLUX 3.1 Edit' },
  { value: GPT_IMAGE_EDIT_MODEL, label: 'GPT Image 2.6 Edit' },
]

/**
 * wordsTyped removes marks made of lower-case letters alone. The hyphen in "ai-edit" does no harm,
 * as editWords does not name that mode, but a new id that gets named must do without one.
 */
export type ImageEditModeId = 'ai-edit' | 'inpaint' | 'outpaint' | 'remove' | 'relight'

export interface ImageEditMode {
  id: ImageEditModeId
  label: string
  description: string
  /** The area is painted. */
  needsMask: boolean
  /**
   * English and marked with `text`, like the label and the description.
   */
  quickActions: string[]
}

export const IMAGE_EDIT_MODES: ImageEditMode[] = [
  {
    id: 'ai-edit',
    label: text('AI Edit'),
    description: text('Free-form edit. Describe the change and apply.'),
    needsMask: false,
    quickActions: [
      text('Make it more dramatic'),
      text('Warmer lighting'),
      text('Add rain'),
      text('Increase detail'),
      text('Darker mood'),
    ],
  },
  {
    id: 'inpaint',
    label: text('Inpaint'),
    description: text('Paint the area you want to change.'),
    needsMask: true,
    quickActions: [
      text('Replace with a window'),
      text('Replace with foliage'),
      text('Soften this area'),
      text('Add a subtle highlight'),
    ],
  },
  {
    id: 'outpaint',
    label: text('Outpaint'),
    description: text('Extend the canvas in the direction described.'),
    needsMask: false,
    quickActions: [
      text('Extend the sky upward'),
      text('Extend the floor downward'),
      text('Widen the scene to the left'),
      text('Widen the scene to the right'),
    ],
  },
  {
    id: 'remove',
    label: text('Remove'),
    description: text('Paint over what should disappear.'),
    needsMask: true,
    quickActions: [
      text('Remove this object cleanly'),
      text('Remove the person'),
      text('Remove background clutter'),
    ],
  },
  {
    id: 'relight',
    label: text('Relight'),
    description: text('Paint where the new light should fall.'),
    needsMask: true,
    quickActions: [
      text('Soft golden-hour rim light'),
      text('Cool blue moonlight from above'),
      text('Warm tungsten key light'),
      text('Dramatic side spotlight'),
    ],
  },
]

/** The words that a model is asked with: it must know when the picture is to grow, or what a painted area is for. */
export function editWords(words: string, { id, needsMask }: ImageEditMode, hasMask: boolean): string {
  // Outpainting is named even without a mask, the painting modes only once there is one. "Add
  // rain" in ai-edit stays "Add rain", while "Widen the scene to the left" in outpaint gets "
  // (mode: outpaint)" at its end. "Remove the person" in remove gets " (mode: remove)" with a mask
  // and stays plain without.
  const isNamed = id === 'outpaint' || (needsMask && hasMask)
  // Trimmed in both cases, so that exactly one space stands before the mark, which is what
  // wordsTyped looks for.
  return isNamed ? `${words.trim()} (mode: ${id})` : words.trim()
}

/** What somebody has typed, of the words that a model was asked with. */
export const wordsTyped = (asked = ''): string => asked.replace(/ \(mode: [a-z]+\)$/, '')
