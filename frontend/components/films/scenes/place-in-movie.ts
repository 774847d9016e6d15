import type { Scene } from '@/frontend/lib/records/scene'

export interface PlaceInMovie {
  /** From 1. */
  position: number
  /** Missing while the scenes of the movie are unknown, as are those beside it. */
  count?: number
  previous?: Scene
  next?: Scene
}

/** Where a scene stands among those of its movie, which come in their order. */
export function placeInMovie(
  { id, order }: Pick<Scene, 'id' | 'order'>,
  scenes: readonly Scene[],
): PlaceInMovie {
  const index = scenes.findIndex((scene) => scene.id === id)
  if (index < 0) return { position: (order ?? 0) + 1 }
  return {
    position: index + 1,
    count: scenes.length,
    previous: scenes[index - 1],
    next: scenes[index + 1],
  }
}
