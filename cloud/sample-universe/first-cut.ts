/*
 * Lays the sample's four videos end to end on one track, with a title on a second and the bell on
 * a third. `file` gives the stored record behind each name; `medium` turns it into a media entry,
 * and a clip then refers to that entry by its id. Nothing is stored here, so the caller has to
 * save what comes back.
 */
import type { CutData, StoredClip, TimelineMedia } from '@/frontend/lib/films/cut-document/cut-types'
import { createTextClip } from '@/frontend/lib/films/cut-document/text-clips'
import { clips, lampBellFile } from './sample-media'
import type { SampleWorld } from './sample-world'

/**
 * Both the length of each clip and the step between starts, so the clips touch: 0, 3, 6 and 9,
 * with the end at 12.
 */
const clipLength = 3
/**
 * Repeats `lampBellSeconds` by hand, so change the two together.
 */
const bellLength = 7

/** The film's clips one after the other, with its title and the bell. */
export function firstCut(file: SampleWorld['file']): CutData {
  const medium = (name: string, type: TimelineMedia['type'], duration: number): TimelineMedia => {
    const { media_id: id, url, thumbnail_url: thumbnailUrl } = file(name)
    return { id, assetId: id, type, url, duration, sourceName: name, metadata: { thumbnailUrl } }
  }
  const videos = clips.map((name) => medium(name, 'video', clipLength))
  const bell = medium(lampBellFile, 'audio', bellLength)
  return {
    media: [...videos, bell],
    timeline: {
      tracks: [
        {
          id: 'pictures',
          kind: 'video',
          name: 'Pictures',
          clips: videos.map((video, number) => wholeClip(video, number * clipLength)),
        },
        {
          id: 'titles',
          kind: 'text',
          name: 'Titles',
          clips: [createTextClip(0.5, 2.5, 'The Hundredth Lamp')],
        },
        { id: 'sound', kind: 'audio', name: 'Sound', clips: [wholeClip(bell, 0)] },
      ],
    },
  }
}

/**
 * `start` is a place on the track, while `in` and `out` are places within the medium.
 */
const wholeClip = ({ id: mediaId, duration }: TimelineMedia, start: number): StoredClip => ({
  id: crypto.randomUUID(),
  mediaId,
  start,
  in: 0,
  out: duration,
})
