import type { StoredRecord } from '@/cloud/records/store'
import { firstMention } from '@/cloud/writing/speaks-of'
import { sortedBy } from '@/frontend/lib/values/document-values'
import { labelSpeakers } from '@/frontend/lib/writing/texts/dialogue-lines'
import { nameOf } from '../cast-of-part'

const spoken = /^\*\*([^*]+)[:：]\*\*.*$/

/** What of a panel's script is to be seen, and the names of those who speak in it. */
export function partsOfPanel(script: string): { seen: string; speakers: string } {
  const lines = labelSpeakers(script).split('\n')
  const seen = lines.filter((line) => !spoken.test(line))
  return {
    seen: seen.join('\n').trim(),
    speakers: lines.map((line) => spoken.exec(line)?.[1] ?? '').join('\n'),
  }
}

export const isNamedIn = (text: string, record: StoredRecord): boolean => placeIn(text, record) !== undefined

/** Whom a panel shows, in the order in which they stand there: those of whom it tells, then whoever else speaks. */
export function peopleIn(script: string, characters: readonly StoredRecord[]): StoredRecord[] {
  const { seen, speakers } = partsOfPanel(script)
  const byPlace = (text: string) =>
    sortedBy(
      characters.filter((one) => isNamedIn(text, one)),
      (one) => placeIn(text, one) ?? 0,
    )
  return [...new Set([...byPlace(seen), ...byPlace(speakers)])]
}

const placeIn = (text: string, record: StoredRecord) =>
  firstMention(text, { kind: record.kind, name: nameOf(record) })
