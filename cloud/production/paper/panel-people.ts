import type { StoredRecord } from '@/cloud/records/store'
import { shortName, speaksOf } from '@/cloud/writing/speaks-of'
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

export const isNamedIn = (text: string, record: StoredRecord): boolean =>
  speaksOf(text, { kind: record.kind, name: nameOf(record) })

/** Whom a panel shows, in the order in which they stand there: those of whom it tells, then whoever else speaks. */
export function peopleIn(script: string, characters: readonly StoredRecord[]): StoredRecord[] {
  const { seen, speakers } = partsOfPanel(script)
  const byPlace = (text: string) =>
    characters
      .filter((one) => isNamedIn(text, one))
      .toSorted((one, other) => placeIn(text, one) - placeIn(text, other))
  return [...new Set([...byPlace(seen), ...byPlace(speakers)])]
}

/** "Il" and "el" are also articles. */
const pronouns =
  /(?<!\p{L})(?:she|he|they|both|sie|er|beide|elles?|ils|lui|ellas?|ellos|lei|loro|el[ea]s?)(?!\p{L})|彼/iu

/** Whom each panel means by "she" or "both", where it names nobody: those of whom the last ones before it told. */
export function peopleMeant(
  scripts: readonly string[],
  characters: readonly StoredRecord[],
): StoredRecord[][] {
  let last: StoredRecord[] = []
  return scripts.map((script) => {
    const { seen } = partsOfPanel(script)
    const named = characters.filter((one) => isNamedIn(seen, one))
    if (named.length > 0) last = named
    return named.length === 0 && pronouns.test(seen) ? last : []
  })
}

const placeIn = (text: string, record: StoredRecord) =>
  text.toLowerCase().indexOf(shortName({ kind: record.kind, name: nameOf(record) }).toLowerCase())
