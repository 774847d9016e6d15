/*
 * Suggests how a movie or a book could go on, from what its world already holds. One path compares
 * the scenes or chapters so far with the world's characters, places and open questions, and offers
 * what hasn't been used. The other proposes an opening, and also serves when the first finds
 * nothing and there are no parts yet.
 */
import { sentencesOf } from '@/cloud/artists/talk/sentences'
import type { WorldRecord } from '@/cloud/writing/read-world'
import { shortName, speaksOf } from '@/cloud/writing/speaks-of'
import { ofKind, openQuestionsOf, otherEnd, tiesOf } from '@/cloud/writing/story-facts'
import { linkTo } from '@/cloud/writing/studio-address'
import { quoted } from '../world/tell-about'
import { type Asked, prompt, promptsAbout } from './studio-prompt'

const titled = '“(.*)”'
/**
 * These alternatives are joined by bars and go into a group below. Without that group, a bar would
 * split the whole pattern, and half a sentence would match.
 */
const next = 'should the next (?:scene be|pages show)|should happen next'
const first = 'What is the first scene|Where should the story start|How should the first page look'

export const nextStepPrompts = [
  ...promptsAbout(['movie'], [prompt('Suggest the next scene', 'drafted', nextSteps)]),
  ...promptsAbout(['book', 'chapter', 'movie'], [prompt('Suggest what happens next', 'drafted', nextSteps)]),
  ...promptsAbout(
    ['movie', 'book'],
    [
      prompt(new RegExp(`^Help me with ${titled}\\. What (?:${next})\\?$`), 'drafted', nextSteps),
      prompt(new RegExp(`^Help me begin ${titled}\\. (?:${first})\\?$`), 'drafted', firstStep),
    ],
  ),
]

/** The scenes of a movie or the chapters of a book, in their order. */
export const partsOf = ({ world, about }: Asked): WorldRecord[] => {
  // When a chapter is open, its parent is the book, so the result is all chapters of that book and
  // not just the open one.
  const project = ['movie', 'book'].includes(about.kind) ? about.id : about.parentId
  return ofKind(world, 'scene', 'chapter').filter(({ parentId }) => parentId === project)
}

/** Three ways on that the world itself offers: an open question, somebody missing and a place where nobody was. */
export function nextSteps(asked: Asked) {
  const { world, store, about } = asked
  const parts = partsOf(asked)
  const isFilm = about.kind === 'movie'
  // Names and summaries count as well as scripts, so somebody who is only planned for a scene no
  // longer passes as new.
  const story = parts
    .map(({ script, fields, name }) => `${name}\n${String(fields.description)}\n${script}`)
    .join('\n')
  const isNew = (record: WorldRecord) => !speaksOf(story, record)
  const cast = ofKind(world, 'character')
  const known = cast.filter((person) => !isNew(person))
  // Questions about those who have appeared come first. If nobody has, the whole cast is asked.
  const question = (known.length > 0 ? known : cast).flatMap(openQuestionsOf)[0]
  // Whoever the question is about is passed over, so that two of the three ways don't turn on the
  // same person.
  const person = cast.find((one) => isNew(one) && one.id !== question?.record.id)
  const place = ofKind(world, 'place').find(isNew)
  const waiting = parts.find(({ script }) => !script.trim())
  // Looks for somebody already in the story to whom the newcomer is tied, as a reason for them to
  // come in.
  const tie =
    person &&
    tiesOf(world, person)
      .map((one) => otherEnd(one, person))
      .find((other) => known.includes(other))

  // The order is a ranking, since only the first three are shown. When all four exist, the place
  // is dropped.
  const ways = [
    waiting &&
      `**Write what is planned.** ${linkTo(waiting, store)} isn’t written yet: ${sentencesOf(waiting.fields.description)[0] ?? 'not even a summary.'}`,
    question && `**Answer a question.** ${quoted([question], store)}`,
    person &&
      `**Bring in ${linkTo(person, store)}.** ${firstWords(person)}${tie ? ` ${shortName(tie)} knows them already.` : ''}`,
    place && `**Go to ${linkTo(place, store)}.** ${firstWords(place)}`,
  ].filter((way): way is string => Boolean(way))
  const kind = isFilm ? 'scene' : 'chapter'
  if (ways.length === 0 && parts.length > 0) {
    return {
      content: `Every ${kind} is written, everybody has appeared, and no question is left open. This may be the end.\n\nTo go on, bring in somebody new: say “Create a character called …”.`,
    }
  }
  // No ways and no parts: the story hasn't begun, so an opening helps more than a next step.
  if (ways.length === 0) return firstStep(asked)
  const numbered = ways.slice(0, 3).map((way, at) => `${at + 1}. ${way}`)
  return { content: `${numbered.join('\n')}\n\nSay “Create a ${kind} called …” to begin one.` }
}

const firstWords = (record: WorldRecord) => sentencesOf(record.fields.description)[0] ?? ''

/** Where nothing is written yet: with somebody who wants something, at a place that they know. */
function firstStep({ world, store, about }: Asked) {
  const cast = ofKind(world, 'character')
  // The first character marked as lead, or else simply the first of the world. Without any, the
  // answer asks for one.
  const hero = cast.find(({ fields }) => fields.role === 'lead') ?? cast[0]
  const kind = about.kind === 'movie' ? 'scene' : 'chapter'
  if (!hero) {
    return {
      content: `Begin with somebody who wants something. There is nobody in ${linkTo(world.universe, store)} yet: say “Create a character called …”, and tell me in the same sentence what they want.`,
    }
  }
  const ties = tiesOf(world, hero).map((tie) => otherEnd(tie, hero))
  // A place that the hero is tied to wins over the first place of the world. With neither, the
  // sentence does without a place.
  const place = ties.find((other) => other.kind === 'place') ?? ofKind(world, 'place')[0]
  const rival = ties.find((other) => other.kind === 'character')
  const want = sentencesOf(hero.fields.motivation)[0]
  // Wants and rivals may be missing, and their sentences then fall away. The want follows a colon,
  // so its first letter is lowered: “To find the lamp.” becomes “to find the lamp.”
  const beginning = [
    `Begin with ${linkTo(hero, store)}${place ? ` at ${linkTo(place, store)}` : ''}, on an evening like any other.`,
    want && `Show what they want before anybody says it: ${want.charAt(0).toLowerCase()}${want.slice(1)}`,
    rival && `End when ${linkTo(rival, store)} comes in.`,
  ]
  return { content: `${beginning.filter(Boolean).join(' ')}\n\nSay “Create a ${kind} called …” to begin.` }
}
