import { apiRequest } from '@/frontend/lib/api/api-client'
import { isRecord, readEach } from '@/frontend/lib/values/json-record'

/** A set that an earlier service built, and keeps for a while. */
export interface OlderSet {
  key: string
  /** All its files are in the person's own library. */
  isComplete: boolean
  /** Where they are stored. */
  files: string[]
  /** As the service tells of it, which wants to hear all of that again. */
  entry: object
}

const path = '/ai/stage/legacy-worlds'

export async function fetchOlderSets(): Promise<OlderSet[]> {
  const answer = await apiRequest(path, { method: 'GET' })
  return readEach(isRecord(answer) ? answer.entries : undefined, (entry) =>
    isRecord(entry)
      ? {
          key: `${String(entry.entity_type)}/${String(entry.entry_id)}`,
          isComplete: entry.complete === true,
          files: readEach(entry.files, (file) => (typeof file === 'string' && file ? file : undefined)),
          entry,
        }
      : undefined,
  )
}

/** Copies sets into the library, one after another, and tells how many of them are whole there. */
export async function preserveOlderSets(
  sets: readonly OlderSet[],
  onNext: (number: number) => void,
): Promise<number> {
  let preserved = 0
  for (const [index, { entry }] of sets.entries()) {
    onNext(index + 1)
    const answer = await apiRequest(path, { body: entry })
    if (isRecord(answer) && answer.complete === true) preserved += 1
  }
  return preserved
}
