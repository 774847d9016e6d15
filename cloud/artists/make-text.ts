import { randomFrom } from './random'
import { amountOf } from './texts/amounts'
import { readAssignment } from './texts/assignment'
import { filledSchema, toldBeside } from './texts/filled-schema'
import { type KnownWorld, mentionedIn, nowhere } from './texts/known-world'
import { newText } from './texts/new-text'
import { nextText } from './texts/next-text'
import { screenText } from './texts/screen-text'
import { inSentences } from './texts/sentences'
import { withPictures } from './texts/told-pictures'
import { withinTokens } from './texts/within-tokens'
import { readWork } from './texts/written-work'

export interface TextOrder {
  kind: 'name' | 'description' | 'title' | 'content'
  /** What is asked for, together with the names and facts that it is about. */
  context: string
  genre?: string
  /** Says the form of the answer: scene scripts as "# Panel N:" blocks, JSON of a schema. */
  systemPrompt?: string
  /** Earlier turns of a talk, the newest last. */
  messages?: readonly { role: string; content: string }[]
  world?: KnownWorld
  /** The longest text that is wanted. */
  maxTokens?: number
  /** Its words come from records. Nobody has asked for anything, so there is nothing to refuse. */
  isTold?: boolean
  /** What the pictures show that were given along. */
  shown?: readonly string[]
  /** Another seed gives another wording. */
  seed: number
}

/** A text made of the names and facts of its world, in the form that is asked for. */
export function makeText({ shown = [], ...order }: TextOrder): string {
  if (shown.length > 0) {
    const told = withPictures(order.context, shown)
    return 'answer' in told
      ? withinTokens(told.answer, order.maxTokens)
      : makeText({ ...order, context: told.wish })
  }
  const {
    kind,
    maxTokens,
    context,
    genre = '',
    systemPrompt = '',
    messages = [],
    world = nowhere,
    isTold,
    seed,
  } = order
  const talk = messages.map(({ content }) => content)
  const request = [systemPrompt, ...talk, context].filter(Boolean).join('\n\n')
  const random = randomFrom(`${request}${seed}`)

  if (/schema/i.test(request) && /json/i.test(request)) {
    const told = toldBeside(request)
    return filledSchema(request, {
      people: mentionedIn(told, world.people, true),
      items: mentionedIn(told, world.items).map(({ name }) => name),
      sentences: inSentences(told.replace(/\s+/g, ' ')),
      random,
    })
  }
  const task = { kind, genre, world, random, request, isTold }
  const onPicture = screenText(context, task)
  if (onPicture) return onPicture
  const written = kind === 'description' || kind === 'content' ? readWork(context) : undefined
  // "Suggest 15 titles for this scene" wants no scene.
  const work = written && !amountOf(readAssignment(written.wish).task, 'name') ? written : undefined
  const assignment = readAssignment(context, world.about)
  const text = work ? nextText(work, task) : newText(assignment, task)
  // What takes the place of somebody's own text holds all of it, or its end would be lost.
  const isReplacing = work ? work.text : assignment.text && !assignment.isLoose
  return isReplacing ? text : withinTokens(text, maxTokens)
}
