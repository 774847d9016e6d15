/*
 * Lists the choices that entity forms offer for roles, place types, populations, item categories
 * and rarities, and turns a stored value back into a label. Forms read the lists; the function at
 * the end takes one of them with the stored value and searches it.
 */
import { formatCharacterRole } from '@/frontend/components/entity-chrome/character-roles'
import { text } from '@/frontend/lib/language/text'

/** What a form offers for a field, in English. */
interface EntityOption {
  /**
   * Has to be lower case, because a stored value is lowered before it is compared with this.
   */
  value: string
  label: string
  /**
   * Left out where the label says enough, as with populations and rarities.
   */
  description?: string
}

/**
 * One object shared by the lists that accept free text. Its value is also what the label lookup
 * tests for, so both change together.
 */
const ownLabel = { value: 'custom', label: text('Custom...'), description: text('Type your own label') }

export const CHARACTER_ROLE_OPTIONS: readonly EntityOption[] = [
  { value: 'lead', label: text('Lead'), description: text('Drives the story') },
  { value: 'supporting', label: text('Supporting'), description: text('Shapes key arcs') },
  { value: 'secondary', label: text('Secondary'), description: text('Recurring presence') },
  { value: 'background', label: text('Background'), description: text('Sets the world') },
  { value: 'cameo', label: text('Cameo'), description: text('Brief appearance') },
  ownLabel,
]

export const PLACE_TYPE_OPTIONS: readonly EntityOption[] = [
  { value: 'city', label: text('City'), description: text('Urban settlement') },
  { value: 'building', label: text('Building'), description: text('Interior or structure') },
  { value: 'wilderness', label: text('Wilderness'), description: text('Natural expanse') },
  { value: 'dungeon', label: text('Dungeon'), description: text('Underground or maze') },
  { value: 'region', label: text('Region'), description: text('Large geographic area') },
  { value: 'celestial', label: text('Celestial'), description: text('Otherworldly realm') },
  ownLabel,
]

/**
 * Has no entry for a label of one's own: a population is picked from these five steps, from
 * smallest to largest.
 */
export const PLACE_POPULATION_OPTIONS: readonly EntityOption[] = [
  { value: 'sparse', label: text('Sparse') },
  { value: 'village', label: text('Village') },
  { value: 'town', label: text('Town') },
  { value: 'city', label: text('City') },
  { value: 'metropolis', label: text('Metropolis') },
]

export const ITEM_CATEGORY_OPTIONS: readonly EntityOption[] = [
  { value: 'weapon', label: text('Weapon'), description: text('Arms and armaments') },
  { value: 'artifact', label: text('Artifact'), description: text('Powerful relics') },
  { value: 'tool', label: text('Tool'), description: text('Utility objects') },
  { value: 'document', label: text('Document'), description: text('Texts and records') },
  { value: 'consumable', label: text('Consumable'), description: text('Used up in play') },
  { value: 'relic', label: text('Relic'), description: text('Ancient or sacred') },
  ownLabel,
]

/**
 * Closed as well, without the custom entry.
 */
export const ITEM_RARITY_OPTIONS: readonly EntityOption[] = [
  { value: 'common', label: text('Common') },
  { value: 'uncommon', label: text('Uncommon') },
  { value: 'rare', label: text('Rare') },
  { value: 'epic', label: text('Epic') },
  { value: 'legendary', label: text('Legendary') },
  { value: 'unique', label: text('Unique') },
]

/** The label of a stored value: the person's own for "custom", a readable form of what no form offers. */
export function entityOptionLabel(options: readonly EntityOption[], stored = '', own = ''): string {
  // Lets "Lead" and "LEAD" find the option "lead".
  const value = stored.toLowerCase()
  // "custom" with the person's own "Mentor" gives "Mentor". With nothing typed, the search below
  // finds the entry "Custom..." in the lists that have it. This test comes before the search, as
  // otherwise that entry would hide the person's own words.
  if (value === ownLabel.value && own) return own
  // An unknown value goes to the formatter as it was stored, not lowered, so its capitals are
  // still there to work with. A missing value arrives as an empty string.
  return options.find((option) => option.value === value)?.label ?? formatCharacterRole(stored)
}
