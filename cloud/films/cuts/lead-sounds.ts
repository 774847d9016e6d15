import type { CutData, Timeline, TimelineClip } from '@/frontend/lib/films/cut-document/cut-types'
import { changeTracks, withClips } from '@/frontend/lib/films/cut-document/edit-result'
import { roundToMillisecond } from '@/frontend/lib/films/cut-document/frame-times'
import { withFreeTrack } from '@/frontend/lib/films/cut-document/new-tracks'
import { normalizeTimeline } from '@/frontend/lib/films/cut-document/normalize-timeline'

const mark = ':lead'

/** In a J-cut, a sound of its own plays what is heard of an item before it is seen. It is named after the item. */
export const leadSoundId = (itemId: string) => itemId + mark

/** A clip that another program saved may lack an id. */
export const isLeadSound = ({ id }: Partial<Pick<TimelineClip, 'id'>>) => String(id).endsWith(mark)

const itemIdOf = ({ id }: TimelineClip) => id.slice(0, -mark.length)

const clipsOf = ({ tracks }: Timeline) =>
  new Map(tracks.flatMap(({ clips }) => clips.map((clip) => [clip.id, clip])))
const leadsOf = ({ timeline }: CutData) =>
  [...clipsOf(normalizeTimeline(timeline)).values()].filter(isLeadSound)

const has = (leads: readonly TimelineClip[], { id }: TimelineClip) => leads.some((lead) => lead.id === id)

interface Versions {
  base: CutData
  target: CutData
  cut: CutData
}

/** Brings the early sounds of a Cut to the newest composition. Each stays before its item, as the person has it. */
export function settleLeadSounds(timeline: Timeline, { base, target, cut }: Versions): Timeline {
  const [before, wanted] = [leadsOf(base), leadsOf(target)]
  const now = clipsOf(timeline)
  const earlier = clipsOf(normalizeTimeline(cut.timeline))

  const follow = (clip: TimelineClip): TimelineClip[] => {
    if (!isLeadSound(clip)) return [clip]
    const [item, was] = [now.get(itemIdOf(clip)), earlier.get(itemIdOf(clip))]
    const isDropped = has(before, clip) && !has(wanted, clip)
    if (!item || !was || isDropped) return []
    return [{ ...clip, start: Math.max(0, roundToMillisecond(clip.start + item.start - was.start)) }]
  }
  const settled = changeTracks(timeline, (track) => withClips(track, track.clips.flatMap(follow)))

  const added = wanted.filter((lead) => !has(before, lead) && !earlier.has(lead.id))
  return added.reduce((film, lead) => {
    const item = now.get(itemIdOf(lead))
    const start = item && roundToMillisecond(item.start - lead.duration)
    if (start === undefined || start < 0) return film
    const free = withFreeTrack(film, { kind: 'audio', start, end: item?.start ?? start })
    if (!free) return film
    return changeTracks(free.timeline, (track) =>
      track.id === free.trackId ? withClips(track, [...track.clips, { ...lead, start }]) : track,
    )
  }, settled)
}
