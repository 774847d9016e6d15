import type { Shot, ShotMedia, ShotMediaRole } from '../shots/shot'

type WithMedia = Pick<Shot, 'media'>

const representativeRoles = ['clip_candidate', 'illustration_candidate', 'start_frame'] as const

/** What stands for a Shot in lists and in playback: its clip, else its frame. */
export function representativeShotMedia(shot: WithMedia): ShotMedia | undefined {
  for (const role of representativeRoles) {
    const usable = usableMedia(shot, role)
    const found = usable.find(({ status }) => status === 'approved') ?? usable.at(-1)
    if (found) return found
  }
  return undefined
}

/** Whether there is a picture of it to go on with. */
export const hasFrame = (shot: WithMedia): boolean =>
  usableMedia(shot, 'illustration_candidate').length > 0 || usableMedia(shot, 'start_frame').length > 0

/** All media of a role that nobody has rejected. */
export function usableMedia({ media = [] }: WithMedia, role: ShotMediaRole): ShotMedia[] {
  return media.filter((one) => one.role === role && one.status !== 'rejected')
}
