/*
 * Turns what is stored about an entity into plain text for a generator. The kind decides the route
 * in buildEntityVisualSummary: projects, universes and scenes give their sanitized description,
 * characters, places and items their labelled looks, and other kinds their description as written.
 * Where no looks are found, a prompt line that says who or what the entity is takes their place.
 * Stored values may be absent, so empty parts are dropped before joining and leave no stray
 * separators.
 */
import { englishTranslator } from '@/frontend/lib/language/translator'
import type { Character, Item, Place } from '@/frontend/lib/records/entity-records'
import { sanitizeDescription } from '@/frontend/lib/values/sanitize-description'
import { listIn, textIn } from '@/frontend/lib/values/stored-values'
import { fitText } from '@/frontend/lib/values/truncate-text'
import { extractAppearanceSummary } from './appearance-summary'
import {
  getCharacterRoleLabel,
  getItemCategoryLabel,
  getItemRarityLabel,
  getPlacePopulationLabel,
  getPlaceTypeLabel,
} from './entity-options'

/** A character, a place, an item, or anything else with a name and a description. */
export type DescribedEntity = Partial<Character & Place & Item>

type Looks = NonNullable<DescribedEntity['visual_identity']>
/**
 * The order of the pairs is the order in which the lines appear in the text.
 */
type LabelledLooks = [field: keyof Looks, label: string][]

/**
 * The looks are limited to 1000 before the name goes in front of them, which leaves about 200 for
 * the name within the 1200 of the summary.
 */
const longestSummary = 1200
const longestLines = 1000

/** With these labels a generator is told how an entity looks. */
const characterLooks: LabelledLooks = [
  ['body_type', 'Anatomy/body'],
  ['silhouette', 'Silhouette'],
  ['age_appearance', 'Apparent age'],
  ['height', 'Height'],
  ['hair', 'Hair/fur'],
  ['eyes', 'Eyes'],
  ['skin_tone', 'Skin/surface'],
  ['clothing', 'Clothing'],
  ['accessories', 'Accessories'],
  ['color_palette', 'Palette'],
  ['notes', 'Appearance notes'],
]
const placeLooks: LabelledLooks = [
  ['architecture', 'Architecture'],
  ['terrain', 'Terrain'],
  ['scale', 'Scale'],
  ['landmarks', 'Landmarks'],
  ['color_palette', 'Palette'],
  ['notes', 'Appearance notes'],
]
/**
 * These labels also serve any kind other than character and place, since the lookup in
 * formatVisualIdentityLines falls back to them.
 */
const itemLooks: LabelledLooks = [
  ['form_factor', 'Form'],
  ['size_scale', 'Scale'],
  ['material_finish', 'Finish'],
  ['silhouette', 'Silhouette'],
  ['wear_condition', 'Condition'],
  ['color_palette', 'Palette'],
  ['notes', 'Appearance notes'],
]

/** How an entity looks, in one text for a picture generator. */
export function buildEntityVisualSummary(entity: DescribedEntity, kind: string): string {
  const { name, description } = entity
  const written = description ?? ''
  if (kind === 'project' || kind === 'universe' || kind === 'scene') {
    return fitText(sanitizeDescription(written), longestSummary)
  }
  // The table stands further down in the module. That works because it is read when the function
  // is called, after the module has loaded.
  const promptLineOf = promptLines[kind]
  if (!promptLineOf) return fitText(written, longestSummary)
  const looks = formatVisualIdentityLines(entity, kind)
  // The labelled looks don't hold the name, so it is put in front here; a prompt line brings its
  // own. A character Ada of whom only green eyes are known gives "Ada. Eyes: green".
  const summary = looks ? [name, looks].filter(Boolean).join('. ') : promptLineOf(entity)
  return fitText(summary || written, longestSummary)
}

/**
 * Joins the looks with semicolons in the order of the kind's table. An empty result tells
 * buildEntityVisualSummary to use a prompt line instead.
 */
export function formatVisualIdentityLines(entity: DescribedEntity, kind: string): string {
  const looks = entity.visual_identity ?? {}
  const labels = { character: characterLooks, place: placeLooks }[kind] ?? itemLooks
  const described = labels.flatMap(([field, label]) => labelledLine(label, looks[field]))
  // Species "elf", physical description "tall and pale" and hair "silver" give "Species: elf; tall
  // and pale; Hair/fur: silver". The description is searched for looks only if there is neither a
  // physical description nor a labelled look; a species or material alone doesn't prevent that.
  const lines = [
    ...(kind === 'character' ? labelledLine('Species', entity.species) : []),
    textIn(looks.physical_description)?.trim() ? looks.physical_description : '',
    ...(kind === 'item' ? labelledLine('Material', entity.material) : []),
    ...described,
    looks.physical_description || described.length > 0 ? '' : extractAppearanceSummary(entity.description),
  ]
  return fitText(lines.filter(Boolean).join('; '), longestLines)
}

