/*
 * Photographs a world from several cameras at once and returns the views in the order of the
 * cameras, whichever is done first. Storage keys in the world are turned into paths once, before
 * the drawing starts, and the caller's world stays as it was.
 */
import { randomUUID } from 'node:crypto'
import { join } from 'node:path'
import type { AtlasCamera } from '@/frontend/lib/sets/building/atlas-camera'
import { draw } from '../artists/artists'
import type { World } from '../artists/pictures/sets/photograph-world'
import type { Work } from '../jobs/job-kind'
import { pathOfOwnFile } from '../media/own-files'
import type { DeepView } from './set-task'

/** Takes pictures of a world, several at once. */
export async function photographAll(
  world: World,
  cameras: readonly AtlasCamera[],
  work: Work,
): Promise<DeepView[]> {
  const { folder, signal, onProgress } = work
  const placed = withPaths(world, work)
  let taken = 0
  return Promise.all(
    cameras.map(async (camera) => {
      const { width, height } = camera.intrinsics
      // All pictures share the job's folder, so random names keep those drawn at the same time
      // apart.
      const name = join(folder, randomUUID())
      const [picture, depth] = [`${name}.png`, `${name}-depth.png`]
      await draw(
        'photographWorld',
        { world: placed, camera, size: { width, height }, picture, depth },
        signal,
      )
      // Counts finished pictures, not positions: the third of four to finish reports 0.75.
      onProgress(++taken / cameras.length)
      return { picture, depth, camera, isInWorld: true }
    }),
  )
}

/** Worlds keep the storage keys of their files. */
function withPaths(world: World, work: Work): World {
  // A world told by a prompt goes on unchanged, as it has no objects to find files for.
  if ('prompt' in world) return world
  const pathOf = (key: string | undefined) => (key === undefined ? undefined : pathOfOwnFile(work, key))
  return {
    ...world,
    style: pathOf(world.style),
    objects: world.objects.map((object) => ({ ...object, model: pathOf(object.model) })),
  }
}
