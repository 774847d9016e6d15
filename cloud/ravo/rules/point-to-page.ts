/*
 * Tells which page and button do what the person asks for, and changes no record. Politeness and
 * “how do I” are removed first, so a question and an order are tested as the same words. The tests
 * run from text in an open Cut, through cutting, chats and changes to an entity, to making clips,
 * and the first that fits gives the answer.
 */
import type { Store, StoredRecord } from '@/cloud/records/store'
import { linkTo, nameOf, studioAddress } from '@/cloud/writing/studio-address'
import type { Question } from '../question'
import type { Rule } from '../rule'
import { politely } from '../wishes/read-wishes'
import { whereChatsAre } from '../wishes/records-to-change'
import { theOnlyOne } from '../wishes/the-only-one'
import { whoIsMeant } from '../world/who-is-meant'

const asking = /^how (?:do|can|could|should) (?:i|we) /i
const filming =
  /^(?:film|shoot|animate|record)\b|^(?:make|generate|create|add|render)\b.*\b(?:clips?|videos?)\b/i
const cutting =
  /^(?:cut|edit|assemble)\b.*\b(?:film|movie|it|together|scenes?|clips?|shots?)\b|\b(?:in|to|into) (?:the|a) cut\b|^(?:make|create|start|begin) (?:an?|the) (?:\w+ )?cut\b/i

const changing = /^(?:make|give|change|set|turn|let|dress)\b/i
const entities = ['character', 'place', 'item']

/** What only a page can do: where it is, and what to press there. */
export const pointToPage: Rule = (question, { call: { store } }) => {
  const order = question.text.replace(politely, '').replace(asking, '')
  if (question.cut && /^(?:add|put|insert|write)\b.*\b(?:titles?|text|words)\b/i.test(order)) {
    return {
      content:
        'Put the playhead where it should appear, and press “Add text at playhead” above the timeline. Then I can let it rise or slide in.',
    }
  }
  // This has to come before the test for filming: “Create a cut of my clips” fits both patterns
  // and belongs to the Cuts. With a Cut already open, it is passed over.
  if (!question.cut && cutting.test(order)) {
    const movie = openMovie(question, store)
    const cuts = movie
      ? `[the Cuts of the film](${studioAddress(movie, store)}?tab=edition)`
      : 'the Cuts of your film'
    return {
      content: `Open ${cuts} and press “Create from Storyboards”: it puts the approved Clips of your Shots in their order. In the open Cut, I can make clips tighter.`,
    }
  }
  if (/\b(?:clean|clear|tidy|archive|sort|find)\b.*\bchats?\b/i.test(order)) return { content: whereChatsAre }
  // A verb of change isn't enough: without a character, place or item in the order, the test for
  // filming still gets its turn.
  const [entity] = changing.test(order) ? whoIsMeant(order, question, store, entities) : []
  if (entity) {
    return {
      content: `What is written of ${linkTo(entity, store)} changes on that page, under “Details”. I can draw a new picture then: say “Draw ${nameOf(entity)}”.`,
    }
  }
  if (!filming.test(order)) return undefined
  const sequence = firstSequence(question, store)
  const place = question.shot
    ? 'Beside the Shot'
    : `Open a Shot${sequence ? ` of ${linkTo(sequence, store)}` : ''}`
  return {
    content: `${place}, choose “Clips” and press “Generate Clip”: you see its price first. For several at once, there are “Create keyframes” and then “Generate clips” under “Actions”.`,
  }
}

function openMovie(question: Question, store: Store): StoredRecord | undefined {
  const { shown, shot, cut } = question
  // A Shot lies in a storyboard, the storyboard in a scene and the scene in a movie, so the way up
  // takes three lookups.
  const scene = store.find('storyboard', shot?.parentId ?? '')?.parentId
  // The order is the preference: the film of the open Cut comes first. Ids of other kinds fall out
  // in the next line, such as the parent of an open movie.
  const ids = [cut?.parentId, shown?.id, shown?.parentId, store.find('scene', scene ?? '')?.parentId]
  const open = ids.flatMap((id) => store.find('movie', id ?? '') ?? [])[0]
  return open ?? theOnlyOne('the movie', question, store)
}

/** Of the scene that is open or was spoken of. */
function firstSequence({ shown, spokenOf }: Question, store: Store): StoredRecord | undefined {
  const scene = [shown, spokenOf].find((record) => record?.kind === 'scene')
  return scene && store.children('storyboard', scene)[0]
}
