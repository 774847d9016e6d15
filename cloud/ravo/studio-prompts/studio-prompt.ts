import type { Store } from '@/cloud/records/store'
import type { World, WorldRecord } from '@/cloud/writing/read-world'
import type { Hands } from '../hands'
import type { Question } from '../question'
import type { Reply } from '../rule'

/** What is known when one of the Studio's own prompts is answered. */
export interface Asked {
  question: Question
  hands: Hands
  store: Store
  world: World
  /** What the prompt is about. */
  about: WorldRecord
  /** What the page has filled in, such as a title. */
  words: readonly string[]
}

type Answer = (asked: Asked) => Reply | Promise<Reply>

/**
 * A question that the Studio itself puts into the composer, with the kind of its answer: the nearest sentences, a
 * question in return, something counted, something drafted, or a card.
 */
export interface StudioPrompt {
  says: string | RegExp
  answer: 'told' | 'asked back' | 'counted' | 'drafted' | 'card'
  /** The kinds of record that it may be about; without them, about the universe. */
  about?: readonly string[]
  /** Without one, a later rule answers. */
  reply?: Answer
}

/** One row of a list of prompts. */
export const prompt = (
  says: StudioPrompt['says'],
  answer: StudioPrompt['answer'],
  reply?: Answer,
): StudioPrompt => ({ says, answer, reply })

export const promptsAbout = (about: readonly string[], prompts: readonly StudioPrompt[]): StudioPrompt[] =>
  prompts.map((one) => ({ about, ...one }))
