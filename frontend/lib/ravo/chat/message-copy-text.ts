import type { AgentMessage } from './agent-records'
import { withoutMentionTokens } from './mention-tokens'
import { readMessage } from './read-message'

/** A message as a person takes it along: their own words, or a reply with what its steps have returned. */
export function messageCopyText(message: AgentMessage): string {
  const { role, content = '', actions = [] } = message
  let text = withoutMentionTokens(role === 'user' ? readMessage(message).text : content)
  for (const { message: said, data } of actions) {
    if (said) text += `${text && '\n\n'}${said}`
    if (typeof data === 'object' && data !== null) text += `\n${JSON.stringify(data, null, 2)}`
  }
  return text
}
