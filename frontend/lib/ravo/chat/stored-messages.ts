import { isRecord } from '@/frontend/lib/values/json-record'
import type { AgentAction, AgentMessage } from './agent-records'

const recordsIn = (list: unknown) => (Array.isArray(list) ? list.filter(isRecord) : [])

/** The messages of a chat as every reader may rely on them. They may be years old, or of another version. */
export function readStoredMessages(stored: unknown): AgentMessage[] {
  return recordsIn(stored).map(({ content, media, actions, ...message }) => ({
    ...(message as unknown as AgentMessage),
    content: typeof content === 'string' ? content : '',
    ...(isRecord(media) && { media: media as unknown as AgentMessage['media'] }),
    ...(Array.isArray(actions) && { actions: readStoredActions(actions) }),
  }))
}

export function readStoredActions(stored: unknown): AgentAction[] {
  return recordsIn(stored).map(({ type, entity, message, success, ...action }) => ({
    ...action,
    type: typeof type === 'string' ? type : '',
    entity: typeof entity === 'string' ? entity : '',
    ...(typeof message === 'string' && { message }),
    ...(typeof success === 'boolean' && { success }),
  }))
}
