import type { AgentMessage } from './agent-records'

/** A message as a person takes it along, with what its steps have returned. */
export function messageCopyText({ content = '', actions = [] }: AgentMessage): string {
  let text = content
  for (const { message, data } of actions) {
    if (message) text += `${text && '\n\n'}${message}`
    if (typeof data === 'object' && data !== null) text += `\n${JSON.stringify(data, null, 2)}`
  }
  return text
}
