import type { QueryClient } from '@tanstack/react-query'
import type { MovieAddress, ShotInStoryboard, StoryboardAddress } from './direct-shot-addresses'
import { directShotKeys } from './direct-shot-keys'
import type { Shot, ShotMedia, Storyboard } from './shot'

/** Changes storyboards where they are cached: the named one, or without an id all of the movie. */
export function editCachedStoryboards(
  client: QueryClient,
  { universeId, projectId, storyboardId }: MovieAddress & { storyboardId?: string },
  edit: (shots: Shot[]) => Shot[],
): void {
  const queryKey = directShotKeys.storyboard(universeId, projectId, storyboardId)
  const isBeingRead = client.isFetching({ queryKey }) > 0
  client.setQueriesData<Storyboard>(
    { queryKey },
    (storyboard) => storyboard && { ...storyboard, shots: edit(storyboard.shots) },
  )
  // What was asked for before the change would bring the old state back.
  if (isBeingRead) void client.invalidateQueries({ queryKey })
}

export function cachedShot(
  client: QueryClient,
  { universeId, projectId, storyboardId }: StoryboardAddress,
  shotId: string,
): Shot | undefined {
  const queryKey = directShotKeys.storyboard(universeId, projectId, storyboardId)
  return client.getQueryData<Storyboard>(queryKey)?.shots.find(({ id }) => id === shotId)
}

/** Changes the takes of one shot where it is cached. */
export function editCachedTakes(
  client: QueryClient,
  address: ShotInStoryboard,
  edit: (takes: ShotMedia[]) => ShotMedia[],
): void {
  editCachedStoryboards(client, address, (shots) =>
    shots.map((shot) => (shot.id === address.shotId ? { ...shot, media: edit(shot.media ?? []) } : shot)),
  )
}

/** Lays what the service answered over the cached shot, unless that is already further. */
export function mergeShotIntoStoryboards(
  client: QueryClient,
  { shotId, ...place }: MovieAddress & { storyboardId?: string; shotId: string },
  fields: Partial<Shot>,
): void {
  editCachedStoryboards(client, place, (shots) =>
    shots.map((shot) => (shot.id === shotId ? mergedShot(shot, fields) : shot)),
  )
}

function mergedShot(shot: Shot, fields: Partial<Shot>): Shot {
  const { semantic_version = shot.semantic_version } = fields
  // Other services tell no time of some changes.
  const { updated_at = shot.updated_at } = fields
  return semantic_version < shot.semantic_version
    ? shot
    : { ...shot, ...fields, semantic_version, updated_at }
}

export function refreshStoryboard(client: QueryClient, address: StoryboardAddress): void {
  const { universeId, projectId, storyboardId } = address
  const sequence = [universeId, projectId, storyboardId] as const
  void client.invalidateQueries({ queryKey: directShotKeys.storyboard(...sequence) })
  // What comes next for a sequence follows from its takes.
  void client.invalidateQueries({ queryKey: directShotKeys.productionProgress(...sequence) })
}

/** A shot's frames decide on what the next one can go on from; without a shot, all of the movie's ask again. */
export function refreshContinuity(client: QueryClient, projectId: string, shotId?: string): void {
  void client.invalidateQueries({ queryKey: directShotKeys.continuity(projectId, shotId) })
}
