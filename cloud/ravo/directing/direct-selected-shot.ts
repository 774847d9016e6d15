/*
 * Recognises a message that asks for another direction of the selected shot and has a proposal
 * prepared for it. The rule weighs the wording and returns undefined where it sees no wish.
 * Otherwise the text goes on to proposeFor, which settles which shot is meant, prepares the
 * proposal through the hands and words the reply. A message aimed at another shot ends in an
 * AskBack before anything is prepared.
 */
import { sceneOfShot, siblingsOf } from '@/cloud/films/shots/stored-shots'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { linkTo, titleInWords } from '@/cloud/writing/studio-address'
import { AskBack } from '../ask-back'
import type { Hands } from '../hands'
import { tellUnread } from '../in-words'
import type { Reply, Rule } from '../rule'
import { prepare } from '../tools/prepare'
import { politely } from '../wishes/read-wishes'
import { readDirectionWish, unreadParts } from './read-direction-wish'

const ordering =
  /^(?:make|use|try|film|shoot|frame|light|set|give|let|put|keep|move|push|pull|pan|tilt|zoom|track|lower|raise|go|switch|change|turn|add|preview|show|more|less|no)\b/i

/** Whoever begins like this wants to know something. */
const telling =
  /^(?:tell|describe|explain|say|list|count|find|thanks)\b|\b(?:i|he|she|they|we|you|it|who|that|because|is|are|was|were)\b/i

/** "Make it a close-up", "low angle": said of the selected Shot, that is a wish. */
export const directSelectedShot: Rule = ({ text, shot, former }, hands) => {
  const order = text.replace(politely, '')
  const wish = order.replace(namedShot, '').trim()
  // A question mark counts against a wish only if no polite phrase was taken off, so a request put
  // politely as a question still gets through.
  const isQuestion = order === text && text.endsWith('?')
  if (!shot || isQuestion || text.length > 400) return undefined
  const { direction, relating, why } = readDirectionWish(wish)
  // A story may speak of close-ups without wishing for one, and a short sentence of a feeling.
  const isNamed = wish.split(/\s+/).length <= 10 && !telling.test(wish) && !why
  // After an offer of directions the answer counts as chosen, even if it is long or worded like a
  // remark.
  const isChosen = former.at(-1)?.content?.includes('Choose a direction')
  const isWish = ordering.test(wish) || isNamed || isChosen
  // Sounding like an order is not enough. Something must have been read from it, either a part of
  // a direction or a technique that relates shots.
  return isWish && (Object.keys(direction).length > 0 || relating)
    ? proposeFor(shot, order, hands)
    : undefined
}

/** Shows what would change. A wish that names another Shot waits until that one is open. */
export async function proposeFor(shot: StoredRecord, said: string, hands: Hands): Promise<Reply> {
  const { store } = hands.call
  // This needs the words as they were said, because the number and title of a shot are cut from
  // the instruction below.
  const other = otherShot(said, shot, store)
  if (other)
    throw new AskBack(`Open ${linkTo(other, store)} first. Then I can show you what would change there.`)
  // The title of a Shot may sound like a wish.
  const instruction = said.replace(namedShot, '').trim()
  const { universeId, parentId: movieId } = sceneOfShot(shot, store)
  const fields = { universe_id: universeId, project_id: movieId, shot_id: shot.id, instruction }
  const proposal = await prepare(hands, 'propose_direction', fields, 'Prepare a proposal for the Shot')
  const left = tellUnread(unreadParts(instruction))
  const composition = `/studio/universes/${universeId}/movies/${movieId}?tab=edition`
  const told = proposal.route
    ? `This joins several Shots, so it has its place in the [composition of the film](${composition}).`
    : 'This is what would change. Takes that you have stay as they are.'
  return { content: [told, left].filter(Boolean).join(' ') }
}

/**
 * The first group is the number, the second the title, if one follows in quotes: shot #2 “Night”
 * gives 2 and Night.
 */
const namedShot = /\bshot #?(\d{1,3})\b(?::? *["“]([^"”\n]*)["”])?:?/i

/**
 * After "than" the other shot is a mere comparison: "closer than the previous shot" still speaks
 * of the selected one.
 */
const besideThis: readonly (readonly [words: RegExp, step: 1 | -1])[] = [
  [/(?<!than )\bthe (?:previous shot|shot before)\b/i, -1],
  [/(?<!than )\bthe (?:(?:next|following) shot|shot after)\b/i, 1],
]

function otherShot(said: string, shot: StoredRecord, store: Store): StoredRecord | undefined {
  const shots = siblingsOf(shot, store)
  const [, number, title] = namedShot.exec(said) ?? []
  const step = besideThis.find(([words]) => words.test(said))?.[1]
  // Neither a number nor a neighbour is named, so the selected shot is meant.
  if (!number && !step) return undefined
  // Positions count from 0, so "Shot 3" looks at 2. A neighbour goes before a number if both are
  // said. One step before the first shot gives -1, where nothing is found, and the person is asked
  // back.
  const at = step ? shots.findIndex(({ id }) => id === shot.id) + step : Number(number) - 1
  const named = shots[at]
  if (!named) throw new AskBack(`This sequence has no Shot ${at + 1}. Which one do you mean?`)
  // Every sequence has a Shot 1.
  if (title && title !== titleInWords(named)) {
    throw new AskBack(`“${title}” isn’t in the open sequence. Open it first, and ask me again.`)
  }
  // Naming the selected shot by its own number is no detour to another.
  return named.id === shot.id ? undefined : named
}
