import { useMemo } from 'react'
import { refreshContextReferences } from '@/frontend/lib/films/scenes/context-references'
import type { SceneContext } from '@/frontend/lib/records/scene'
import { useUniverseOverview } from '@/frontend/lib/worlds/universes/use-universe-overview'

/** The characters, places and items of a scene or chapter, under the names and pictures of today. */
export function useFreshReferences(universeId: string, context: SceneContext): SceneContext {
  const { characters, places, items } = useUniverseOverview(universeId)
  return useMemo(
    () => refreshContextReferences(context, characters, places, items),
    [context, characters, places, items],
  )
}
