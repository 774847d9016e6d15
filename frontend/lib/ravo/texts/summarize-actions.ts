/*
 * Builds short English sentences from the steps that succeeded, grouped by type in a fixed order:
 * created, updated, generated. Each group's names are joined into one list, and a group without
 * names yields no sentence, so the result can be empty.
 */
import { isRecord } from '@/frontend/lib/values/json-record'
import type { AgentAction } from '../chat/agent-records'

const unfinished = ['queued', 'pending', 'processing', 'generating', 'running']

/** Tells in a sentence or two what was made and changed. Always in the assistant's own language. */
export function summarizeActions(actions: readonly AgentAction[]): string {
  // A step without a success field is left out as well.
  const done = actions.filter(({ success }) => success === true)
  const namesOf = (type: string) =>
    listed(done.filter((action) => action.type === type).map((action) => nameOf(action).trim()))
  // One unfinished step is enough to change the wording for all generated names.
  const isMaking = done.some(
    ({ type, data }) =>
      type === 'generate' && isRecord(data) && unfinished.includes(String(data.status).toLowerCase()),
  )
  const [created, updated, generated] = ['create', 'update', 'generate'].map(namesOf)
  return [
    created && `Created ${created}.`,
    updated && `Updated ${updated}.`,
    generated && `${isMaking ? 'Started image generation' : 'Generated images'} for ${generated}.`,
  ]
    .filter(Boolean)
    .join(' ')
}

function nameOf({ data, message, entity }: AgentAction): string {
  const named = isRecord(data) ? [data.name, data.title] : []
  const name = named.find((text): text is string => typeof text === 'string' && text.trim() !== '')
  // Without a name or title, the first quoted words of the message serve, and at last the entity.
  return name ?? /'([^']+)'/.exec(message ?? '')?.[1] ?? entity
}

function listed(names: readonly string[]): string {
  // Repeated names count once: A, B, C, A becomes "A, B, and C".
  const each = [...new Set(names.filter(Boolean))]
  const last = each.pop() ?? ''
  if (each.length === 0) return last
  return each.length === 1 ? `${each[0]} and ${last}` : `${each.join(', ')}, and ${last}`
}
