import type { Store, StoredRecord } from '@/cloud/records/store'
import { sceneOfShot, siblingsOf } from '@/cloud/storyboards/stored-shots'
import { AskBack } from '../ask-back'
import type { Hands } from '../hands'
import type { Reply, Rule } from '../rule'
import { linkTo } from '../studio-address'
import { prepare } from '../tools/prepare'
import { politely } from '../wishes/read-wishes'
import { readDirectionWish } from './read-direction-wish'

const ordering =
  /^(?:make|use|try|film|shoot|frame|light|set|give|let|put|keep|move|push|pull|pan|tilt|zoom|track|lower|raise|go|switch|change|turn|add|preview|show|more|less|no)\b/i

const telling = /\b(?:i|he|she|they|we|you|it|who|that|because|is|are|was|were)\b/i

/** "Make it a close-up", "low angle": said of the selected Shot, that is a wish. */
export const directSelectedShot: Rule = ({ text, shot, former }, hands) => {
  const order = text.replace(politely, '')
  const isQuestion = order === text && text.endsWith('?')
  if (!shot || isQuestion || text.length > 400) return undefined
  const { direction, relating, why } = readDirectionWish(order)
  // A story may speak of close-ups without wishing for one, and a short sentence of a feeling.
  const isNamed = order.split(/\s+/).length <= 10 && !telling.test(order) && !why
  const isChosen = former.at(-1)?.content?.includes('Choose a direction')
  const isWish = ordering.test(order) || isNamed || isChosen
  return isWish && (Object.keys(direction).length > 0 || relating)
    ? proposeFor(shot, order, hands)
    : undefined
}

/** Shows what would change. A wish that names another Shot waits until that one is open. */
export async function proposeFor(shot: StoredRecord, said: string, hands: Hands): Promise<Reply> {
  const { store } = hands.call
  const other = otherShot(said, shot, store)
  if (other)
    throw new AskBack(`Open ${linkTo(other, store)} first. Then I can show you what would change there.`)
  // The title of a Shot may sound like a wish.
  const instruction = said.replace(namedShot, '').trim()
  const { universeId, parentId: movieId } = sceneOfShot(shot, store)
  const fields = { universe_id: universeId, project_id: movieId, shot_id: shot.id, instruction }
  const proposal = await prepare(hands, 'propose_direction', fields, 'Prepare a proposal for the Shot')
  const composition = `/studio/universes/${universeId}/movies/${movieId}?tab=edition`
  return {
    content: proposal.route
      ? `This joins several Shots, so it has its place in the [composition of the film](${composition}).`
      : 'This is what would change. Takes that you have stay as they are.',
  }
}

const namedShot = /\bshot #?(\d{1,3})\b(?::? *["“][^"”\n]*["”])?:?/i

function otherShot(said: string, shot: StoredRecord, store: Store): StoredRecord | undefined {
  const number = Number(namedShot.exec(said)?.[1] ?? 0)
  const named = siblingsOf(shot, store)[number - 1]
  return named && named.id !== shot.id ? named : undefined
}
