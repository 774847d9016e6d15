/*
 * Holds the choices that forms offer for characters, places and items, and turns stored values
 * back into labels. The option lists serve both ends: a form shows them, and `labelOf` searches
 * the same list, so a label changed here changes in both. Each getter at the end is `labelOf`
 * bound to one list, one stored field and, where a person may type a label, the field that holds
 * it.
 */
import { text } from '@/frontend/lib/language/text'
import type { CharacterParams, ItemParams, PlaceParams } from '@/frontend/lib/records/entity-params'
import { textIn } from '@/frontend/lib/values/stored-values'
import { titleCaseWords } from '@/frontend/lib/values/title-case-words'
import type { FormOption } from './entity-form'

/**
 * 'custom' is only a marker in the stored field. The typed text lies in a field of its own, such
 * as `custom_role`.
 */
const ownLabel = { value: 'custom', label: text('Custom...'), description: text('Type your own label') }
/**
 * The same marker for statuses, which carry no descriptions. `labelOf` compares with
 * `ownLabel.value` alone, so both values must stay equal.
 */
const ownStatus = { value: 'custom', label: text('Custom...') }

/** How firmly something belongs to the story. */
const canonOptions: readonly FormOption[] = [
  { value: 'canon', label: text('Canon') },
  { value: 'draft', label: text('Draft') },
  { value: 'alternate', label: text('Alternate') },
  { value: 'experimental', label: text('Experimental') },
]
/**
 * Three names for one array: a change to it reaches all three kinds.
 */
export const CHARACTER_CANON_OPTIONS = canonOptions
export const ITEM_CANON_OPTIONS = canonOptions
export const PLACE_CANON_OPTIONS = canonOptions

/**
 * Values must be lower case here and in the other lists with a getter, because `labelOf` lowers
 * the stored text before it compares.
 */
export const CHARACTER_ROLE_OPTIONS: readonly FormOption[] = [
  { value: 'lead', label: text('Lead'), description: text('Drives the story') },
  { value: 'supporting', label: text('Supporting'), description: text('Shapes key arcs') },
  { value: 'secondary', label: text('Secondary'), description: text('Recurring presence') },
  { value: 'background', label: text('Background role'), description: text('Sets the world') },
  { value: 'cameo', label: text('Cameo'), description: text('Brief appearance') },
  ownLabel,
]

/**
 * The label of 'active' is also what `badgeLabels` shows for a character without a status, so the
 * two texts belong together.
 */
export const CHARACTER_STATUS_OPTIONS: readonly FormOption[] = [
  { value: 'active', label: text('Active in the story') },
  { value: 'missing', label: text('Missing') },
  { value: 'deceased', label: text('Deceased') },
  { value: 'unknown', label: text('Unknown') },
  { value: 'archived', label: text('Archived') },
  ownStatus,
]

/**
 * `defaultVoiceForGender` compares with 'male', so renaming that value would change which voice is
 * picked.
 */
export const CHARACTER_GENDER_OPTIONS: readonly FormOption[] = [
  { value: 'female', label: text('Female') },
  { value: 'male', label: text('Male') },
  { value: 'nonbinary', label: text('Nonbinary') },
]

export const PLACE_TYPE_OPTIONS: readonly FormOption[] = [
  { value: 'city', label: text('City'), description: text('Urban settlement') },
  { value: 'building', label: text('Building'), description: text('Interior or structure') },
  { value: 'wilderness', label: text('Wilderness'), description: text('Natural expanse') },
  { value: 'dungeon', label: text('Dungeon'), description: text('Underground or maze') },
  { value: 'region', label: text('Region'), description: text('Large geographic area') },
  { value: 'celestial', label: text('Celestial'), description: text('Otherworldly realm') },
  ownLabel,
]

export const PLACE_STATUS_OPTIONS: readonly FormOption[] = [
  { value: 'active', label: text('Active in the story') },
  { value: 'abandoned', label: text('Abandoned') },
  { value: 'destroyed', label: text('Destroyed') },
  { value: 'hidden', label: text('Hidden') },
  ownStatus,
]

/**
 * Offers no custom entry, and its getter accordingly names no field for a typed label.
 */
