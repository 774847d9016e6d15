/*
 * Checks what may leave a Cut: which problems are found before an export, and what the timeline
 * for other programs holds. Small helpers build stored clips and tracks over one ten-second video
 * file, and the cases override just the fields they are about. Timelines for other programs go
 * through normalizeTimeline first, while the table of export checks passes its tracks as they are
 * stored.
 */
import { expect, test } from 'vitest'
import type { StoredClip, StoredTimeline, StoredTrack, TimelineMedia } from './cut-types'
import { validateCutForExport } from './export-checks'
import { autoArrangeTrack } from './move-clips'
import { normalizeTimeline } from './normalize-timeline'
import { exportTimelineToOtio } from './otio-timeline'

/**
 * Plays its source from 0 at normal speed. The fields come last, so they can override even the
 * range, as `out: 5.002` does below against a duration of 5.
 */
const clip = (id: string, start: number, end: number, fields: Partial<StoredClip> = {}): StoredClip => {
  const duration = end - start
  return { id, mediaId: 'film', start, in: 0, out: duration, duration, ...fields }
}
const track = (kind: string, clips: StoredClip[], fields: Partial<StoredTrack> = {}): StoredTrack => ({
  id: `${kind}-track`,
  kind,
  name: '',
  clips,
  ...fields,
})
const film: TimelineMedia = { id: 'film', type: 'video', url: '/videos/a.mp4', duration: 10 }
const picture = track('video', [clip('a', 0, 5)])
const reviewed = (decision: string, from: number, to: number): TimelineMedia => ({
  ...film,
  metadata: { takeReview: { decision, source_range: { in: from, out: to } } },
})

// Edges of pictures may cross by 2 ms: 4.998 against an end at 5 passes, while 4.99 is 10 ms early
// and is reported at the later clip's start. The end of the file has a wider room: 10.04 s of a 10
// s file pass, 10.06 s don't.
test.each<[string, StoredTrack[], string[], TimelineMedia?]>([
  ['nothing', [], ['no_video']],
  [
    'a hidden picture and a sound',
    [{ ...picture, hidden: true }, track('audio', [clip('b', 0, 5)])],
    ['no_video'],
  ],
  ['pictures that touch', [track('video', [clip('a', 0, 5), clip('b', 4.998, 8)])], []],
  ['pictures that overlap', [picture, track('video', [clip('b', 4.99, 8)])], ['video_overlap at 4.99']],
  [
    'sounds that nobody hears',
    [
      picture,
      track('audio', [clip('b', 0, 5, { mediaId: 'gone' })], { muted: true }),
      track('audio', [clip('c', 0, 5, { mediaId: 'gone', muted: true })]),
    ],
    [],
  ],
  [
    'a sound without its file',
    [picture, track('audio', [clip('b', 0, 5, { mediaId: 'gone' })])],
    ['missing_source'],
  ],
  ['an end within the tolerance', [track('video', [clip('a', 0, 10.04)])], []],
  ['an end beyond the file', [track('video', [clip('a', 0, 10.06)])], ['source_range']],
  ['frames beside a review', [picture], ['take_review'], reviewed('needs_changes', 1, 9)],
  ['a slow title', [picture, track('text', [clip('t', 1, 2, { speed: 0.5 })])], ['speed at 1']],
  [
    'a clear picture and title',
    [
      track('video', [clip('a', 0, 5, { transform: { opacity: 0.99 } })]),
      track('text', [clip('t', 1, 2, { transform: { opacity: 0.5 } })]),
    ],
    ['visual_effect at 0'],
  ],
])('before an export, %s is judged', (_, tracks, expected, media = film) => {
  // A row without a fourth entry is judged against the plain ten-second file. A code without a
  // time in the expected list also asserts that the check gives none.
  const checks = validateCutForExport({ tracks }, [media])
  expect(checks.map(({ code, time }) => (time === undefined ? code : `${code} at ${time}`))).toEqual(expected)
})

test('packed clips leave no frame free and still count as following one another', () => {
  // Two frames of 30 a second end at 66.67 ms, which is stored as 67.
  const clips = ['a', 'b', 'c'].map((id) => clip(id, 1, 1.034))
  // All three clips start out at 1 s and last 34 ms. The first then ends at 0.034, 1 ms after
  // frame 1 at 0.033, so the second begins on that frame and not on the next one. It ends at
  // 0.067, which is frame 2.
  const { timeline } = autoArrangeTrack(normalizeTimeline({ tracks: [track('video', clips)] }), 'video-track')
  expect(timeline.tracks[0]?.clips.map(({ start }) => start)).toEqual([0, 0.033, 0.067])
  // The first two clips now cross by 1 ms, which must neither be reported as an overlap nor push a
  // clip onto a second track.
  expect(validateCutForExport(timeline, [film])).toEqual([])
  expect(exportTimelineToOtio('Cut', timeline, [film]).tracks.children).toHaveLength(1)
})

/**
 * The address completes the relative path of the file. The aspect ratio written is that of the
 * size, not the 21:9 given here: 2560 by 1080 reduces to 64:27.
 */
const written = (timeline: StoredTimeline, media = film) =>
  exportTimelineToOtio('Cut', normalizeTimeline(timeline), [media], 'https://studio.test', {
    id: 'wide',
    name: '',
    aspectRatio: 21 / 9,
    width: 2560,
    height: 1080,
    description: '',
  })

test('a timeline for other programs keeps every clip at its time, on as many tracks as it takes', () => {
  // At 30 frames a second, the 1.5 s between `a` and `b` are a gap of 45, and `b` starts at frame
  // 30 of its source. `c` begins while `b` still plays, so it needs a second track, after a gap of
  // 5 s or 150 frames.
  const clips = [clip('a', 0, 2.5), clip('b', 4, 6, { in: 1, out: 3 }), clip('c', 5, 7)]
  const otio = written({ fps: 30, tracks: [track('video', clips, { name: 'Video' })] })
  expect(otio.metadata.tembrel).toMatchObject({ width: 2560, aspect_ratio: '64:27' })
  const tracks = otio.tracks.children as {
    name: string
    children: { OTIO_SCHEMA: string; source_range: object }[]
  }[]
  const times = tracks.map(({ name, children }) => [
    name,
    ...children.map(({ OTIO_SCHEMA: schema, source_range: range }) => {
      const { start_time: start, duration } = range as Record<string, { value: number }>
      return `${schema} ${start?.value}+${duration?.value}`
    }),
  ])
  expect(times).toEqual([
    ['Video 1', 'Clip.2 0+75', 'Gap.1 0+45', 'Clip.2 30+60'],
    ['Video 2', 'Gap.1 0+150', 'Clip.2 0+60'],
  ])
  expect(JSON.stringify(otio)).toContain('"target_url":"https://studio.test/videos/a.mp4"')
})

// A source range only 2 ms longer than the clip already counts as a changed speed. A blob address
// means nothing outside the browser session that made it, so no other program could open it.
test.each<[Partial<StoredClip>, Partial<TimelineMedia>, RegExp]>([
  [{ speed: 2 }, {}, /1× clips/],
  [{ out: 5.002 }, {}, /1× clips/],
  [{}, { sourceStatus: 'missing_source' }, /Relink missing source media before downloading the timeline\./],
  [{}, { url: 'blob:https://studio.test/1' }, /Save temporary source media/],
])(
  'a timeline for other programs is refused for a clip with %j and a file with %j',
  (fields, media, message) => {
    const tracks = [track('video', [clip('a', 0, 5, fields)])]
    expect(() => written({ tracks }, { ...film, ...media })).toThrow(message)
  },
)
