import { unlistedPeople } from './callings'
import { findEvery } from './find-words'
import type { Place } from './phrases'
import { type Landmark, landmarks, type Setting, settings } from './settings'
import { type Animal, animals, type Role, roles, type Thing, things } from './subjects'
import { tokens } from './tokens'

const vocabularies = { role: roles, animal: animals, thing: things, landmark: landmarks, setting: settings }

interface Meanings {
  role: Role
  animal: Animal
  thing: Thing
  landmark: Landmark
  setting: Setting
}
export type NounKind = keyof Meanings

/** A word for somebody or something that can be shown. */
export type Noun = {
  [Kind in NounKind]: Place & {
    kind: Kind
    what: Meanings[Kind]
    /** Of a word that no vocabulary lists. */
    singular?: string
  }
}[NounKind]

export const wordsFor = ({ kind, what, singular }: Noun): string =>
  singular ?? (vocabularies[kind] as Readonly<Record<string, string>>)[what] ?? ''

/** What people say of an animal or a person that isn't shown itself: "cat food", "wolf costume". */
const otherHead =
  /^['’]?s?[ -](?:food|shop|store|collar|skin|fur|costume|eyes?|tail|ears?|horns?|tattoo|print|pattern|logo|tracks?|footprints?|bowl|song|story|tale|toys?|kennel|cage|nest|bones?|teeth|tooth|day)(?![a-z])/

/** "A mirror-like lake", "soft piano music", "stage lighting". */
const likeness = /^[ -](?:like|shaped|colou?red|themed|inspired|music|melody|lighting)(?![a-z])/

/** A "school uniform" is worn anywhere, a "kitchen knife" lies anywhere. */
const wornThere = /^[ -](?:uniform|knife|knives|bag|hat|towel)(?![a-z])/

const somebody = `(?:${tokens.source}|(?<![a-z])(?:she|he|it|who))`
const manner = '(?: (?:[a-z]+ly|always|never|often|still|then|now))?'
/** "Gus cooks", "she waits and guards the door" and "they duck" tell of no cooks, guards and ducks. */
const doesOne = new RegExp(`${somebody}${manner}(?: [a-z]+s(?: (?:down|up|in|out|back|there|home))? and)? $`)
const doSeveral = new RegExp(`(?:${tokens.source} and ${tokens.source}|(?<![a-z])(?:they|we))${manner} $`)
/** "Gus opens the gate and guards it" */
const doesMore = new RegExp(`${somebody}[^.:;\\n]* (?:and|then) $`)
const toSomething = /^ (?:the|an?|it|him|her|them|his|their) /

function isVerb({ at, end }: Pick<Place, 'at' | 'end'>, text: string): boolean {
  const before = text.slice(Math.max(0, at - 60), at)
  if (!/[^s]s$/.test(text.slice(at, end))) return doSeveral.test(before)
  return doesOne.test(before) || (doesMore.test(before) && toSomething.test(`${text.slice(end)} `))
}

/** All that a plain text names, in its order there: "apple trees" are trees, and a "pirate ship" is no pirate. */
export function nounsOf(text: string): Noun[] {
  const listed = Object.entries(vocabularies).flatMap(([kind, vocabulary]) =>
    findEvery<string>(vocabulary, text)
      .filter((word) => !isVerb(word, text))
      .map(({ meaning: what, at, end }) => ({ kind, what, at, end, after: 0 }) as Noun),
  )
  const found: Noun[] = [...listed, ...unlistedPeople(text, listed)]
  const whole = found.filter((noun) => !found.some((other) => covers(other, noun)))
  whole.sort((a, b) => a.at - b.at || b.end - a.end)
  for (const [index, noun] of whole.entries()) noun.after = Math.min(noun.at, whole[index - 1]?.end ?? 0)
  return whole.filter((noun) => {
    if (likeness.test(text.slice(noun.end))) return false
    if (noun.kind === 'setting') return !wornThere.test(text.slice(noun.end))
    // "An oak barrel" is made of wood.
    if (noun.kind === 'landmark')
      return (
        noun.what !== 'greatTree' || !whole.some((one) => one.kind === 'thing' && one.at === noun.end + 1)
      )
    // A "rabbit family" consists of rabbits.
    if (
      noun.kind === 'role' &&
      whole.some((other) => other.kind === 'animal' && isGroupOf(other, noun, text))
    )
      return false
    if (noun.kind !== 'thing' && otherHead.test(text.slice(noun.end))) return false
    return !whole.some((other) => other !== noun && isDescribedBy(other, noun, text))
  })
}

const isGroupOf = (animal: Noun, { at, end }: Noun, text: string) =>
  at === animal.end + 1 && /^(?:family|families|couple|friends|children)$/.test(text.slice(at, end))

/** A "teddy bear" is no bear, but a "lighthouse keeper" has a lighthouse. */
function covers(outer: Noun, inner: Noun): boolean {
  if (outer === inner || outer.at > inner.at || outer.end < inner.end) return false
  if (outer.end - outer.at === inner.end - inner.at) {
    // The same word: "trees" make a forest.
    return (outer.kind === 'setting' || outer.kind === 'thing') && inner.what === 'greatTree'
  }
  return outer.kind !== 'role' || (inner.kind !== 'landmark' && inner.kind !== 'setting')
}

/** Whether a word only says what kind of thing the other one is: "fox mask", "the king's crown", "masque de renard". */
function isDescribedBy(head: Noun, noun: Noun, text: string): boolean {
  if (head.at >= noun.end) {
    const isNext = /^(?:['’]?s?[ -]|['’])$/.test(text.slice(noun.end, head.at))
    if (!isNext || head.kind === 'role' || head.kind === noun.kind) return false
    return noun.kind === 'thing' || head.kind !== 'setting'
  }
  const isOf =
    noun.at >= head.end &&
    /^ (?:of|de|du|des|d'|del|della|dello|dei|di|da|do|dos|von|der|eines|einer) ?(?:the |an? |la |el |los |las |l'|un |une |una )?(?:[a-z]+ )?$/.test(
      text.slice(head.end, noun.at),
    )
  return isOf && noun.kind !== 'thing' && (head.kind === 'thing' || head.kind === 'landmark')
}
