import type { Store, StoredRecord } from '@/cloud/records/store'

/** What of a record its link needs. */
export type Linked = Pick<StoredRecord, 'kind' | 'id' | 'parentId' | 'universeId' | 'fields'>

/** Records whose page lies below that of the one that holds them. */
const lists: Record<string, string> = {
  scene: 'scenes',
  chapter: 'chapters',
  cut: 'cuts',
  storyboard: 'storyboards',
}

/** The page of a universe or of what lies in it. */
export function studioAddress(record: Omit<Linked, 'fields'>, store: Store): string {
  const { kind, id, parentId, universeId } = record
  if (kind === 'universe') return `/studio/universes/${id}`
  const holder = store.find(['movie', 'book', 'scene', 'storyboard'], parentId ?? '')
  if (!holder) return `/studio/universes/${universeId}/${kind}s/${id}`
  const address = studioAddress(holder, store)
  return kind === 'shot' ? `${address}?shot=${id}` : `${address}/${lists[kind]}/${id}`
}

export const nameOf = ({ fields }: Pick<StoredRecord, 'fields'>): string =>
  [fields.name, fields.title, fields.label].find(
    (name): name is string => typeof name === 'string' && name.trim() !== '',
  ) ?? 'Untitled'

/** As it stands between quotes. */
export const titleInWords = (record: Pick<StoredRecord, 'fields'>): string =>
  nameOf(record).replace(/["“”]/g, '')

/** A link that says what it leads to. Brackets of a name would end it early. */
export const linkTo = (record: Linked, store: Store, words = nameOf(record)): string =>
  `[${words.replace(/[[\]\\]/g, '')}](${studioAddress(record, store)})`
