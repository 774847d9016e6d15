/*
 * Compares scripts with the records of the world and tells where names, eyes or hair disagree.
 * `checkStory` picks the scripts, cuts them into sentences and gives each sentence to
 * `strangeNames` and `otherLooks`. What these return is joined with the sentence and a link to
 * where it stands. It works by patterns and spelling alone, so events are not compared.
 */
import { recordIn, textIn } from '@/frontend/lib/entity-forms/stored-values'
import { parsePanelScript } from '@/frontend/lib/writing/panel-script'
import { sentencesOf } from '@/cloud/making/talk/sentences'
import { guessedNames } from '@/cloud/making/texts/guessed-names'
import { namesOf } from '@/cloud/making/talk/names'
import { linkTo } from '../studio-address'
import { inLines } from '../world/tell-about'
import type { WorldRecord } from '../world/read-world'
import { shortName, speaksOf } from '../world/speaks-of'
import { ofKind } from './story-facts'
import { type Asked, prompt, promptsAbout } from './studio-prompt'

/**
 * How many problems one answer lists at most; further ones are left out without a word.
 */
const most = 8

export const continuityPrompts = [
  ...promptsAbout(
    ['chapter', 'book'],
    [
      prompt(
        /^Read (?:this chapter|chapter \d+), “.*”, of .+ against the rest of the book\./,
        'counted',
        checkStory,
      ),
      prompt(/^Read the pages of “.*” in “.*” against the story so far\./, 'counted', checkStory),
    ],
  ),
  prompt(/^Review continuity in .+\. Explain any gaps before proposing changes\.$/, 'counted', checkStory),
]

/** Whatever contradicts what is written of the world, with the sentence in which it stands. */
function checkStory({ world, about, store }: Asked) {
  // A chapter is read alone and a book by what has it as parent. For anything else, all scenes and
  // chapters of the world are read.
  const works =
    about.kind === 'chapter'
      ? [about]
      : ofKind(world, 'scene', 'chapter').filter(
          ({ parentId }) => about.kind !== 'book' || parentId === about.id,
        )
  const written = works.filter(({ script }) => script.trim())
  const found = written.flatMap((work) =>
    sentencesIn(work).flatMap(({ text, place }) =>
      [
        ...strangeNames(text, work.script, world.records),
        ...otherLooks(text, ofKind(world, 'character')),
      ].map((problem) => `${problem}: “${text}” (${linkTo(work, store)}${place})`),
    ),
  )
  // The same problem can be found twice in a sentence, as when two guessed names share a word, so
  // doubles go before the list is cut.
  const lines = [...new Set(found)].slice(0, most)
  if (written.length === 0)
    return { content: `Nothing is written in ${linkTo(about, store)} yet, so nothing contradicts itself.` }
  const what = written.length === 1 && written[0] ? linkTo(written[0], store) : `${written.length} scripts`
  return {
    content:
      lines.length > 0
        ? `In ${what}, this doesn’t match what you wrote of the world:\n\n${inLines(lines)}`
        : `I compared the names, eyes and hair in ${what} with what you wrote of the world, and all of them match. Whether the events agree, only a reader can tell.`,
  }
}

function sentencesIn({ script }: WorldRecord): { text: string; place: string }[] {
  const panels = parsePanelScript(script)
  // A script without panels is read as one text, and its sentences get no place.
  if (panels.length === 0) return sentencesOf(script).map((text) => ({ text, place: '' }))
  return panels.flatMap(({ headerTitle, body }, at) =>
    sentencesOf(body).map((text) => ({
      text,
      place: `, panel ${at + 1}${headerTitle ? ` “${headerTitle}”` : ''}`,
    })),
  )
}

/** "Tova", where everybody else is called Tove. */
function strangeNames(text: string, script: string, records: readonly WorldRecord[]): string[] {
  // `words` holds single words, so a longer name is known by each of its parts. Places and things
  // count too, or their names could pass for misspelt people.
  const known = records.flatMap(({ kind, name }) =>
    kind === 'character' ? namesOf(name) : name.split(/\s+/),
  )
  const words = new Set(known.flatMap((name) => name.split(/\s+/)))
  // Names are guessed from the whole script and then narrowed to those that this sentence
  // contains.
  return guessedNames(script)
    .flatMap((name) => name.split(' '))
    .filter((name) => text.includes(name) && !words.has(name))
    .flatMap((name) => {
      // Small words within a name, such as "of", are no names to compare with. Only the first near
      // match is told.
      const meant = [...words].find((word) => /^\p{Lu}/u.test(word) && isAlmost(name, word))
      return meant ? [`“${name}” is nearly ${meant}`] : []
    })
}

/** One letter more, less or different, in names that are long enough to tell. */
function isAlmost(one: string, other: string): boolean {
  // Names under four letters are too short to tell. "Tova" and "Tove" part at index 3 with nothing
  // left after it, so they are close; two swapped letters are not.
  const [short, long] = one.length <= other.length ? [one, other] : [other, one]
  if (short.length < 4 || long.length - short.length > 1 || short === long) return false
  const at = Array.from(short).findIndex((letter, index) => letter !== long[index])
  // No letter of the shorter one differs, so the longer one only has one more at its end.
  if (at < 0) return true
  // Skips the differing letter in both if they are equally long, else only in the longer: "Tova"
  // and "Trova" both leave "ova".
  return short.slice(at + (short.length === long.length ? 1 : 0)) === long.slice(at + 1)
}

const colour = 'black|brown|blue|green|gr[ae]y|red|auburn|blonde?|white|golden|silver|hazel|violet'
/**
 * Allows one word between, as in "brown wavy hair". Only the first such pair in a sentence is
 * looked at.
 */
const looks = new RegExp(`\\b(${colour})\\b(?: \\w+)? (eyes|hair)\\b`, 'i')

function otherLooks(text: string, people: readonly WorldRecord[]): string[] {
  const [, seen = '', part = ''] = looks.exec(text) ?? []
  if (!seen) return []
  return people.flatMap((person) => {
    const own = textIn(recordIn(person.fields.visual_identity)[part.toLowerCase()]) ?? ''
    // Details that name no colour contradict nothing, and neither do those that contain the seen
    // one: "green" fits "blue-green" but not "pale blue".
    const isOther =
      new RegExp(`\\b(?:${colour})\\b`, 'i').test(own) && !own.toLowerCase().includes(seen.toLowerCase())
    return isOther && speaksOf(text, person)
      ? [`${shortName(person)}’s ${part.toLowerCase()}: ${own.toLowerCase()} in the details`]
      : []
  })
}
