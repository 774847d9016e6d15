import { capital } from '@/cloud/artists/texts/capital'
import { stripMentionTokens } from '@/frontend/lib/ravo/chat/mention-tokens'
import type { Hands } from '../hands'
import type { Question } from '../question'
import type { Reply } from '../rule'
import { isDescription, leavesOpen } from '../wishes/name-given'
import { readWishes } from '../wishes/read-wishes'

/**
 * "What is the character called?" – "A fisherman." Whoever says something else first is asked again. What they have told
 * belongs to the wish.
 */
export function withOwedName(reply: Reply, { text, former }: Question, { actions }: Hands): Reply {
  const { asksFor, order = '', content = '' } = former.at(-1) ?? {}
  // Whoever goes on asking has something else in mind.
  if (reply.content && /\n\nWhat is the \w+ called\?$/.test(content)) return reply
  const isOpen = asksFor === 'name' && actions.length === 0 && !leavesOpen(text)
  const wish = isOpen && readWishes(stripMentionTokens(order)).find((one) => one.do === 'create' && !one.name)
  if (!wish || wish.do !== 'create' || reply.asksFor || reply.deletes || reply.offers) return reply
  return {
    content: [reply.content, `What is the ${wish.kind} called?`].filter(Boolean).join('\n\n'),
    asksFor,
    order: isDescription(text) ? `${order}. ${capital(text)}` : order,
  }
}
