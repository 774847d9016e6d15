/*
 * Goes through works sentence by sentence and reports what disagrees with the records of the
 * world: names one letter away from a known one, and eyes or hair of another colour than a
 * character’s details give. A script with panels is split by panel first, so that each problem can
 * say where it stands. Every sentence then passes both checks, and one sentence may yield several
 * problems.
 */
import { namesOf } from '@/cloud/artists/talk/names'
import { sentencesOf } from '@/cloud/artists/talk/sentences'
import { guessedNames } from '@/cloud/artists/texts/guessed-names'
import { phrasebooks } from '@/cloud/artists/texts/phrases/all-phrasebooks'
import { recordIn, textIn } from '@/frontend/lib/values/stored-values'
import { parsePanelScript } from '@/frontend/lib/writing/texts/panel-script'
import type { World, WorldRecord } from './read-world'
import { shortName, speaksOf } from './speaks-of'

export interface StoryProblem {
  /** "“Tova” is nearly Tove" */
  problem: string
  /** The sentence in which it stands. */
  text: string
  work: WorldRecord
  /** In which panel: ", panel 2 “June”". */
  place: string
}

/** Whatever contradicts what is written of the world. */
export function storyProblems({ records }: World, works: readonly WorldRecord[]): StoryProblem[] {
  const people = records.filter(({ kind }) => kind === 'character')
  return works.flatMap((work) =>
    sentencesIn(work).flatMap(({ text, place }) =>
      [...strangeNames(text, work.script, records), ...otherLooks(text, people)].map((problem) => ({
        problem,
        text,
        work,
        place,
      })),
    ),
  )
}

function sentencesIn({ script }: WorldRecord): { text: string; place: string }[] {
  const panels = parsePanelScript(script)
  if (panels.length === 0) return sentencesOf(script).map((text) => ({ text, place: '' }))
  return panels.flatMap(({ headerTitle, body }, at) =>
    sentencesOf(body.replace(cameraWords, '')).map((text) => ({
      text,
      place: `, panel ${at + 1}${headerTitle ? ` “${headerTitle}”` : ''}`,
    })),
  )
}

/** "Over the shoulder: …" names nobody. */
const cameraWords = new RegExp(
  `^(?:${Object.values(phrasebooks)
    .flatMap(({ shots }) => shots)
    .join('|')}) ?[:：]`,
  'gmu',
)

/** "Tova", where everybody else is called Tove. */
function strangeNames(text: string, script: string, records: readonly WorldRecord[]): string[] {
  // Names of records other than characters count word by word, so a book called “Die letzte
  // Laterne” makes “Laterne” a known word.
  const known = records.flatMap(({ kind, name }) =>
    kind === 'character' ? namesOf(name) : name.split(/\s+/),
  )
  const words = new Set(known.flatMap((name) => name.split(/\s+/)))
  // Names are guessed from the whole script, then kept only where they are whole words of this
  // sentence, so a problem is tied to the sentence that holds the name.
  return guessedNames(script)
    .flatMap((name) => name.split(' '))
    .filter((name) => text.match(wholeWord)?.includes(name) && !words.has(name))
    .flatMap((name) => {
      // Words in small letters, such as “of” in a title, are never what was meant. The first match
      // in the order of the records wins.
      const meant = [...words].find((word) => /^\p{Lu}/u.test(word) && isAlmost(name, word))
      return meant ? [`“${name}” is nearly ${meant}`] : []
    })
}

const wholeWord = /\p{L}[\p{L}\p{N}'’-]*/gu

/** One letter more, less or different, in names that are long enough to tell. */
function isAlmost(one: string, other: string): boolean {
  const [short, long] = one.length <= other.length ? [one, other] : [other, one]
  // Under four letters, different names are too often one letter apart, like Tim and Tom.
  if (short.length < 4 || long.length - short.length > 1 || short === long) return false
  // "Toves Bruder", "die Laternen"
  if (long === `${short}s` || long === `${short}n`) return false
  // No difference found means that the longer name only has one more letter at its end.
  const at = Array.from(short).findIndex((letter, index) => letter !== long[index])
  if (at < 0) return true
  // Behind the first difference the rest must agree. Tove and Trove differ at 1, and “ove” is left
  // of both; Tova and Tove differ at 3, and nothing is left. Two swapped letters don’t pass.
  return short.slice(at + (short.length === long.length ? 1 : 0)) === long.slice(at + 1)
}

const colour = 'black|brown|blue|green|gr[ae]y|red|auburn|blonde?|white|golden|silver|hazel|violet'
/**
 * One word may stand between, as in “brown curly hair”. Only the first such phrase of a sentence
 * is looked at.
 */
const looks = new RegExp(`\\b(${colour})\\b(?: \\w+)? (eyes|hair)\\b`, 'i')

function otherLooks(text: string, people: readonly WorldRecord[]): string[] {
  const [, seen = '', part = ''] = looks.exec(text) ?? []
  if (!seen) return []
  return people.flatMap((person) => {
    const own = textIn(recordIn(person.fields.visual_identity)[part.toLowerCase()]) ?? ''
    // Details that name no colour can’t be contradicted, and “green” agrees with “blue-green”
    // because it is part of it.
    const isOther =
      new RegExp(`\\b(?:${colour})\\b`, 'i').test(own) && !own.toLowerCase().includes(seen.toLowerCase())
    return isOther && speaksOf(text, person)
      ? [`${shortName(person)}’s ${part.toLowerCase()}: ${own.toLowerCase()} in the details`]
      : []
  })
}
