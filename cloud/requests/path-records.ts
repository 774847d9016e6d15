import { notFound } from '../records/refusal'
import type { Store, StoredRecord } from '../records/store'
import { kindGroups } from './family'

/** A record that a path names, with the kinds that its parameter takes. */
interface Named {
  name: string
  id: string
  kinds: readonly string[]
}

export function namedRecords(params: Record<string, string>, kinds: ReadonlySet<string>): Named[] {
  return Object.entries(params).flatMap(([name, id]) => {
    const taken = kindGroups[name] ?? (kinds.has(name) ? [name] : [])
    return taken.length > 0 ? [{ name, id, kinds: taken }] : []
  })
}

/** The last record that a path names. It counts as missing unless it lies within all the others. */
export function recordOnPath(store: Store, named: readonly Named[]): StoredRecord | undefined {
  const last = named.at(-1)
  if (!last) return undefined
  const line = store.lineage(last.id)
  const lost = firstOutside(line, named)
  const record = lost ? undefined : store.find(last.kinds, last.id)
  if (!record) throw notFound((lost ?? last).name)
  return record
}

/** Of the records that a path names from the outermost inwards, one that isn't on the innermost one's line. */
function firstOutside(
  line: readonly { id: string; kind: string }[],
  named: readonly Named[],
): Named | undefined {
  let above = -1
  return named.toReversed().find(({ id, kinds }) => {
    const place = line.findIndex(
      (record, at) => at > above && record.id === id && kinds.includes(record.kind),
    )
    above = place
    return place === -1
  })
}
