import type { Fields, Store } from '@/cloud/records/store'
import type { Linked } from '@/cloud/writing/studio-address'

/** The ids that lead to a record, as tools name them. */
export function holderOf({ universeId, parentId }: Linked, store: Store): Fields {
  const project = store.find(['movie', 'book'], parentId ?? '')
  return { universe_id: universeId, ...(project && { project_id: project.id }) }
}
