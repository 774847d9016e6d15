import { useCallback, useEffect } from 'react'
import { refreshUniverse, takeUniverseEdit } from '@/frontend/lib/worlds/universes/universe-edits'

/** Reads a universe again after it was edited elsewhere, and whenever a person asks for it. */
export function useUniverseRefresh(universeId: string): () => void {
  const refresh = useCallback(() => void refreshUniverse(universeId), [universeId])
  useEffect(() => {
    if (takeUniverseEdit(universeId, 10_000)) refresh()
    const refreshIfEdited = () => {
      if (takeUniverseEdit(universeId)) refresh()
    }
    window.addEventListener('focus', refreshIfEdited)
    return () => window.removeEventListener('focus', refreshIfEdited)
  }, [universeId, refresh])
  return refresh
}
