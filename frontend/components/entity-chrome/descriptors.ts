/*
 * Turns the fields of entity records into short labels for cards. Each descriptor cleans its
 * words, joins those that are not empty with a dot, and most fall back on a blurb of the
 * description when nothing is left.
 */
import type { Character, Item, Place, Project, Universe } from '@/frontend/lib/entities/entity-records'
import { formatCharacterRole } from './character-roles'
import { descriptionBlurb } from './description-texts'

/** The one line that a card shows under a name. */

type Described = Pick<Project, 'name' | 'description'>

export function characterDescriptor(character: Character): string {
  const { role, custom_role, archetype, occupation, species } = character
  // The first filled field wins. Role `main_villain` with archetype `Fallen Hero` gives `Main
  // Villain · fallen Hero`: only the first letter is lowered.
  const trait = (archetype || occupation || species || '').trim()
  return (
    joinParts(
      formatCharacterRole(role === 'custom' ? custom_role || role : role),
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

export function itemDescriptor({
  category,
  custom_category,
  rarity,
}: Pick<Item, 'category' | 'custom_category' | 'rarity'>): string {
  // Common is not worth a mention: `weapon` with `very_rare` gives `Weapon · very rare`, with
  // `common` just `Weapon`.
  const rareness = humanise(rarity).toLowerCase()
  return joinParts(sentenceCase(chosenWord(category, custom_category)), rareness === 'common' ? '' : rareness)
}

/** For places, items and projects alike. */
export function entityDescriptor(entity: Place | Item | Project): string {
  // The casts rely on absent fields reading as undefined, which yields an empty string and lets
  // the next attempt run.
  return itemDescriptor(entity as Item) || placeTypeLabel(entity as Place) || blurbOf(entity, 90)
}

const unusualGenres = new Map([
  ['scifi', 'Science Fiction'],
  ['postapocalyptic', 'Post-Apocalyptic'],
])

export function genreLabel(genre: string | null | undefined): string {
  // Lowercased for the lookup, so `SciFi` also finds `Science Fiction`.
  return unusualGenres.get((genre ?? '').toLowerCase()) ?? sentenceCase(genre)
}

export function universeDescriptor(universe: Universe): string {
  // Here the blurb joins the genre and is not merely its fallback.
  return joinParts(genreLabel(universe.genre), blurbOf(universe, 80))
}

const blurbOf = ({ name, description }: Described, maxLength: number) =>
  descriptionBlurb(description, maxLength, name)

const joinParts = (...parts: string[]) => parts.filter(Boolean).join(' · ')

/** The person's own word where they chose "custom" or nothing. */
function chosenWord(word: string | undefined, ownWord: string | undefined) {
  // `custom` without an own word gives undefined, so the bare word `custom` is not shown.
  return word === 'custom' ? ownWord : word || ownWord
}

const humanise = (word: string | null | undefined) => (word ?? '').replace(/[-_]+/g, ' ').trim()

function sentenceCase(word: string | null | undefined): string {
  const words = humanise(word)
  return words.charAt(0).toUpperCase() + words.slice(1).toLowerCase()
}