/**
 * Gives a list of one line or none, so that callers can spread or flatten it without testing for
 * empty values. The list "ring", "cloak" under Accessories becomes "Accessories: ring, cloak".
 */
function labelledLine(label: string, value: unknown): string[] {
  const text = Array.isArray(value) ? listIn(value).join(', ') : textIn(value)?.trim()
  return text ? [`${label}: ${text}`] : []
}

/** For an entity of whose looks nothing is known: who or what it is. */
const promptLines: Partial<Record<string, (entity: DescribedEntity) => string>> = {
  character: buildCharacterPromptLine,
  place: buildPlacePromptLine,
  item: buildItemPromptLine,
}

/**
 * Gives an empty text for a missing character. The role label is put into English before it is
 * lowercased, and of the accessories only the first four are named.
 */
export function buildCharacterPromptLine(character: DescribedEntity | null | undefined): string {
  if (!character) return ''
  const { archetype, species, gender, age_range } = character
  const looks = character.visual_identity ?? {}
  return joinedLine(
    character,
    [
      englishTranslator(getCharacterRoleLabel(character)).toLowerCase(),
      archetype,
      species,
      gender,
      age_range,
    ],
    [
      ['silhouette: ', looks.silhouette],
      ['body: ', looks.body_type],
      ['height: ', looks.height],
      ['skin: ', looks.skin_tone],
      ['hair: ', looks.hair],
      ['eyes: ', looks.eyes],
      ['wearing ', looks.clothing],
      ['accessories: ', firstFour(looks.accessories)],
    ],
  )
}

/**
 * The labels are lowercased because they stand inside a comma list: category "Weapon", rarity
 * "Rare" and material "steel" give "weapon, rare, steel".
 */
export function buildItemPromptLine(item: DescribedEntity | null | undefined): string {
  if (!item) return ''
  const { material, era } = item
  const looks = item.visual_identity ?? {}
  return joinedLine(
    item,
    [getItemCategoryLabel(item).toLowerCase(), getItemRarityLabel(item).toLowerCase(), material, era],
    [
      ['silhouette: ', looks.silhouette],
      ['form: ', looks.form_factor],
      ['scale: ', looks.size_scale],
      ['finish: ', looks.material_finish],
      ['condition: ', looks.wear_condition],
    ],
  )
}

export function buildPlacePromptLine(place: DescribedEntity | null | undefined): string {
  if (!place) return ''
  const { climate, atmosphere, era } = place
  const looks = place.visual_identity ?? {}
  // An empty label has to stay empty, so that the descriptor below is dropped instead of reading "
  // population". "Sparse" becomes "sparse population".
  const population = getPlacePopulationLabel(place).toLowerCase()
  return joinedLine(
    place,
    [
      getPlaceTypeLabel(place).toLowerCase(),
      climate,
      atmosphere,
      era,
      population && `${population} population`,
    ],
    [
      ['architecture: ', looks.architecture],
      ['lighting: ', looks.lighting],
      ['terrain: ', looks.terrain],
      ['scale: ', looks.scale],
      ['landmarks: ', looks.landmarks],
    ],
  )
}

/**
 * The shape that the three prompt lines share: name, descriptors, physical description, labelled
 * looks, and last the palette and traits, which don't depend on the kind. Name "Ada", descriptors
 * "hero" and "elf" and green eyes give "Ada. hero, elf. eyes: green".
 */
function joinedLine(
  { name, visual_identity, traits }: DescribedEntity,
  descriptors: (string | undefined)[],
  looksOfKind: [label: string, value: string | undefined][],
): string {
  const looks = visual_identity ?? {}
  const labelledParts: typeof looksOfKind = [
    ...looksOfKind,
    ['palette: ', firstFour(looks.color_palette)],
    ['traits: ', firstFour(traits)],
  ]
  // A label is only put before a value that isn't empty; otherwise the empty value itself stands
  // here and the filter below removes it.
  const parts = [
    name,
    descriptors.filter(Boolean).join(', '),
    looks.physical_description,
    ...labelledParts.map(([label, value]) => value && label + value),
  ]
  return parts.filter(Boolean).join('. ')
}

/**
 * Five traits give the first four, joined with commas. An empty list gives an empty text, which
 * joinedLine leaves out together with its label.
 */
const firstFour = (words: unknown) => listIn(words).slice(0, 4).join(', ')
