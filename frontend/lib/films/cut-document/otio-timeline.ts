/*
 * Writes the played video and audio tracks of a timeline as nested plain objects in the
 * OpenTimelineIO schemas. `writeTrack` sorts the clips of a track into lanes, since the items of
 * one written track follow one another and can't overlap, and the object from `clipWriter` makes
 * the times, gaps and clips in them. All checks throw errors with translated sentences, so the
 * caller gets either a whole document or none.
 */
import { text } from '@/frontend/lib/language/text'
import { defaultStudioOrigin } from '@/settings/addresses'
import type { CutFormat, Timeline, TimelineClip, TimelineMedia, TimelineTrack } from './cut-types'
import { clipEnd } from './edit-result'
import { playedTracks, visibleClips } from './film-content'
import { startsBeforeEnd } from './frame-edges'
import { roundToMillisecond } from './frame-times'

/** Clips that follow one another. Those that overlap lie in lanes of their own. */
interface Lane {
  end: number
  children: object[]
}

/**
 * The edit of pictures and sound as an OpenTimelineIO document, for other editing programs. Fails with a sentence for
 * people when it holds something that such a document can't.
 */
export function exportTimelineToOtio(
  name: string,
  given: Timeline,
  media: readonly TimelineMedia[],
  baseAddress = defaultStudioOrigin,
  format?: CutFormat,
) {
  const timeline = format ? inFormat(given, format) : given
  const { fps, width, height, aspectRatio } = timeline
  // Checked before anything is written, as every time in the document is seconds multiplied by
  // this rate.
  if (!Number.isFinite(fps) || fps <= 0) throw new Error(text('Choose a valid timeline frame rate.'))

  const writer = clipWriter(fps, new Map(media.map((entry) => [entry.id, entry])), baseAddress)
  // One track can become several, one for each lane, and a track without clips to write becomes
  // none.
  const tracks = playedTracks(timeline)
    .filter(({ kind }) => kind === 'video' || kind === 'audio')
    .flatMap((track) => writeTrack(track, writer))
  return {
    OTIO_SCHEMA: 'Timeline.1',
    name,
    global_start_time: writer.time(0),
    metadata: { tembrel: { width, height, aspect_ratio: aspectRatio, original_timeline: timeline } },
    tracks: { OTIO_SCHEMA: 'Stack.1', name: 'Tracks', children: tracks, source_range: null, ...plain() },
  }
}

/**
 * A function, so that each object gets lists of its own and not shared ones.
 */
const plain = () => ({ effects: [], markers: [], metadata: {} })

function inFormat(timeline: Timeline, { width, height }: CutFormat): Timeline {
  if (![width, height].every((size) => Number.isInteger(size) && size > 0)) {
    throw new Error(text('Choose valid output dimensions.'))
  }
  // 1920 × 1080 has the common divisor 120 and becomes "16:9".
  const divisor = commonDivisor(width, height)
  return { ...timeline, width, height, aspectRatio: `${width / divisor}:${height / divisor}` }
}

/**
 * Euclid's algorithm. If the first number is the smaller, the first step only swaps the two.
 */
const commonDivisor = (one: number, other: number): number =>
  other === 0 ? one : commonDivisor(other, one % other)

type ClipWriter = ReturnType<typeof clipWriter>

/**
 * Each clip goes to the first lane that has ended. Clips at 0–4, 2–5 and 4–6 s give two lanes: the
 * first holds the first and the third clip, the second a gap of 2 s and then the second clip.
 * Muted clips are dropped from audio tracks only, as a muted video clip still shows its picture.
 */
