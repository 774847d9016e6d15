/**
 * How a message refers to a record: `@entity:character:<id>:<universe>`, behind its visible text. The universe may be
 * unknown, and a universe has none.
 */
const token = /(?<!\s)\s*@entity:([\w-]+):([0-9a-f-]+)(?::([0-9a-f-]+)?)?/gi

export interface MentionedRecord {
  type: string
  id: string
  universeId?: string
}

export const formatMentionToken = ({ type, id, universeId = '' }: MentionedRecord): string =>
  type === 'universe' ? `@entity:universe:${id}` : `@entity:${type}:${id}:${universeId}`

export function mentionedRecords(text: string): MentionedRecord[] {
  return [...text.matchAll(token)].map(([, type = '', id = '', universeId]) => ({
    type,
    id,
    ...(universeId && { universeId }),
  }))
}

export const withoutMentionTokens = (text: string): string => text.replace(token, '')

export const stripMentionTokens = (text: string): string => withoutMentionTokens(text).trim()
