/*
 * Turns the wishes in a message into store changes, picture offers and one reply. checkWishes
 * first asks back about what is unclear; then creates and renames run one after the other through
 * hands.use, while pictures and deletions are only gathered. What was just created, renamed or
 * marked for deletion becomes part of the question for later wishes, so "her" can mean somebody
 * from the same message. Without a wish the answer is undefined, and the next rule gets its turn.
 */
import { stripMentionTokens } from '@/frontend/lib/assistant/mention-tokens'
import { sentText } from '@/cloud/records/sent-values'
import type { Fields, Store, StoredRecord } from '@/cloud/records/store'
import { AskBack } from '../ask-back'
import type { Hands } from '../hands'
import { offerModels } from '../pictures/offer-models'
import { wantedPicture } from '../pictures/wanted-picture'
import type { WaitingPicture } from '../pictures/waiting-picture'
import type { Question } from '../question'
import type { Reply, Rule } from '../rule'
import { linkTo, nameOf } from '../studio-address'
import { recordKinds } from '../tools/record-tools'
import { kindNamed, loreOf, readWishes, type Wish, type WishedKind } from '../wishes/read-wishes'
import { inWords, whoIsMeant } from '../world/who-is-meant'
import { holderOf } from './holder-of'
import { homeFor } from './home-for'

const everyKind = Object.keys(recordKinds)

/** Creates, renames, deletes and draws what a message asks for, in its order. Deleting waits for a yes. */
export const carryOutWishes: Rule = async (question, hands) => {
  const { store } = hands.call
  const wishes = wishesOf(question)
  if (wishes.length === 0) return undefined
  // Once: later, a finished step may have changed the names.
  hands.decide(() => checkWishes(wishes, question, store))

  const created: StoredRecord[] = []
  const renamed: string[] = []
  const doomed: StoredRecord[] = []
  const pictures: WaitingPicture[] = []
  /** "Her" is whom the message spoke of last, and a new universe takes in what comes after it. */
  let seen = question
  // An undefined record leaves spokenOf as it was. After "Create a universe called Saltmere",
  // seen.universe is Saltmere for the wishes that follow.
  const see = (record: StoredRecord | undefined) => {
    seen = {
      ...seen,
      spokenOf: record ?? seen.spokenOf,
      ...(record?.kind === 'universe' && { universe: record }),
    }
    return record
  }

  for (const wish of wishes) {
    if (wish.do === 'create') {
      // Awaited before the next wish is read, because that one may need this record in the store
      // or in seen.
      const { id } = await create(wish, seen, hands)
      const record = see(store.find(wish.kind, sentText(id)))
      if (record) created.push(record)
    } else if (wish.do === 'rename') {
      // The former name is taken before the update, since the reply still has to tell it
      // afterwards.
      const { former, ...fields } = hands.decide(() => renaming(wish, seen, store))
      await hands.use(`update_${fields.kind}`, fields.sent, `Rename ${former} to ${wish.name}`)
      const record = see(store.find(fields.kind, sentText(fields.sent.id)))
      if (record) renamed.push(`${former} is called ${linkTo(record, store)} now.`)
    } else if (wish.do === 'delete') {
      // The decision yields ids, and the records are looked up afresh. An id that the store no
      // longer finds drops out of the question and of the deletes.
      const ids = hands.decide(() => meant(wish.whom, seen, store).map(({ id }) => id))
      doomed.push(...ids.flatMap((id) => see(store.find(everyKind, id)) ?? []))
    } else if (wish.do === 'draw') {
      // Gathered rather than offered one by one, so that a message with several drawings gets a
      // single choice of models.
      pictures.push(hands.decide(() => wantedPicture(wish, seen, hands)))
    }
  }

  const offered = pictures.length > 0 ? await offerModels(pictures, hands) : undefined
  const unread = wishes.flatMap((wish) => (wish.do === 'other' ? `“${wish.said.replace(/[.!]+$/, '')}”` : []))
  // Parts that don't apply are false or undefined and are filtered out before joining. The
  // question about deleting comes last, so that a "yes" follows it directly.
  const parts = [
    created.length > 0 && `I created ${inWords(created.map((record) => linkTo(record, store)))}.`,
    ...renamed,
    offered && 'Choose a model, and I begin to draw.',
    unread.length > 0 && `I didn’t understand ${inWords(unread)}.`,
    doomed.length > 0 && askToDelete(doomed, store),
  ]
  const reply: Reply = { content: parts.filter(Boolean).join(' '), ...offered }
  // Nothing is deleted here: the reply only carries the ids that the question is about.
  return doomed.length > 0 ? { ...reply, deletes: doomed.map(({ id }) => id) } : reply
}

/** "What is she called?" – "Mara." A message that only answers this completes the one before. */
function wishesOf({ text, former }: Question): Wish[] {
  // A text counts as a name only if the last message asked for one and the text holds no wish
  // itself, has at most 100 characters and is no question.
  const wishes = readWishes(text)
  const isName =
    former.at(-1)?.asksFor === 'name' && wishes.length === 0 && text.length <= 100 && !text.endsWith('?')
  if (!isName) return wishes
  // The last user message in former is the one that lacked the name. Its mention tokens have to go
  // first, as they already have from question.text.
  const before = former.findLast(({ role }) => role === 'user')?.content ?? ''
  const name = text
    .replace(/^(?:(?:call|name) (?:it|him|her|them)|(?:it|he|she) is called)\s+/i, '')
    .replace(/[.!]+$/, '')
  // "Create a character who fears water", answered with "Mara.", gives the name "Mara" and the
  // lore "Mara fears water."
  return readWishes(stripMentionTokens(before)).map((wish) =>
    wish.do === 'create' && !wish.name ? { ...wish, name, lore: loreOf(name, wish.lore) } : wish,
  )
}

