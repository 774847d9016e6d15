/*
 * Walks through the wishes of a message in their order and throws an AskBack at the first one that
 * can't be carried out as said. It changes no record and returns nothing: the results of
 * wantedPictures and recordsToChange are dropped here. What earlier wishes would create or rename
 * is remembered on the way, since later ones may speak of things that the store doesn't hold yet.
 */
import { mostPictures } from '@/cloud/making/generations/waiting-picture'
import { sentText } from '@/cloud/records/sent-values'
import type { Store } from '@/cloud/records/store'
import { knownRecords } from '@/cloud/writing/known-records'
import { linkTo } from '@/cloud/writing/studio-address'
import { AskBack } from '../ask-back'
import { wantedPictures } from '../pictures/wanted-pictures'
import type { Question } from '../question'
import { atHomeOf, homeFor } from './home-for'
import { pronoun, recordsToChange } from './records-to-change'
import { article, projectKindOf, type Wish, type WishedKind } from './wish'

const mostWishes = 40

/** Whatever is unclear is asked before anything happens: an answer begins the message anew. */
export function checkWishes(wishes: readonly Wish[], question: Question, store: Store): void {
  if (wishes.length > mostWishes) {
    throw new AskBack(
      `These are ${wishes.length} things at once. I do up to ${mostWishes}: send me a part of them.`,
    )
  }
  const created: Extract<Wish, { do: 'create' }>[] = []
  let isRenamed = false
  for (const wish of wishes) {
    if (wish.do === 'create') {
      if (!wish.name) throw new AskBack(askForName(wish.kind), 'name')
      checkHome(wish, created, atHomeOf(wish, question, store), store)
      // Added only after checkHome: a new universe that found itself in the list would count as
      // its own holder and skip the search for a namesake.
      created.push(wish)
    } else if (wish.do === 'draw') {
      if (wish.what === 'this' && !question.shown && !question.shot && question.pictures.length === 0) {
        throw new AskBack('What shall I draw? Name it, as in “Draw a lighthouse in the fog”.')
      }
      if (wish.count > mostPictures) throw new AskBack(`I draw up to ${mostPictures} pictures at once.`)
      // Asks what is meant, unless it is somebody of whom the message has just spoken.
      const [, person, thing] = /^(?:(him|her|his)|(it|its|them|their))\b/i.exec(wish.what) ?? []
      // “it” or “them” may mean anything created earlier in the message, but “her” needs a
      // character. After “create a place called Reed Bank”, “draw her” still goes to
      // wantedPictures.
      const isOfNew = created.some(({ kind }) => thing || (person && kind === 'character'))
      if (!isOfNew && !(isRenamed && (person || thing))) wantedPictures(wish, question, store)
    } else if (wish.do === 'rename' || wish.do === 'delete') {
      const { whom } = wish
      // In “Create Mara and delete her”, Mara has no record yet, so a lookup in the store could
      // not find her. A pronoun or her name within whom is enough.
      const isNew =
        created.length > 0 &&
        (pronoun.test(whom) || created.some(({ name }) => whom.toLowerCase().includes(name.toLowerCase())))
      if (!isNew) recordsToChange(whom, question, store)
      if (wish.do === 'rename' && !wish.name) {
        throw new AskBack(`What is the new name? Say “Rename ${whom} to …”.`)
      }
      isRenamed ||= wish.do === 'rename'
    }
  }
}

/** What lies in something new has its home there. Elsewhere, nobody wants the same thing twice without saying so. */
function checkHome(
  { kind, name }: Extract<Wish, { do: 'create' }>,
  created: readonly { kind: WishedKind }[],
  question: Question,
  store: Store,
): void {
  const holder = projectKindOf(kind)
  if (created.some((other) => other.kind === 'universe' || other.kind === holder)) return
  // Throws a question of its own when the universe or project is not settled, so that comes before
  // any question about a namesake.
  const home = homeFor(kind, question, store)
  const parentId = sentText(home.project_id) || sentText(home.universe_id)
  // Only a record with the same kind, name and direct parent counts. “The Arrival” in one movie
  // doesn't stand in the way of “The Arrival” in another.
  const same = knownRecords(question.universe, store)
    .filter((one) => one.kind === kind && one.name.trim().toLowerCase() === name.toLowerCase())
    .flatMap(({ id }) => store.find(kind, id) ?? [])
    .find((record) => (record.parentId ?? '') === parentId)
  // The word counts anywhere in the message, and the answer suggested below contains it, so
  // sending that answer gets past this check.
  if (same && !/\banother\b/i.test(question.text)) {
    throw new AskBack(
      `There is ${article(kind)} ${kind} called ${linkTo(same, store)} already. If you want a second one, say “Create another ${kind} called ${name}”.`,
    )
  }
}

const askForName = (kind: WishedKind) =>
  `What is the ${kind} called? You can tell me more at once, as in “Create ${article(kind)} ${kind} called ${examples[kind]}”.`

/**
 * Each text follows “called” in askForName, so it has to begin with a name.
 */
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
