import type { Shot, ShotMedia } from '../shots/shot'

/** The take that somebody last looked at, by shot. */
type ChosenClips = ReadonlyMap<string, string>

export const previousShotClip = (shots: readonly Shot[], shotId: string, chosen: ChosenClips) =>
  neighbourShotClip(shots, shotId, chosen, -1)

/** The clip of the shot before or after: the one last looked at, else the approved one. */
export function neighbourShotClip(
  shots: readonly Shot[],
  shotId: string,
  chosen: ChosenClips,
  offset: -1 | 1,
): ShotMedia | undefined {
  const index = shots.findIndex(({ id }) => id === shotId)
  const neighbour = index < 0 ? undefined : shots[index + offset]
  if (!neighbour) return undefined

  const clips = (neighbour.media ?? []).filter(
    ({ role, status }) => role === 'clip_candidate' && status !== 'rejected',
  )
  return (
    clips.find(({ id }) => id === chosen.get(neighbour.id)) ??
    clips.find(({ status }) => status === 'approved')
  )
}