/** Whatever is unclear is asked before anything happens. */
function checkWishes(wishes: readonly Wish[], question: Question, store: Store): void {
  const created = wishes.flatMap((wish) => (wish.do === 'create' ? wish.name.toLowerCase() : []))
  for (const wish of wishes) {
    // An empty name comes from readWishes when a message describes somebody without naming them.
    // The word 'name' matches what wishesOf looks for in asksFor.
    if (wish.do === 'create' && !wish.name) throw new AskBack(askForName(wish.kind), 'name')
    const whom = wish.do === 'rename' || wish.do === 'delete' ? wish.whom : ''
    // A bare "Draw" is read as 'this', which needs an open page or a picture that was sent along.
    if (wish.do === 'draw' && wish.what === 'this' && !question.shown && question.pictures.length === 0) {
      throw new AskBack('What shall I draw? Name it, as in “Draw a lighthouse in the fog”.')
    }
    const isNew = created.some((name) => whom.toLowerCase().includes(name))
    // If the message creates something, whom may be a record that doesn't exist yet, so the lookup
    // is left to the wish's own step.
    if (whom && !isNew && created.length === 0) meant(whom, question, store)
  }
}

const askForName = (kind: WishedKind) =>
  `What is the ${kind} called? You can tell me more at once, as in “Create a ${kind} called ${examples[kind]}”.`

const examples: Record<WishedKind, string> = {
  universe: 'Saltmere, a coast where the tide brings letters',
  character: 'Mara, a smith who is afraid of water',
  place: 'The Salt Stair, where the fishermen wait',
  item: 'The Copper Key, which opens only at night',
  movie: 'The Last Ferry, a story of two sisters',
  book: 'Letters from the Tide',
  scene: 'The Arrival, in which Mara comes home',
  chapter: 'The Arrival',
}

/**
 * Gives at least one record or throws AskBack, so callers needn't handle an empty list.
 */
function meant(whom: string, question: Question, store: Store): StoredRecord[] {
  const unknown = new AskBack(
    `I don’t know who or what “${whom.slice(0, 80)}” is. Type @ to point at it.`,
    'record',
  )
  // "This film" is looked for among the open records only: "film" becomes the kind movie, and the
  // first open movie counts. A noun that names no kind finds nothing and is asked back.
  const noun = /^(?:this|that) (\w+)$/i.exec(whom)?.[1]
  if (noun) {
    const open = openRecords(question, store).find(({ kind }) => kind === kindNamed(noun))
    if (!open) throw unknown
    return [open]
  }
  const kinds = everyKind.filter((name) => new RegExp(`\\b${name}s?\\b`, 'i').test(whom))
  // Kinds named in the words are tried first, then all of them, so a character called "The Book
  // Thief" is still found after no book matches.
  for (const possible of [kinds, everyKind]) {
    const found = whoIsMeant(whom, question, store, possible)
    if (found.length > 0) return found
  }
  throw unknown
}

/** "This film" is also meant on the page of a scene, but a page that shows a shot isn't the scene that it is in. */
function openRecords({ shown, spokenOf, universe }: Question, store: Store): StoredRecord[] {
  const holder = store.find(['movie', 'book'], shown?.parentId ?? '')
  // The order decides: a movie that the message has just created wins over the one whose page is
  // open.
  return [spokenOf, shown, holder, universe].filter((record): record is StoredRecord => Boolean(record))
}

function renaming({ whom, name }: Extract<Wish, { do: 'rename' }>, question: Question, store: Store) {
  const [record] = meant(whom, question, store)
  if (!record) throw new AskBack('Say whom I should rename.')
  const kind = record.kind as WishedKind
  // Each kind keeps its name in a field of its own, which recordKinds tells.
  const sent: Fields = { id: record.id, [recordKinds[kind].name]: name, ...holderOf(record, store) }
  return { kind, former: nameOf(record), sent }
}

async function create(
  { kind, name, lore, format }: Extract<Wish, { do: 'create' }>,
  question: Question,
  hands: Hands,
): Promise<Fields> {
  // The question here is the advanced one, so a universe created a step earlier is already in it.
  // The name is filled, since checkWishes has asked for a missing one.
  const within = hands.decide(() => homeFor(kind, question, hands.call.store))
  const fields = { [recordKinds[kind].name]: name, description: lore, ...(format && { format }), ...within }
  return hands.use(`create_${kind}`, fields, `Create ${kind} “${name}”`)
}

function askToDelete(records: readonly StoredRecord[], store: Store): string {
  const named = records.map((record) => `the ${record.kind} ${linkTo(record, store)}`)
  // One universe, movie or book among the records is enough for the warning about what lies in it.
  const holdsMore = records.some(({ kind }) => ['universe', 'movie', 'book'].includes(kind))
  const what = inWords(named)
  return `Shall I delete ${what}${holdsMore ? ', with all that lies in it' : ''}? This can’t be undone. Say “yes” if you are sure.`
}
