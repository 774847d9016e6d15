/*
 * Answers three questions about a place from its lore, its ties and the past of other records. The
 * view at night puts existing sentences before newly drafted ones; the other two gather what is
 * already written. Where nobody is tied to the place or named in its description, the answer is
 * handed to `missingCharacter`, and an unknown past is met with a question.
 */
import { sentencesOf } from '@/cloud/artists/talk/sentences'
import { draftText } from '@/cloud/writing/draft-text'
import { speaksOf } from '@/cloud/writing/speaks-of'
import { ofKind, otherEnd, pastOf, tiesOf } from '@/cloud/writing/story-facts'
import { linkTo } from '@/cloud/writing/studio-address'
import { tieInWords } from '@/cloud/writing/tie-in-words'
import { toldOf } from '@/cloud/writing/told-of-world'
import { inLines, quoted } from '../world/tell-about'
import { missingCharacter } from './of-universe'
import { type Asked, prompt, promptsAbout } from './studio-prompt'

export const placePrompts = promptsAbout(
  ['place'],
  [
    prompt('Describe this place at night', 'drafted', atNight),
    prompt('Who would live or work here?', 'told', whoIsHere),
    prompt('What happened here before the story began?', 'told', whatHappened),
  ],
)

/**
 * Decides which sentences of the lore already suit the night. Whole words only, so “lit” doesn't
 * match “little”.
 */
const nightly = /\b(?:night|dark|dusk|evening|lamps?|lights?|moon|stars?|shadows?|lit|quiet|silent)\b/i

function atNight({ about, world, store }: Asked) {
  const own = toldOf(about)
    .map(({ text }) => text.replace(/^[\w ]+: /, ''))
    .filter((text) => nightly.test(text))
    .slice(0, 3)
  const order = { kind: 'description' as const, universe: world.universe, about }
  const added = sentencesOf(draftText(`Describe ${about.name} at night in three sentences`, order, store))
  return { content: [...own, ...added].join(' ') }
}

function whoIsHere(asked: Asked) {
  const { about, world, store } = asked
  const ties = tiesOf(world, about).filter((tie) => otherEnd(tie, about).kind === 'character')
  const tied = ties.map((tie) => otherEnd(tie, about))
  // The first name is always a link, the second only if the place stands first. That way the
  // character is linked whichever end of the tie they are on.
  const lines = ties.map(({ source, target, type, note }) =>
    [tieInWords(linkTo(source, store), type, source === about ? linkTo(target, store) : target.name), note]
      .filter(Boolean)
      .join(' '),
  )
  // Characters with a tie are skipped, so nobody is listed twice. `includes` compares by identity,
  // which needs the ties to give the same objects as the world's list.
  const named = ofKind(world, 'character').filter(
    (person) => !tied.includes(person) && speaksOf(String(about.fields.description), person),
  )
  const others = named.map((person) => `${linkTo(person, store)} is named in its lore.`)
  const all = [...lines, ...others]
  return all.length > 0 ? { content: inLines(all) } : missingCharacter(asked, about)
}

function whatHappened({ about, world, store }: Asked) {
  const own = pastOf(about)
  // The past of other characters, items and places counts only where a sentence speaks of this
  // place. The place's own past comes first and so survives the limit of four.
  const others = world.records
    .filter((record) => record !== about && ['character', 'item', 'place'].includes(record.kind))
    .flatMap(pastOf)
    .filter(({ text }) => speaksOf(text, about))
  const found = [...own, ...others].slice(0, 4)
  return {
    content:
      found.length > 0
        ? quoted(found, store)
        : `Nothing is written yet of what happened at ${linkTo(about, store)} before. Who was here last, and why did they leave?`,
  }
}
