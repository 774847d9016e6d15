import type { AgentMessage } from '@/frontend/lib/ravo/chat/agent-records'
import { stripContextPreamble } from '@/frontend/lib/ravo/chat/context-preamble'
import { sentRecord, sentText } from '../records/sent-values'
import type { Fields } from '../records/store'

/**
 * Somebody has a request go on that never came here, as when the network was gone. What it asked for is the last thing
 * that they said before, in the chat as their window shows it.
 */
export function unheardRequest(body: Fields, former: readonly AgentMessage[]): Fields | undefined {
  if (body.resume !== true || !Array.isArray(body.messages)) return undefined
  const asked = body.messages
    .map(sentRecord)
    .filter(({ role }) => role === 'user')
    .at(-2)
  const content = sentText(asked?.content)
  const heard = former.findLast(({ role }) => role === 'user')?.content
  if (!asked || !content || content === heard) return undefined
  const sent = sentText(body.message)
  const message = sent.replace(stripContextPreamble(sent), () => content)
  return { ...body, message, messages: [asked], resume: false }
}
