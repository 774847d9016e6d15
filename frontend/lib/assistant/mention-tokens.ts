/** How a message refers to a record: `@entity:character:<id>:<universe>`, behind its visible text. */
const token = /@entity:(\w+):([0-9a-f-]+)(?::([0-9a-f-]+))?/g

export interface MentionedRecord {
  type: string
  id: string
  universeId?: string
}

export function mentionedRecords(text: string): MentionedRecord[] {
  return [...text.matchAll(token)].map(([, type = '', id = '', universeId]) => ({
    type,
    id,
    ...(universeId && { universeId }),
  }))
}

export function stripMentionTokens(text: string): string {
  return text.replace(token, '').trim()
}
