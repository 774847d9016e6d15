import type { useUniverseOverview } from '@/frontend/lib/worlds/universes/use-universe-overview'

/** A universe with all that lives in it, and what became of reading each part. */
export type UniverseOverview = ReturnType<typeof useUniverseOverview>

/** `projects` are its movies and books. */
export type UniverseList = 'characters' | 'places' | 'items' | 'projects'

export const universeLists: readonly UniverseList[] = ['characters', 'places', 'items', 'projects']

export type UniverseContents = Pick<UniverseOverview, UniverseList>
