/*
 * Builds short lines out of the words stored with an entity. Each descriptor picks its words,
 * cases them, puts them through `copy` and joins the parts that are not empty. Characters, places,
 * items and projects fall back to their description only when nothing else is left, while a
 * universe shows it beside its genre.
 */
import { englishTranslator, type StudioCopy } from '@/frontend/lib/language/translator'
import type { Character, Item, Place, Project, Universe } from '@/frontend/lib/records/entity-records'
import { textIn } from '@/frontend/lib/values/stored-values'
import { GENRE_OPTIONS } from '@/frontend/lib/worlds/genres/genres'
import { descriptionBlurb } from '@/frontend/lib/writing/texts/description-texts'
import { formatCharacterRole } from './character-roles'

/** The one line that a card shows under a name. The Studio's own words in it are translated. */

type Described = Pick<Project, 'name' | 'description'>

export function characterDescriptor(character: Character, copy: StudioCopy = englishTranslator): string {
  // A role of `custom` gives way to `custom_role`, and is used itself if that is empty.
  const { role, custom_role, archetype, occupation, species } = character
  const trait = (textIn(archetype || occupation || species) ?? '').trim()
  return (
    joinParts(
      copy(formatCharacterRole(role === 'custom' ? custom_role || role : role)),
      trait.charAt(0).toLowerCase() + trait.slice(1),
    ) || blurbOf(character, 90)
  )
}

export function placeTypeLabel({
  place_type: type,
  custom_place_type: ownType,
}: Pick<Place, 'place_type' | 'custom_place_type'>): string {
  return sentenceCase(chosenWord(type, ownType))
}

export function itemDescriptor(
  { category, custom_category, rarity }: Pick<Item, 'category' | 'custom_category' | 'rarity'>,
  copy: StudioCopy = englishTranslator,
): string {
  // `very_rare` becomes "Very rare", is translated in that form and only then lowered for its
  // place after the dot. "Common" is left out, however it was cased when stored.
  const rareness = sentenceCase(rarity)
  return joinParts(
    copy(sentenceCase(chosenWord(category, custom_category))),
    rareness === 'Common' ? '' : copy(rareness).toLowerCase(),
  )
}

/** For places, items and projects alike. */
export function entityDescriptor(
  entity: Place | Item | Project,
  copy: StudioCopy = englishTranslator,
): string {
  // The casts let one function read all three kinds: a field that the entity lacks comes out as an
  // empty string, and the next step is tried. So a category or rarity goes before a place type,
  // and the description comes last.
  return itemDescriptor(entity as Item, copy) || copy(placeTypeLabel(entity as Place)) || blurbOf(entity, 90)
}

/**
 * Names that casing alone cannot make: "SciFi" would become "Scifi". The keys are in lower case
 * because the genre is lowered before it is looked up.
 */
const unusualGenres = new Map([
  ['scifi', 'Science Fiction'],
  ['postapocalyptic', 'Post-Apocalyptic'],
])

export function sentenceCaseGenre(genre: string | null | undefined): string {
  return unusualGenres.get((genre ?? '').toLowerCase()) ?? sentenceCase(genre)
}

/** As the list of genres calls it. Another one is called as it is written. */
export function genreName(genre: string | null | undefined, copy: StudioCopy): string {
  const listed = listedGenre(genre)
  return listed ? copy(listed) : sentenceCaseGenre(genre)
}

/**
 * Options with an empty value are passed over, or an empty genre would take the label of one.
 */
const listedGenre = (genre: string | null | undefined) =>
  GENRE_OPTIONS.find(({ value }) => value && value === genre)?.label ?? ''

export function universeDescriptor(universe: Universe, copy: StudioCopy = englishTranslator): string {
  return joinParts(translatedGenre(universe.genre, copy), blurbOf(universe, 80))
}

/** Genres are listed as "Urban Fantasy", and here called "Urban fantasy". */
function translatedGenre(genre: string | null | undefined, copy: StudioCopy): string {
  const listed = listedGenre(genre)
  // A label that comes back unchanged has no translation of its own, so the genre is cased here
  // instead: `urban-fantasy` gives "Urban fantasy". A real translation keeps its capitals.
  const translated = copy(listed)
  return translated === listed ? sentenceCaseGenre(genre) : translated
}

const blurbOf = ({ name, description }: Described, maxLength: number) =>
  descriptionBlurb(description, maxLength, name)

const joinParts = (...parts: string[]) => parts.filter(Boolean).join(' · ')

/** The person's own word where they chose "custom" or nothing. */
function chosenWord(word: string | undefined, ownWord: string | undefined) {
  // With "custom" and no word of the person's own this is undefined, which `sentenceCase` turns
  // into an empty string.
  return word === 'custom' ? ownWord : word || ownWord
}

const humanise = (word: string | null | undefined) => (textIn(word) ?? '').replace(/[-_]+/g, ' ').trim()

function sentenceCase(word: string | null | undefined): string {
  // `old_relic` becomes "old relic" and then "Old relic". A run of hyphens and underscores makes a
  // single space.
  const words = humanise(word)
  return words.charAt(0).toUpperCase() + words.slice(1).toLowerCase()
}
