import type { Relationship } from '@/frontend/lib/worlds/universes/use-universe-relationships'
import { Refusal } from '../records/refusal'
import type { Fields, StoredRecord } from '../records/store'
import type { Call, Family } from '../requests/family'

const kinds = new Set(['character', 'place', 'item', 'movie', 'book'])
const ends = ['source', 'target'] as const

/** Directed links between two entities of a universe. Several may join the same two, each with a label of its own. */
export const relationships: Family<Relationship> = {
  kind: 'relationship',
  path: '/universes/:universe/relationships',
  offers: ['list', 'create', 'change', 'remove'],
  answer: 'text errors',
  defaults: { type: '', description: '', source_type: '', source_id: '', target_type: '', target_id: '' },
  before: {
    create(link, call) {
      for (const end of ends) requireEntity(link, end, call)
      if (call.store.children('relationship', call.record).some((other) => isSameLink(other.fields, link))) {
        throw new Refusal(409, 'This relationship exists already.')
      }
      return link
    },
    // What a link joins stays: another pair is another link.
    change: ({ type, description }, { fields }) => ({
      type: type ?? fields.type,
      description: description ?? fields.description,
    }),
  },
}

/** A relationship ends with either of the entities that it joins. */
export function removeRelationshipsOf(entity: StoredRecord, { store }: Call): void {
  const universe = { id: entity.universeId ?? '' }
  for (const link of store.children('relationship', universe)) {
    if (ends.some((end) => link.fields[`${end}_id`] === entity.id)) store.remove(link)
  }
}

function requireEntity(link: Fields, end: (typeof ends)[number], { store, record: universe }: Call): void {
  const [kind, id] = [link[`${end}_type`] as string, link[`${end}_id`] as string]
  const entity = kinds.has(kind) ? store.find(kind, id) : undefined
  if (entity?.universeId !== universe.id) {
    throw new Refusal(400, 'Both ends of a relationship must belong to this universe.')
  }
}

function isSameLink(one: Fields, other: Fields): boolean {
  return ['type', ...ends.map((end) => `${end}_id`)].every((name) => one[name] === other[name])
}
