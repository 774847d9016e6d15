import { replaceEqualDeep } from '@tanstack/react-query'
import type { AgentChatResult, AgentMessage } from './agent-records'
import { stripContextPreamble } from './context-preamble'
import { mergeMediaOnlyReplies, replyMediaFromActions } from './reply-media'
import { readStoredActions, readStoredMessages } from './stored-messages'

/** The chat as the service has it. What never arrived there stays in its place, where people can copy it. */
export function withUnsent(
  shown: readonly (AgentMessage | null)[],
  stored: readonly AgentMessage[],
): AgentMessage[] {
  const heard = new Set(stored.map(({ content = '' }) => stripContextPreamble(content)))
  const chat = [...stored]
  for (const [at, message] of shown.entries()) {
    if (!message?.isUnsent) continue
    // What was said about a message goes where that goes.
    const isLeft = message.role === 'user' ? !heard.has(message.content ?? '') : chat[at - 1]?.isUnsent
    if (isLeft) chat.splice(at, 0, message)
  }
  return chat
}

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
  return replaceEqualDeep(shown, withUnsent(shown, answered))
}
