/*
 * Answers three prompts about a whole universe: who could be added, what is still loose, and what
 * its past was. All of them work from the records of the world and the ties, questions and past
 * that the story facts read out of them. The new character is only offered: the reply keeps a
 * command, which runs when the next message agrees. The other two fall back on another text when
 * the world holds too little to count or tell.
 */
import { hash } from '@/cloud/artists/random'
import { roles } from '@/cloud/artists/texts/hooks'
import { draftText } from '@/cloud/writing/draft-text'
import type { WorldRecord } from '@/cloud/writing/read-world'
import { ofKind, openQuestionsOf, otherEnd, pastOf, tiesOf } from '@/cloud/writing/story-facts'
import { linkTo } from '@/cloud/writing/studio-address'
import { toldOf } from '@/cloud/writing/told-of-world'
import { listIn } from '@/frontend/lib/values/stored-values'
import { inWords } from '../in-words'
import { inLines, quoted } from '../world/tell-about'
import { type Asked, prompt } from './studio-prompt'

const mostLines = 5

export const universePrompts = [
  prompt('Suggest a character this world is missing', 'drafted', missingCharacter),
  prompt('What are the loose ends across this universe?', 'counted', looseEnds),
  prompt('Write a short history of this universe', 'drafted', shortHistory),
]

/** Somebody for the first place or thing that nobody has to do with. */
export function missingCharacter(asked: Asked, home = lonelyPlace(asked)) {
  const { world, store, question } = asked
  // The seed comes from the ids of all records. Asking again in an unchanged world gives the same
  // seed, and a new record changes it. It picks both the name and the role.
  const seed = hash(world.records.map(({ id }) => id).join())
  const name = draftText(
    'A name for a new character',
    { kind: 'name', universe: world.universe, seed },
    store,
  )
  const role = (roles[seed % roles.length] ?? '').split(';')[0] ?? ''
  const isEmpty = ofKind(world, 'character').length === 0
  // The empty universe has to be asked about first: without characters any place is lonely too,
  // and the reply would speak of that place instead of saying that nobody is there.
  const reason = isEmpty
    ? `There is nobody in ${linkTo(world.universe, store)} yet. Begin with`
    : home
      ? `Nobody has to do with ${linkTo(home, store)} yet. Somebody could:`
      : ofKind(world, 'place', 'item').length === 0
        ? `Somebody from outside would stir up ${linkTo(world.universe, store)}:`
        : `Everything in ${linkTo(question.universe ?? world.universe, store)} has its people already. Somebody from outside would stir it up:`
  // The offer repeats the name and role that the reader sees, as a command. A “yes” puts it in
  // place of the message, so both texts must name the same person.
  return {
    content: `${reason} **${name}**, who ${role}.\n\nSay “yes”, and I add them.`,
    offers: `Create a character called ${name}, who ${role}`,
  }
}

function lonelyPlace({ world }: Asked): WorldRecord | undefined {
  // A tie counts whichever end the record is on. Being tied to another place or item isn't enough;
  // it takes a character.
  const hasPeople = (record: WorldRecord) =>
    tiesOf(world, record).some((tie) => otherEnd(tie, record).kind === 'character')
  return ofKind(world, 'place', 'item').find((record) => !hasPeople(record))
}

function looseEnds({ world, store }: Asked) {
  const entities = ofKind(world, 'character', 'place', 'item')
  // Two questions from one record at most, and five in all, the universe first. Three records with
  // three questions each give two, two and one.
  const questions = [world.universe, ...entities]
    .flatMap((record) => openQuestionsOf(record).slice(0, 2))
    .slice(0, mostLines)
  const works = ofKind(world, 'scene', 'chapter')
  // Eight records become five links and “3 more”.
  const links = (records: readonly WorldRecord[]) => {
    const shown = records.slice(0, mostLines).map((record) => linkTo(record, store))
    return inWords(records.length > mostLines ? [...shown, `${records.length - mostLines} more`] : shown)
  }
  // The lists may overlap: a character without text and without ties stands in both of the first
  // two.
  const counted = [
    [entities.filter((record) => toldOf(record).length === 0), 'Nothing is written of'],
    [entities.filter((record) => tiesOf(world, record).length === 0), 'Tied to nobody and nothing:'],
    [works.filter(({ script }) => !script.trim()), 'Still to be written:'],
  ] as const
  const unfinished = counted.flatMap(([records, words]) =>
    records.length > 0 ? `${words} ${links(records)}.` : [],
  )
  // An empty universe has to leave here. It has no parts to show either, and would be told that
  // everything is written and answered.
  if (entities.length + works.length + questions.length === 0) {
    return {
      content: `There is nothing in ${linkTo(world.universe, store)} yet that could be loose. Say “Create a character called …” to begin.`,
    }
  }
  const parts = [
    questions.length > 0 &&
      `**The story leaves open**\n\n${inLines(questions.map((one) => quoted([one], store)))}`,
    unfinished.length > 0 && `**Not finished yet**\n\n${inLines(unfinished)}`,
  ].filter(Boolean)
  return {
    content:
      parts.join('\n\n') || 'I found no loose ends: everything is written, tied to something and answered.',
  }
}

function shortHistory({ world, store }: Asked) {
  const { universe } = world
  const era = listIn(universe.fields.era)[0]
  const past = [universe, ...ofKind(world, 'place', 'character', 'item')].flatMap(pastOf).slice(0, mostLines)
  const now = toldOf(universe)[0]?.text
  // One fact makes no history, so with fewer than two the text is drafted instead of put together
  // from what is written.
  if (past.length < 2) {
    const order = { kind: 'description' as const, universe, about: universe }
    return { content: draftText(`Write a short history of ${universe.name}`, order, store) }
  }
  // An era is only told if it starts with an article: “The Age of Salt” gives “It is the Age of
  // Salt.” After “Today,” the first letter is lowered, except where a capitalised word is followed
  // by “has” or “is”, as in “Saltmere is quiet”, since that may be a name.
  const told = [
    era && /^(?:the|an?) /i.test(era) && `It is ${era.charAt(0).toLowerCase()}${era.slice(1)}.`,
    ...past.map(({ text }) => text),
    now &&
      `Today, ${/^\p{Lu}\w+ (?:has|is)\b/u.test(now) ? now : now.charAt(0).toLowerCase() + now.slice(1)}`,
  ]
  // One entry for each record, however many facts it gave, in the order in which the history first
  // uses them.
  const sources = [...new Map(past.map(({ record }) => [record.id, record])).values()]
  return {
    content: `${told.filter(Boolean).join(' ')}\n\nThis is told by what you wrote of ${inWords(sources.map((record) => linkTo(record, store)))}.`,
  }
}
