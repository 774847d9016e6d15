import { tellingWords } from '@/cloud/artists/talk/languages'
import { namesOf } from '@/cloud/artists/talk/names'
import type { Store } from '@/cloud/records/store'

/** A record of a universe by its name. */
export interface KnownRecord {
  id: string
  kind: string
  name: string
}

const kinds = ['character', 'place', 'item', 'movie', 'book', 'scene', 'chapter']

/** All universes, and what has a name in this one. Whole records would take too long in a large one. */
export function knownRecords(
  universe: { id: string } | undefined,
  { database, userId }: Store,
): KnownRecord[] {
  return database
    .sql(
      `SELECT id, kind, ifnull(data ->> 'name', data ->> 'title') AS name FROM records WHERE user_id = ? AND
       (kind = 'universe' OR universe_id = ? AND kind IN (${kinds.map((kind) => `'${kind}'`).join()}))`,
    )
    .all(userId, universe?.id ?? '')
    .filter(({ name }) => typeof name === 'string' && name.trim() !== '') as unknown as KnownRecord[]
}

/** A name in a text, with all who bear it. */
export interface FoundName {
  at: number
  end: number
  records: KnownRecord[]
}

/** The names that a text holds, in its order. Of two that overlap, the longer one is meant. */
export function namesIn(text: string, records: readonly KnownRecord[]): FoundName[] {
  const spoken = text.toLowerCase().replaceAll('’', "'")
  const found = new Map<string, FoundName>()
  for (const record of records) {
    for (const name of spokenNames(record)) {
      for (const at of placesOf(name, spoken)) {
        // "Will" is somebody, "will" isn't; "1984" is always the film.
        if (/\p{Ll}/u.test(text.charAt(at)) && tellingWords(name).size === 0) continue
        const end = at + name.length
        const known = found.get(`${at}-${end}`) ?? { at, end, records: [] }
        if (!known.records.includes(record)) known.records.push(record)
        found.set(`${at}-${end}`, known)
      }
    }
  }
  const longest = [...found.values()].sort((one, other) => other.end - other.at - (one.end - one.at))
  const kept: FoundName[] = []
  for (const name of longest) {
    if (kept.every(({ at, end }) => name.end <= at || end <= name.at)) kept.push(name)
  }
  return kept.sort((one, other) => one.at - other.at)
}

function spokenNames({ kind, name }: KnownRecord): string[] {
  const names = kind === 'character' ? namesOf(name) : [name.trim(), name.trim().replace(/^the /i, '')]
  return [...new Set(names.map((one) => one.toLowerCase().replaceAll('’', "'")))].filter(
    ({ length }) => length > 1,
  )
}

/** Where a text holds a name, and not merely a longer word. Both in small letters. */
export function placesOf(name: string, text: string): number[] {
  const places: number[] = []
  for (let at = text.indexOf(name); at >= 0; at = text.indexOf(name, at + 1)) {
    const [before, after] = [text.charAt(at - 1), text.charAt(at + name.length)]
    if (!/\p{L}/u.test(before) && !/[\p{L}\p{N}]/u.test(after)) places.push(at)
  }
  return places
}
