import { useMemo } from 'react'
import type { Chapter } from '@/frontend/lib/chapters/chapter'
import { refreshContextReferences } from '@/frontend/lib/scenes/context-references'
import { useUniverseOverview } from '@/frontend/lib/universes/use-universe-overview'

/** The characters, places and items of a chapter, under the names and pictures of today. */
export function useChapterReferences(universeId: string, { context }: Pick<Chapter, 'context'>) {
  const { characters, places, items } = useUniverseOverview(universeId)
  return useMemo(
    () => refreshContextReferences(context, characters, places, items),
    [context, characters, places, items],
  )
}
