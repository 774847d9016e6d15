/*
 * Pairs the camera's option values with short texts on their effect, ready to be shown as choice
 * cards. The pairing goes by position alone, so each list of texts has to keep the order of its
 * options.
 */
import { text } from '@/frontend/lib/language/text'
import { F_NUMBER_OPTIONS, ISO_OPTIONS, LENS_OPTIONS } from '@/frontend/lib/making/prompts/camera-choices'
import type { PromptChoice } from '@/frontend/lib/making/prompts/choices'
import { IMAGE_DIRECTION_OPTIONS } from '@/frontend/lib/making/prompts/direction-options'

/** The camera's values, each with what it does to a picture. */
const explained = (values: readonly string[], effects: readonly string[]): PromptChoice[] =>
  values.map((value, index) => ({ value, description: effects[index] ?? '{0}' }))

/**
 * The first lens gets the first text, "Very wide field of view.", and so on down both lists. An
 * option inserted in the middle would shift the texts of those after it.
 */
export const LENSES = explained(LENS_OPTIONS, [
  text('Very wide field of view.'),
  text('Wide scene and setting.'),
  text('Subject with context.'),
  text('Natural perspective.'),
  text('Portrait framing.'),
  text('Narrow view of distant details.'),
  text('Very narrow field of view.'),
])

/**
 * The texts run from the shallowest focus to the deepest, so the options must rise in the same
 * way.
 */
export const F_NUMBERS = explained(F_NUMBER_OPTIONS, [
  text('Very shallow focus.'),
  text('Soft background.'),
  text('Subject separation.'),
  text('Soft, useful depth.'),
  text('Moderate depth.'),
  text('More of scene sharp.'),
  text('Broad depth.'),
  text('Deep focus.'),
  text('Most of scene sharp.'),
])

/**
 * Ordered from bright light to very dark scenes, with the grain growing along the list.
 */
export const ISO_VALUES = explained(ISO_OPTIONS, [
  text('Clean in bright light.'),
  text('Clean, flexible light.'),
  text('Everyday balance.'),
  text('Low light, slight grain.'),
  text('Brighter, visible grain.'),
  text('Dark scenes, more grain.'),
  text('Very dark, strong grain.'),
])

/**
 * These values come from the general direction options, not from the camera choices.
 */
export const FOCUSES = explained(IMAGE_DIRECTION_OPTIONS.focus.options, [
  text('Keep the face crisp.'),
  text('Favor what is nearest.'),
  text('Separate subject from scene.'),
  text('Keep near and far sharp.'),
  text('A narrow band of sharpness.'),
])
