import { replaceEqualDeep } from '@tanstack/react-query'
import type { AgentChatResult, AgentMessage } from './agent-records'
import { mergeMediaOnlyReplies, replyMediaFromActions } from './reply-media'
import { readStoredActions, readStoredMessages } from './stored-messages'

/** The chat with its new reply. Where the service gives the whole chat, that takes the place of what was shown. */
export function foldReply(
  shown: readonly AgentMessage[],
  { message, modelsUsed, ...result }: AgentChatResult,
): AgentMessage[] {
  const actions = readStoredActions(result.actions)
  const messages = readStoredMessages(result.messages)
  const made = actions.length > 0 ? { actions } : {}
  const models = modelsUsed && { modelsUsed }
  if (messages.length === 0) {
    const media = message.media ?? replyMediaFromActions(actions)
    return [
      ...shown,
      { role: 'assistant', content: message.content, ...(media && { media }), ...made, ...models },
    ]
  }
  const stored = mergeMediaOnlyReplies(messages)
  const last = stored.findLastIndex(({ role }) => role === 'assistant')
  const answered = stored.map((reply, at) => {
    if (at !== last) return reply
    const media = reply.media ?? replyMediaFromActions(actions) ?? message.media
    return { ...reply, ...made, ...models, ...(media && { media }) }
  })
  // What hasn't changed stays the same object, and is neither read nor drawn again.
  return replaceEqualDeep(shown, answered)
}
