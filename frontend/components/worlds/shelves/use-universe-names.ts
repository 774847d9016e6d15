import { useMemo } from 'react'
import type { Universe } from '@/frontend/lib/records/entity-records'

/** Finds the name of a universe by its id. */
export function useUniverseNames(universes: readonly Universe[]) {
  return useMemo(() => {
    const names = new Map(universes.map(({ id, name }) => [id, name]))
    return (universeId: string) => names.get(universeId)
  }, [universes])
}
