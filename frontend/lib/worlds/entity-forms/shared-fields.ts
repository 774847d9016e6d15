/*
 * Holds the field descriptions and messages that several entity forms share, so that their wording
 * stays the same. The `as const` keeps values such as `'list'` as literal types instead of
 * widening them to `string`.
 */
import { text } from '@/frontend/lib/language/text'

/** Fields that characters, places and items describe alike. */

export const physicalDescription = {
  field: 'physical_description',
  class: 'text',
  label: text('Physical description'),
  placeholder: text(
    'Stable physical identity from lore: species or type, anatomy, shape, scale, colors, and distinctive features.',
  ),
  hint: text(
    'Reused whenever this entity is a reference in a Frame or Clip. Use Suggest details from lore to infer it.',
  ),
  lines: 3,
} as const

/**
 * It has no placeholder of its own; the place form spreads it and adds one, the universe form
 * takes it as it is.
 */
export const colorPalette = {
  field: 'color_palette',
  class: 'list',
  label: text('Color palette'),
  draws: 'colors',
} as const

/**
 * The options are left to the form that spreads it.
 */
export const canonStatus = {
  field: 'canon_status',
  class: 'text',
  label: text('Canon status'),
  placeholder: text('Select canon status'),
} as const

export const traitCount = { field: 'traits', one: text('{0} trait'), more: text('{0} traits') } as const

export const inferringSpecs = text('Inferring specs…')
export const nothingProposed = text(
  "The model didn't propose any structured params for this lore. Try a more detailed description.",
)
export const nothingStructured = text('No structured params were proposed. Try a more detailed description.')
