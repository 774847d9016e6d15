import { stripMentionTokens } from '@/frontend/lib/assistant/mention-tokens'
import type { Store } from '../records/store'
import type { Question } from './question'
import { readWishes } from './wishes/read-wishes'
import { whoIsMeant } from './world/who-is-meant'

const kinds = ['universe', 'character', 'place', 'item', 'movie', 'book', 'scene', 'chapter']

/** "Which Mara do you mean?" – "Mara Voss." A message that only answers this is the one before, about her. */
export function completedQuestion(question: Question, store: Store): Question {
  const { text, former, mentioned, universe } = question
  const isAnswer = text.length <= 100 && !text.endsWith('?') && readWishes(text).length === 0
  if (former.at(-1)?.asksFor !== 'record' || !isAnswer) return question
  const meant = [...mentioned, ...whoIsMeant(text, { mentioned, universe }, store, kinds)]
  const before = former.findLast(({ role }) => role === 'user')?.content ?? ''
  return meant.length > 0 ? { ...question, text: stripMentionTokens(before), mentioned: meant } : question
}