function writeTrack(track: TimelineTrack, writer: ClipWriter): object[] {
  const lanes: Lane[] = []
  const clips = visibleClips(track).filter((clip) => track.kind !== 'audio' || !clip.muted)
  for (const clip of [...clips].sort((one, other) => one.start - other.start)) {
    // Checked first: a broken time would find no lane.
    writer.check(clip)
    let lane = lanes.find(({ end }) => !startsBeforeEnd(clip.start, end))
    if (!lane) lanes.push((lane = { end: 0, children: [] }))
    const gap = clip.start - lane.end
    // A gap this small comes from rounding and would only add an empty item.
    if (gap > 0.000001) lane.children.push(writer.gap(gap))
    // What crosses the clip before by a rounding is left out, or all that follows would come later.
    lane.children.push(writer.clip(clip, Math.max(0, roundToMillisecond(-gap))))
    // Stays the clip's end on the timeline even when some of its beginning was left out, since
    // that part is cut from its front.
    lane.end = clipEnd(clip)
  }
  const name = track.name || track.kind
  // The lanes of one track share its id in their metadata, which shows that they belong together.
  // That line has to follow `plain()`, whose empty metadata would replace it otherwise.
  return lanes.map(({ children }, index) => ({
    OTIO_SCHEMA: 'Track.1',
    name: lanes.length > 1 ? `${name} ${index + 1}` : name,
    kind: track.kind === 'video' ? 'Video' : 'Audio',
    children,
    source_range: null,
    ...plain(),
    metadata: { tembrel_track_id: track.id },
  }))
}

function clipWriter(rate: number, media: ReadonlyMap<string, TimelineMedia>, baseAddress: string) {
  const time = (seconds: number) => ({ OTIO_SCHEMA: 'RationalTime.1', value: seconds * rate, rate })
  const range = (start: number, duration: number) => ({
    OTIO_SCHEMA: 'TimeRange.1',
    start_time: time(start),
    duration: time(duration),
  })
  // Used by `check` for its error alone and by `clip` for the media entry. An entry without an
  // address counts as missing.
  const sourceOf = ({ mediaId }: TimelineClip): TimelineMedia => {
    const source = media.get(mediaId ?? '')
    if (!source?.url || source.sourceStatus === 'missing_source') {
      throw new Error(text('Relink missing source media before downloading the timeline.'))
    }
    return source
  }
  return {
    time,
    check(clip: TimelineClip): void {
      sourceOf(clip)
      if (!playsPlainRange(clip)) {
        throw new Error(text('Timeline interchange currently requires 1× clips with valid source ranges.'))
      }
    },
    gap: (length: number) => ({
      OTIO_SCHEMA: 'Gap.1',
      name: '',
      source_range: range(0, length),
      ...plain(),
    }),
    // What is left out shifts the source start and shortens the length alike: in 2, 3 s long and
    // 0.001 left out gives 2.001 for 2.999 s, so the end stays. The available range is null when
    // the length of the source is unknown or 0.
    clip(clip: TimelineClip, leftOut: number) {
      const source = sourceOf(clip)
      return {
        OTIO_SCHEMA: 'Clip.2',
        name: source.sourceName || source.id,
        enabled: true,
        source_range: range(clip.in + leftOut, clip.duration - leftOut),
        effects: [],
        markers: [],
        media_references: {
          DEFAULT_MEDIA: {
            OTIO_SCHEMA: 'ExternalReference.1',
            target_url: lastingAddress(source.url, baseAddress),
            available_range: source.duration && source.duration > 0 ? range(0, source.duration) : null,
            metadata: { tembrel_asset_id: source.assetId ?? '' },
          },
        },
        active_media_reference_key: 'DEFAULT_MEDIA',
        metadata: { tembrel: { clip, media_id: source.id } },
      }
    },
  }
}

/**
 * True when the clip plays its source at normal speed, so that its length on the timeline is the
 * length used of the source. They may differ by a millisecond: in 1 and out 3 pass with a duration
 * of 2.0005 but not 2.01. The tiny addition keeps a difference of just one millisecond from
 * failing by binary rounding. A missing speed counts as 1.
 */
function playsPlainRange({ start, in: from, out, duration, speed = 1 }: TimelineClip): boolean {
  return (
    [start, from, out, duration].every(Number.isFinite) &&
    start >= 0 &&
    from >= 0 &&
    out > from &&
    Math.abs(out - from - duration) <= 0.001 + Number.EPSILON * 16 &&
    speed === 1
  )
}

/** What lies only in the window's memory means nothing to another program. */
function lastingAddress(address: string, base: string): string {
  // A relative address is completed with the base; one with a scheme of its own, such as `blob:`
  // or `data:`, keeps it and is refused below.
  const url = new URL(address, base)
  if (!['http:', 'https:', 'file:'].includes(url.protocol)) {
    throw new Error(text('Save temporary source media before downloading the timeline.'))
  }
  return url.href
}