export const PLACE_POPULATION_OPTIONS: readonly FormOption[] = [
  { value: 'sparse', label: text('Sparse') },
  { value: 'village', label: text('Village') },
  { value: 'town', label: text('Town') },
  { value: 'city', label: text('City') },
  { value: 'metropolis', label: text('Metropolis') },
]

export const ITEM_CATEGORY_OPTIONS: readonly FormOption[] = [
  { value: 'weapon', label: text('Weapon'), description: text('Arms and armaments') },
  { value: 'artifact', label: text('Artifact'), description: text('Powerful relics') },
  { value: 'tool', label: text('Tool'), description: text('Utility objects') },
  { value: 'document', label: text('Document'), description: text('Texts and records') },
  { value: 'consumable', label: text('Consumable'), description: text('Used up in play') },
  { value: 'relic', label: text('Relic'), description: text('Ancient or sacred') },
  ownLabel,
]

export const ITEM_RARITY_OPTIONS: readonly FormOption[] = [
  { value: 'common', label: text('Common') },
  { value: 'uncommon', label: text('Uncommon') },
  { value: 'rare', label: text('Rare') },
  { value: 'epic', label: text('Epic') },
  { value: 'legendary', label: text('Legendary') },
  { value: 'unique', label: text('Unique') },
]

/**
 * 'Intact' is also the text that `badgeLabels` falls back to for an item without a status.
 */
export const ITEM_STATUS_OPTIONS: readonly FormOption[] = [
  { value: 'intact', label: text('Intact') },
  { value: 'damaged', label: text('Damaged') },
  { value: 'lost', label: text('Lost') },
  { value: 'destroyed', label: text('Destroyed') },
  { value: 'unknown', label: text('Unknown') },
  ownStatus,
]

/**
 * Joins the three kinds with every field optional, so one getter signature fits them all.
 */
type Described = Partial<CharacterParams & PlaceParams & ItemParams>
/**
 * The names of fields that hold a single text. Other fields map to `never`, which drops out of the
 * union, and `-?` keeps undefined out of it.
 */
type TextField = {
  [Field in keyof Described]-?: Described[Field] extends string | undefined ? Field : never
}[keyof Described]

/** The English label of a stored value: the person's own for "custom", a readable form of what no form offers. */
const labelOf =
  (options: readonly FormOption[], field: TextField, ownField?: TextField) =>
  (entity: Described | null | undefined) => {
    // `stored` keeps its own case for `titleCaseWords`, and only `value` is lowered for comparing.
    // A null entity ends as an empty text.
    const stored = textIn(entity?.[field]) ?? ''
    const value = stored.toLowerCase()
    // Truthy only if the value is 'custom', the getter has an own field and that field isn't
    // empty. A custom role with an empty `custom_role` therefore goes on to the option's label,
    // 'Custom...'.
    const own = value === ownLabel.value && ownField && entity?.[ownField]
    // 'LEAD' is found as 'lead' and gives 'Lead', while 'mega_city' is in no list and becomes
    // 'Mega City'.
    return own || (options.find((option) => option.value === value)?.label ?? titleCaseWords(stored))
  }

export const getCharacterRoleLabel = labelOf(CHARACTER_ROLE_OPTIONS, 'role', 'custom_role')
export const getCharacterStatusLabel = labelOf(CHARACTER_STATUS_OPTIONS, 'status', 'custom_status')
export const getItemCategoryLabel = labelOf(ITEM_CATEGORY_OPTIONS, 'category', 'custom_category')
/**
 * Without an own field, a rarity of 'custom' is treated like any other value the list lacks.
 */
export const getItemRarityLabel = labelOf(ITEM_RARITY_OPTIONS, 'rarity')
export const getItemStatusLabel = labelOf(ITEM_STATUS_OPTIONS, 'status', 'custom_status')
export const getPlaceTypeLabel = labelOf(PLACE_TYPE_OPTIONS, 'place_type', 'custom_place_type')
export const getPlacePopulationLabel = labelOf(PLACE_POPULATION_OPTIONS, 'population')
export const getPlaceStatusLabel = labelOf(PLACE_STATUS_OPTIONS, 'status', 'custom_status')
