/*
 * Runs the Cut document's pure functions on small literal timelines: normalising, fading,
 * updating, splitting, posing titles, merging media and preparing a save. Stored input is
 * deliberately sparse or odd, with NaN, negative starts and repeated ids, because the functions
 * have to complete it themselves. Edits come back as new values or patches, so the tests feed one
 * result into the next, and an undefined patch means that nothing was changed.
 */
import { describe, expect, it } from 'vitest'
import { normalizeFades } from './clip-fades'
import { neutralColorGrading } from './color-grading'
import { defaultCutFormat } from './cut-formats'
import { mergeCutMedia } from './cut-media'
import type { StoredClip, StoredTimeline, TimelineMedia } from './cut-types'
import { snapUpToFrame } from './frame-times'
import { normalizeClip, normalizeTimeline } from './normalize-timeline'
import { cutDataForSave } from './save-cut'
import { splitClipsAt } from './split-clips'
import { createTextClip } from './text-clips'
import { applyTitlePoseEdit, motionPoseAt } from './title-pose'
import { updateClip } from './update-clips'

it('fills in what a stored timeline lacks and puts its tracks in order', () => {
  const timeline = normalizeTimeline({
    tracks: [
      { id: 'a', kind: 'audio' },
      { id: 'v', kind: 'video' },
    ],
  })
  expect(timeline).toMatchObject({ schemaVersion: 2, fps: 30, width: 1920, height: 1080, markers: [] })
  // The video track moves ahead of the audio track although it was stored second, and the higher
  // zIndex goes with it.
  expect(timeline.tracks.map(({ name, zIndex }) => [name, zIndex])).toEqual([
    ['Video 2', 1],
    ['Audio 1', 0],
  ])
  // Identity matters here, not just equality: a complete timeline comes back as the same object,
  // so callers can normalise freely and still compare references to see whether anything changed.
  expect(normalizeTimeline(timeline)).toBe(timeline)
})

it.each<[Partial<StoredClip>, Partial<StoredClip>]>([
  [
    { in: 2, out: 5 },
    { duration: 3, start: 0 },
  ],
  [{ duration: 4 }, { in: 0, out: 4 }],
  [{ start: -1, duration: 1 }, { start: 0 }],
])('completes the clip %j', (stored, expected) => {
  // Whichever of the range and the duration is stored yields the other: in 2 and out 5 give 3 s,
  // while a duration of 4 alone gives the range 0 to 4. A negative start is raised to 0.
  expect(normalizeClip({ id: 'c', ...stored }, { kind: 'video' })).toMatchObject(expected)
})

it.each([
  [2, 1.5, 1.5, 1, 1],
  [2, 3, 0, 2, 0],
  [2, NaN, 1, 0, 1],
])('fits fades into %d s: %d and %d', (duration, fadeIn, fadeOut, fittedIn, fittedOut) => {
  // Fades may not overlap: 1.5 and 1.5 ask for 3 s of a 2 s clip and become 1 and 1. A single fade
  // of 3 is cut to the clip's 2 s, and NaN counts as no fade.
  expect(normalizeFades(duration, { fadeIn, fadeOut })).toEqual({ fadeIn: fittedIn, fadeOut: fittedOut })
})

it('carries fields that it does not know through every edit', () => {
  const unknown = { from: 'a later version' }
  const stored = {
    unknown,
    tracks: [
      {
        id: 'v',
        kind: 'text',
        unknown,
        clips: [
          {
            id: 'c',
            out: 4,
            unknown,
            transform: { unknown },
            audio: { unknown, fadeOut: { duration: 1, unknown } },
            video: { unknown, fadeIn: 1 },
            text: { unknown, style: { unknown }, animation: { unknown } },
          },
        ],
      },
    ],
  }
  // The patch names only some nested fields, so audio and video have to be merged. Replacing
  // either object whole would lose the `unknown` beside the fades.
  const updated = updateClip(normalizeTimeline(stored as StoredTimeline), 'c', {
    volume: 0.5,
    audio: { fadeOut: { duration: 2 } },
    video: { fadeOut: 1 },
  })
  const { timeline } = splitClipsAt(updated.timeline, 2)
  const [track] = timeline.tracks
  for (const part of [timeline, track]) expect(part).toMatchObject({ unknown })
  // The clip runs from 0 to 4 s, so a cut at 2 s leaves two parts. Without this check the loop
  // below would also pass on an empty list.
  expect(track?.clips).toHaveLength(2)
  for (const clip of track?.clips ?? []) {
    expect(clip).toMatchObject({
      unknown,
      transform: { unknown },
      audio: { unknown },
      video: { unknown },
      text: { unknown, style: { unknown }, animation: { unknown } },
    })
  }
})

it('finds the first frame at or after a time', () => {
  // At 30 fps the first two frames after 0 lie at 0.033 and 0.067 once rounded to milliseconds. So
  // 0.033 is already on a frame, while 0.034 goes up to the next; negative times and NaN give 0.
  expect([0.033, 0.034, -1, NaN].map((time) => snapUpToFrame(time, 30))).toEqual([0.033, 0.067, 0, 0])
})

/** From x 10 at 0 s to x 30 at 2 s, stored out of order. */
const posed = (easing: string) => ({
  keyframes: [30, 10].map((x, index) => ({
    id: `${x}`,
    property: 'motion.pose',
    time: index === 0 ? 2 : 0,
    value: { x, y: 50, opacity: 1 },
    easing,
  })),
})

