import type { StoredRecord } from '../records/store'

/** The page of a universe or of what lies in it. */
export function studioAddress({ kind, id, universeId }: StoredRecord): string {
  return kind === 'universe' ? `/studio/universes/${id}` : `/studio/universes/${universeId}/${kind}s/${id}`
}