describe('the pose of a title', () => {
  const title = createTextClip(0, 4, 'Title')

  it.each([
    ['linear', 1, 20],
    ['easeInOut', 0.5, 13.125],
    ['linear', 9, 30],
  ])('moves %s: at %d s x is %d', (easing, time, x) => {
    // Eased, 0.5 s is a quarter of the way: 3 × 0.25² − 2 × 0.25³ = 0.15625, and 10 + 20 × 0.15625
    // = 13.125. At 9 s, long after the last key, its x of 30 still holds.
    expect(motionPoseAt(posed(easing), time).x).toBe(x)
  })

  it('keeps one key for each frame, and stays where the last key held it', () => {
    const set = (clip: typeof title, time: number, edit: Parameters<typeof applyTitlePoseEdit>[3]) => {
      const patch = applyTitlePoseEdit(clip, time, 30, edit)
      // An undefined patch spreads to nothing. The transform is merged separately, so that a patch
      // with only a few of its fields keeps the others.
      return { ...clip, ...patch, transform: { ...clip.transform, ...patch?.transform } }
    }
    const once = set(title, 1, { x: 20 })
    // At 30 fps, 1.01 s falls on the same frame as 1 s, so this edit changes the existing key,
    // keeps its id and adds y to the x set before.
    const twice = set(once, 1.01, { y: 70 })
    expect(twice.keyframes).toMatchObject([
      { id: once.keyframes[0]?.id, time: 1, value: { x: 20, y: 70, opacity: 1 }, easing: 'linear' },
    ])
    expect(set(twice, 1, 'ease').keyframes[0]?.easing).toBe('easeInOut')
    // Removing the last key writes its pose into the transform; otherwise the title would jump
    // back to where it was before it had keys.
    expect(set(twice, 1, 'remove')).toMatchObject({ keyframes: [], transform: { x: 20, y: 70 } })
    expect(applyTitlePoseEdit(twice, 2, 30, 'remove')).toBeUndefined()
  })

  it('holds 24 keys at most', () => {
    const keyframes = Array.from({ length: 24 }, (_, index) => ({
      property: 'motion.pose',
      time: index / 10,
      value: { x: 1, y: 1, opacity: 1 },
    }))
    // The keys lie at 0 to 2.3 s. An edit at 9 s would need a 25th and is refused, whereas 0.5 s
    // already has a key that can be changed.
    expect(applyTitlePoseEdit({ keyframes }, 9, 30, { x: 5 })).toBeUndefined()
    expect(applyTitlePoseEdit({ keyframes }, 0.5, 30, { x: 5 })?.keyframes).toHaveLength(24)
  })
})

const entry = (id: string, url: string, more: Partial<TimelineMedia> = {}): TimelineMedia => ({
  id,
  url,
  type: 'video',
  ...more,
})

it('joins the saved media with what the movie knows of the same files', () => {
  const gone = entry('b', '/videos/x.mp4', { sourceStatus: 'missing_source' })
  const merged = mergeCutMedia(
    [entry('a', '/api/videos/x.mp4'), entry('c', '/videos/old.mp4')],
    [gone, entry('c', '/videos/new.mp4', { duration: 9 })],
  )
  // Entry a takes over the missing status from b, whose address is the same file. Entry c keeps
  // its own address and gains no duration, since the two lists disagree about its file.
  expect(merged).toEqual([
    { ...gone, id: 'a', url: '/api/videos/x.mp4', sourceName: undefined },
    entry('c', '/videos/old.mp4'),
    gone,
  ])
})

describe('saving', () => {
  const timeline = {
    tracks: [
      {
        id: 'v',
        kind: 'video',
        clips: [
          { id: 'c', mediaId: 'used', start: NaN, mediaUrl: '/videos/a.mp4' },
          { id: 'd', mediaId: 'gone', extractedFromMediaId: 'sound' },
        ],
      },
    ],
  }
  const save = (media: TimelineMedia[]) =>
    cutDataForSave({ timeline, media, format: defaultCutFormat, colorGrading: neutralColorGrading })

  it('keeps the media that the timeline needs, under their stored addresses', () => {
    const saved = save([
      entry('used', '/api/video-proxy?url=https%3A%2F%2Ffiles.example%2Fa.mp4', { assetId: 'asset' }),
      entry('used', '/videos/again.mp4'),
      entry('unused', '/videos/b.mp4'),
      entry('gone', '', { sourceStatus: 'missing_source' }),
      entry('sound', '/videos/c.mp4', { sourceStatus: 'missing_source' }),
    ])
    // The proxy address is unwrapped to the one it carries, and the first of two entries with the
    // same id wins. "gone" is dropped although a clip uses it, as it has no address left; "sound"
    // stays because a clip took its sound from it.
    expect(saved.media).toEqual([
      entry('used', 'https://files.example/a.mp4'),
      entry('sound', '/videos/c.mp4'),
    ])
    expect(saved.timeline.tracks?.[0]?.clips?.[0]).toMatchObject({ start: 0, mediaUrl: '/api/videos/a.mp4' })
  })

  it('saves few thumbnails and short waveforms, the first media first', () => {
    const numbered = Array.from({ length: 20 }, (_, index) => String(index))
    const [first, second] = save([
      entry('used', '', {
        metadata: { keyframes: numbered, waveform: Array.from({ length: 513 }, () => 1) },
      }),
      entry('sound', '', { metadata: { keyframes: Array.from({ length: 8 }, () => 'x'.repeat(115_000)) } }),
    ]).media
    // Eight thumbnails are picked evenly from 20, first and last included: the third is 2 × 19 / 7
    // = 5.43, so number 5. The waveform of 513 values is left out whole, not shortened.
    expect(first?.metadata).toEqual({ keyframes: ['0', '3', '5', '8', '11', '14', '16', '19'] })
    // Eight thumbnails are few enough, but together they hold 920,000 characters, so it is their
    // size that costs this entry its metadata.
    expect(second).not.toHaveProperty('metadata')
  })
})
