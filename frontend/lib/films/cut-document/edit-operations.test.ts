/*
 * Checks the editing operations of a cut by building small timelines, running one operation on
 * them and comparing the outcome. Clips are mostly compared as short text such as "a 0-2", because
 * one line then shows order, position and length on a track together. The helpers at the top build
 * frozen timelines that several tests share, so an operation has to return new objects and cannot
 * spoil the next test. Two promises recur throughout: times land on a grid of thirty frames a
 * second, and an operation that changes nothing hands back the very timeline it was given.
 */
import { describe, expect, it } from 'vitest'
import { applyEffectToClipSet, dropClipEffect, orderClipEffects, patchClipEffect } from './clip-effects'
import type { ClipEffect, StoredClip, StoredTrack, Timeline } from './cut-types'
import type { CutEditResult } from './edit-result'
import { clipHasExtractedAudio } from './extracted-sound'
import { roundToMillisecond } from './frame-times'
import { insertSource } from './insert-source'
import { autoArrangeTrack, moveClipOnTrack, moveClipSet, moveClipToTrack } from './move-clips'
import { normalizeTimeline } from './normalize-timeline'
import { pasteClipSet } from './paste-clips'
import { addClipToTrack, findFreeTrack, placeSourceRange } from './place-clips'
import { deleteClipSet, rippleDeleteClipSet } from './remove-clips'
import { snapClipStart } from './snap-points'
import { splitClipsAt } from './split-clips'
import { type NudgeMode, nudgeEdit, trimClipRange } from './trim-clips'
import { updateClip } from './update-clips'
import { toggleAudioSolo, updateTrack } from './update-tracks'

/** A clip from one time to another that shows its source from 0, unless told otherwise. */
const clip = (id: string, start: number, end: number, more: Partial<StoredClip> = {}): StoredClip => ({
  id,
  mediaId: `media-${id}`,
  start,
  in: more.in ?? 0,
  out: (more.in ?? 0) + end - start,
  ...more,
})

/**
 * The kind is the id without its first digit, so "video1" becomes "video". An id with two digits
 * would keep the second one in its kind.
 */
const track = (id: string, clips: StoredClip[], more: Partial<StoredTrack> = {}): StoredTrack => ({
  id,
  kind: id.replace(/\d/, ''),
  clips,
  ...more,
})

function frozen<Value>(value: Value): Value {
  // The object is frozen before its values are visited, and the descent ends at primitives and
  // null. Nothing remembers what was visited, so the value must not contain itself.
  if (typeof value === 'object' && value !== null) Object.values(Object.freeze(value)).forEach(frozen)
  return value
}

/** Every timeline is frozen: an operation that changes what it was given throws. */
const cut = (tracks: StoredTrack[], more: object = {}) => frozen(normalizeTimeline({ tracks, ...more }))

/** For example "video1: a 0-2, b 2-4.5". */
const written = ({ timeline }: CutEditResult) =>
  timeline.tracks
    .map(({ id, clips }) => {
      // Rounding to three places hides floating-point residue from adding start and duration, and
      // the leading plus drops trailing zeros: 4.500 is written as 4.5.
      const ranges = clips.map(
        ({ id, start, duration }) => `${id} ${start}-${+(start + duration).toFixed(3)}`,
      )
      return `${id}: ${ranges.join(', ')}`
    })
    .join(' | ')

/**
 * Gives out new1, new2 and so on, in the order in which an operation asks. Every call starts a
 * fresh count, so expected ids don't depend on other tests.
 */
const newIds = () => {
  let count = 0
  return () => `new${(count += 1)}`
}

/**
 * The times say where the range lands in the cut. Its source still runs from 0, so range(5, 7)
 * plays seconds 0 to 2 of its file.
 */
const range = (start: number, end: number) => clip('range', start, end)

describe('placing a source range', () => {
  it('makes room on every track and keeps sound, markers and transitions with what they belong to', () => {
    // Both sounds name the clip "long", which the insert at 5 cuts in two. Afterwards the later
    // sound has to name the second part.
    const sound = { extractedFromClipId: 'long' }
    const timeline = cut(
      [
        track('video1', [clip('a', 0, 5), clip('b', 5, 9)], {
          transitions: [{ at: 9, duration: 1, fromClipId: 'b' }],
        }),
        track('video2', [clip('long', 4, 8)], {
          transitions: [
            { at: 4, duration: 0.2, toClipId: 'long' },
            { at: 8, duration: 0.5, fromClipId: 'long' },
          ],
        }),
        track('audio1', [clip('early', 1, 4.5, sound), clip('late', 6, 7, sound)]),
      ],
      { markers: [{ time: 4 }, { time: 6, label: 'kept' }] },
    )
    // Two seconds go in at 5. On video1 that is a clean edge, on video2 it falls inside "long"
    // (4-8), and on audio1 it falls between the sounds. The 10 is the length of the source file.
    const result = placeSourceRange(timeline, 'video1', range(5, 7), 'insert', 10, newIds())
    expect(written(result)).toBe(
      'video1: a 0-5, range 5-7, b 7-11 | video2: long 4-5, new1 7-10 | audio1: early 1-4.5, late 8-9',
    )
    // "a" and "early" end by 5 and stay out of the list. "long" is in it although its start is the
    // same, because it was shortened.
    expect(result.changedClipIds).toEqual(['range', 'b', 'long', 'new1', 'late'])
    expect(result.timeline.markers).toEqual([{ time: 4 }, { time: 8, label: 'kept' }])
    const [, video2, audio] = result.timeline.tracks
    // The transition at 8 belonged to the end of "long". That end now belongs to new1, so both the
    // time (8 + 2 = 10) and the clip id have to follow.
    expect(video2?.transitions).toEqual([
      { at: 4, duration: 0.2, toClipId: 'long' },
      { at: 10, duration: 0.5, fromClipId: 'new1' },
    ])
    expect(audio?.clips.map((sound) => sound.extractedFromClipId)).toEqual(['long', 'new1'])
  })

  it('leaves clips whole and on their frames, however often it moves them', () => {
    let timeline = cut([track('video1', [clip('last', 0, 1)])])
    // Five inserts at 0 push the earlier clips along, so the last one inserted ends up first. Then
    // "f" goes in at 5/3, between "e" and "last".
    for (const [id, at] of Object.entries({ e: 0, d: 0, c: 0, b: 0, a: 0, f: 5 / 3 })) {
      const third = clip(id, at, at + 1 / 3)
      timeline = frozen(placeSourceRange(timeline, 'video1', third, 'insert', 10).timeline)
    }
    // Adding up a rounded third would give 0.333, 0.666, 0.999. The expected starts are 0.333,
    // 0.667 and 1, so the error must not pile up from one insert to the next.
    const starts = timeline.tracks[0]?.clips.map(({ id, start }) => `${id} ${start}`)
    expect(starts).toEqual(['a 0', 'b 0.333', 'c 0.667', 'd 1', 'e 1.333', 'f 1.667', 'last 2'])
  })

  it('puts all back on their frames that roundings have carried away together', () => {
    // 5.033 is 151 frames (5.0333…) rounded to a millisecond. Laid end to end, the shots lose a
    // third of a millisecond apiece: shot 30 starts at 150.99 instead of 151.
    const length = 5.033
    const shots = Array.from({ length: 31 }, (_, place) => {
      const start = roundToMillisecond(place * length)
      // The source end is set outright, since (start + length) - start can differ from the length
      // by floating-point residue.
      return { ...clip(String(place), start, start + length), out: length }
    })
    const sound = { ...clip('sound', 150.99, 152.99), out: 2 }
    // It lies over one of them, and was placed on a frame.
    const insert = clip('insert', 66, 67)
    const drifted = cut([track('video1', shots), track('video2', [insert]), track('audio1', [sound])])
    // Only a track's name changes here, yet the clips of all three tracks are expected back on
    // their frames, since an edit's result is straightened as a whole.
    const { timeline } = updateTrack(drifted, 'audio1', { name: 'Voices' })
    const starts = timeline.tracks.map(({ clips }) => clips.at(-1)?.start)
    // The last shot and the sound that starts with it both move from 150.99 to 151, so they stay
    // together. The clip at 66 was on a frame already and must not be dragged along.
    expect(starts).toEqual([151, 66, 151])
    // Shot 13 starts at 13 × 5.033 = 65.429 and belongs on frame 1963, which is 65.433.
    expect(timeline.tracks[0]?.clips[13]?.start).toBe(65.433)
  })

  it('drops what roundings have cut off a clip', () => {
    // Two milliseconds long, far less than a frame. It disappears, and "a" reaches to 2 again so
    // that no hole remains before "b".
    const splinter = clip('splinter', 1.998, 2)
    const crumbled = cut([track('video1', [clip('a', 0, 1.998), splinter, clip('b', 2, 4)])])
    expect(written(updateTrack(crumbled, 'video1', { name: 'Film' }))).toBe('video1: a 0-2, b 2-4')
  })

  // The range is 2-4 in all four cases. A clip that sticks out on both sides keeps its id on the
  // left part and gets a new one on the right; a clip that merely touches the range at 4 is left
  // alone.
  it.each([
    ['covers the middle', [clip('a', 1, 6)], 'a 1-2, range 2-4, new1 4-6'],
    ['covers the beginning', [clip('a', 3, 6)], 'range 2-4, a 4-6'],
    ['covers the end', [clip('a', 0, 3)], 'a 0-2, range 2-4'],
    ['covers it whole', [clip('a', 2, 4), clip('b', 4, 5)], 'range 2-4, b 4-5'],
  ])('overwrites what lies below when the range %s', (_, clips, expected) => {
    const result = placeSourceRange(
      cut([track('video1', clips)]),
      'video1',
      range(2, 4),
      'overwrite',
      2,
      newIds(),
    )
    expect(written(result)).toBe(`video1: ${expected}`)
  })

  const locked = { locked: true }
  // The range is 5-7 throughout. A locked clip blocks an insert even on a hidden track, as that
  // track would have to shift too. The transition at 5.4 lasts 1 second and counts as touching the
  // playhead at 5, so it reaches back before its own time.
  it.each([
    ['insert', [track('video1', [], locked)], 'Choose an unlocked, visible video track.'],
    ['insert', [track('video1', [clip('range', 0, 1)])], 'This clip already exists in the cut.'],
    [
      'insert',
      [track('video1', []), track('text1', [clip('a', 6, 7, locked)], { hidden: true })],
      'Unlock clips and tracks after the playhead before inserting.',
    ],
    [
      'insert',
      [track('video1', [clip('a', 4, 8, { speed: 2 })])],
      'A clip crossing the playhead cannot be split safely.',
    ],
    [
      'insert',
      [track('video1', [], { transitions: [{ at: 5.4, duration: 1 }] })],
      'Move the playhead away from a transition before inserting.',
    ],
    [
      'overwrite',
      [track('video1', []), track('video2', [clip('a', 6, 8)])],
      'Another visible video track covers this range.',
    ],
    [
      'overwrite',
      [track('video1', [clip('a', 5, 6, locked)])],
      'Unlock or simplify the clips in this range before overwriting.',
    ],
    [
      'overwrite',
      [track('video1', [clip('a', 5, 6)], { transitions: [{ at: 6, duration: 1, fromClipId: 'a' }] })],
      'Remove transitions touching this range before overwriting.',
    ],
  ] as const)('refuses to %s and says why (%#)', (mode, tracks, message) => {
    const timeline = cut([...tracks])
    const result = placeSourceRange(timeline, 'video1', range(5, 7), mode, 2)
    expect(result).toEqual({ timeline, changedClipIds: [], changed: false, message })
    // Equality alone would accept a copy. Callers can compare by identity to see that nothing
    // happened.
    expect(result.timeline).toBe(timeline)
  })

  // The range uses its source from 0 to 2, so a file of exactly 2 seconds is enough and one of
  // 1.99 is not.
  it('accepts a range up to the end of the source, and no further', () => {
    const timeline = cut([track('video1', [])])
    expect(placeSourceRange(timeline, 'video1', range(0, 2), 'insert', 2).changed).toBe(true)
    expect(placeSourceRange(timeline, 'video1', range(0, 2), 'insert', 1.99).message).toBe(
      'The selected range extends beyond the source video.',
    )
  })
})

/**
 * Shared by the tests of moving, pasting, finding room and snapping. It has a gap at 4-5 on
 * video1, sources that start at 1 for "a" and "b", and a locked clip alone on audio2.
 */
const three = cut([
  track('video1', [clip('a', 0, 2, { in: 1 }), clip('b', 2, 4, { in: 1 }), clip('c', 5, 6)]),
  track('audio1', [clip('s', 5, 6)]),
  track('audio2', [clip('fixed', 1, 2, { locked: true })]),
])

const made = (type: 'video' | 'audio' = 'video') => ({ id: 'm', type, url: '/m', duration: 5 })
/**
 * Clips are told apart by the last letter of their media id, since the inserted clip gets an id
 * that the test does not choose.
 */
const startsOf = ({ timeline }: CutEditResult) =>
  timeline.tracks.map(({ clips }) => clips.map(({ mediaId, start }) => `${mediaId?.slice(-1)} ${start}`))

describe('inserting what was made for a moment', () => {
  // "a" ends one millisecond after "b" starts, as rounding can leave it. That must count as a
  // meeting edge and not as an overlap.
  const timeline = cut([
    track('video1', [clip('a', 0, 2.034), clip('b', 2.033, 4), clip('c', 6, 7)]),
    track('audio1', [clip('s', 3, 4)]),
  ])

  // The new clip is 5 seconds long. A time inside a clip, such as 3 inside "b", moves the insert
  // to that clip's end at 4. Later clips shift by the full 5 seconds, so "c" goes from 6 to 11 and
  // the gap before it survives.
  it.each([
    ['right behind a clip', 2.034, ['a 0', 'm 2.033', 'b 7.033', 'c 11']],
    ['behind what plays there by now', 3, ['a 0', 'b 2.033', 'm 4', 'c 11']],
    ['at the end', 7, ['a 0', 'b 2.033', 'c 6', 'm 7']],
  ])('puts it %s, and only its track makes room', (_, time, video) => {
    expect(startsOf(insertSource(timeline, 'video1', made(), time))).toEqual([video, ['s 3']])
  })

  it('leaves a track of another kind alone', () => {
    expect(insertSource(timeline, 'video1', made('audio'), 0).changed).toBe(false)
  })
})

describe('moving and removing', () => {
  // Moving makes no room: "a" lands on 4-6 and overlaps "c" at 5-6. Closing a gap shifts by the
  // removed length only, so "b" and "c" move by 2 and keep the second between them, while packing
  // removes that gap as well. A trim whose end lies before its start still leaves one frame.
  it.each<[string, CutEditResult, string]>([
    [
      'adds on frames',
      addClipToTrack(three, 'audio1', { id: 'n', start: 1.01, duration: 1 }),
      'n 1-2, s 5-6',
    ],
    ['sorts a moved clip in', moveClipOnTrack(three, 'video1', 'a', 4.01), 'b 2-4, a 4-6, c 5-6'],
    ['moves several', moveClipSet(three, [{ trackId: 'audio1', clipId: 's', start: 1 }]), 's 1-2'],
    ['moves to a like track', moveClipToTrack(three, 'audio1', 'audio2', 's', 3), 'fixed 1-2, s 3-4'],
    ['leaves a gap', deleteClipSet(three, ['a', 'fixed']), 'b 2-4, c 5-6'],
    ['closes the gap on this track only', rippleDeleteClipSet(three, ['a']), 'b 0-2, c 3-4'],
    ['packs', autoArrangeTrack(three, 'video1'), 'a 0-2, b 2-4, c 4-5'],
    ['is a frame long at least', trimClipRange(three, 'video1', 'a', 1, 0.5), 'a 0-0.033, b 2-4, c 5-6'],
  ])('%s', (_, result, expected) => {
    expect(result.changed).toBe(true)
    // The colon ties the expected text to the first clip of a track, so an unexpected clip in
    // front of it fails the test.
    expect(written(result)).toContain(`: ${expected}`)
  })

  // These do nothing and also say nothing, unlike a refused placement, which explains itself in a
  // message. Packing runs on its own result here, so a second pass must find nothing to move.
  it.each<[string, CutEditResult]>([
    ['a set that stays where it is', moveClipSet(three, [{ trackId: 'audio1', clipId: 's', start: 5 }])],
    ['a move to another kind of track', moveClipToTrack(three, 'audio1', 'video1', 's', 8)],
    ['a locked clip', moveClipOnTrack(three, 'audio2', 'fixed', 3)],
    ['only locked clips', rippleDeleteClipSet(three, ['fixed'])],
    ['a packed track', autoArrangeTrack(autoArrangeTrack(three, 'video1').timeline, 'video1')],
    ['an empty clipboard', pasteClipSet(three, [], 'video1', 0)],
  ])('gives the timeline itself back for %s', (_, result) => {
    expect(result).toMatchObject({ changed: false, changedClipIds: [] })
    expect(result.message).toBeUndefined()
  })

  it('pastes each clip on a track of its kind, and on the chosen one when all are of one kind', () => {
    // Builds a clipboard entry: the clip along with the kind and id of the track it came from,
    // which pasting needs in order to choose a track.
    const copied = (id: string, trackId: string) => {
      const from = three.tracks.find((track) => track.id === trackId)
      const found = from?.clips.find((clip) => clip.id === id)
      if (!from || !found) throw new Error(`No clip ${id}`)
      return { ...found, kind: from.kind, sourceTrackId: trackId }
    }
    // The earliest copied clip lands at 10 and the others keep their distance: "b" started at 2
    // and "s" at 5, so they go to 10 and 13. The chosen video track cannot take the sound, which
    // goes to audio1.
    const mixed = pasteClipSet(three, [copied('b', 'video1'), copied('s', 'audio1')], 'video1', 10, newIds())
    expect(written(mixed)).toBe(
      'video1: a 0-2, b 2-4, c 5-6, new1 10-12 | audio1: s 5-6, new2 13-14 | audio2: fixed 1-2',
    )
    // With sound alone the chosen audio2 is used, although audio1 is free at 10 too. The locked
    // clip there does not keep new ones out.
    const sound = pasteClipSet(three, [copied('s', 'audio1')], 'audio2', 10, newIds())
    expect(written(sound)).toContain('audio2: fixed 1-2, new1 10-11')
    expect(sound.message).toBe('Pasted 1 clip')
  })

  it('finds the first open track with room', () => {
    const { tracks } = three
    // A range that ends at 5 may touch "s", which starts there. From 5.9 it would overlap "s" by a
    // tenth of a second, so the next audio track is taken.
    const found = [findFreeTrack(tracks, 'audio', 4, 5), findFreeTrack(tracks, 'audio', 5.9, 7)]
    expect(found.map((free) => free?.id)).toEqual(['audio1', 'audio2'])
    expect(findFreeTrack(tracks, 'video', 0, 9)).toBeUndefined()
    // The clip ends at 1.334 and the range starts at 1.333. An overlap of one millisecond comes
    // from rounding and must not make the track look full.
    const third = cut([track('audio1', [clip('sound', 0.667, 1.334)])])
    expect(findFreeTrack(third.tracks, 'audio', 1.333, 2)?.id).toBe('audio1')
  })

  // "b" is 2 seconds long. A proposed start of 4.97 is close to where "c" starts at 5, so "b" is
  // put at 3 and ends there. 4.21 is too far from the end at 4 and goes to frame 126, which is
  // 4.2.
  it.each([
    ['with its start to the end of a clip', 'c', 4.03, 4],
    ['with its end to the start of a clip', 'b', 4.97, 3],
    ['to the nearest frame when no clip is near', 'c', 4.21, 4.2],
  ])('snaps %s', (_, clipId, proposed, expected) => {
    expect(snapClipStart(three, 'video1', clipId, proposed)).toBe(expected)
  })
})

describe('splitting', () => {
  const fade = { duration: 1 }
  // Has fades at both ends, in sound and picture, and an origin, so a split shows what goes to
  // which part.
  const faded = clip('a', 0, 4, {
    audio: { fadeIn: fade, fadeOut: fade },
    video: { fadeIn: 1, fadeOut: 1 },
    origin: { by: 'service' },
  })
  const timeline = cut([track('video1', [faded]), track('text1', [clip('t', 0, 4)])])

  it('leaves each part the fade at its outer end', () => {
    // Only "a" is listed, so the text clip under the same playhead stays whole.
    const result = splitClipsAt(timeline, 2, ['a'], newIds())
    expect(written(result)).toBe('video1: a 0-2, new1 2-4 | text1: t 0-4')
    const [left, right] = result.timeline.tracks[0]?.clips ?? []
    expect(left).toMatchObject({ in: 0, out: 2, video: { fadeIn: 1, fadeOut: 0 }, origin: { by: 'service' } })
    // Sound fades come back with curve and bend filled in, and the missing one has no key at all.
    // Picture fades keep both keys and use 0 for none.
    expect(left?.audio).toEqual({ fadeIn: { duration: 1, curve: 'linear', bend: 0.5 } })
    expect(right).toMatchObject({ in: 2, out: 4, video: { fadeIn: 0, fadeOut: 1 } })
    expect(Object.keys(right?.audio ?? {})).toEqual(['fadeOut'])
    // The origin stays with the part that keeps the old id.
    expect(right).not.toHaveProperty('origin')
  })

  it('gives sound that was taken out of a clip to the part above it', () => {
    const sound = clip('sound', 0, 4, { extractedFromClipId: 'a' })
    // An empty list splits all clips at the playhead, just as leaving the list out does. The right
    // part of "a" becomes new1, and the right part of the sound has to point to it.
    const parts = splitClipsAt(cut([track('video1', [faded]), track('audio1', [sound])]), 2, [], newIds())
    const sources = parts.timeline.tracks[1]?.clips.map((part) => part.extractedFromClipId)
    expect(sources).toEqual(['a', 'new1'])
  })

  it('splits every clip without a list, and none at its edge', () => {
    expect(splitClipsAt(timeline, 2).message).toBe('Split 2 clips')
    // A cut one frame after the start counts as being at the edge, so no clip of a single frame is
    // made.
    expect(splitClipsAt(timeline, 1 / 30).timeline).toBe(timeline)
  })
})

describe('sound that was taken out of a video', () => {
  const video = clip('a', 0, 6)
  const sound = clip('sound', 0, 6, { extractedFromClipId: 'a', extractedFromMediaId: 'media-a' })
  const timeline = cut([track('video1', [video]), track('audio1', [sound])])
  // The video's copy comes first because its track does, so slice(0, 1) below copies the video
  // without its sound.
  const copies = timeline.tracks.flatMap(({ id, kind, clips }) =>
    clips.map((clip) => ({ ...clip, kind, sourceTrackId: id })),
  )
  const overwritten = placeSourceRange(timeline, 'video1', range(2, 4), 'overwrite', 10, newIds())

  // After a split, new1 no longer matches the sound's clip id, but it comes from the same media
  // and its start minus its source start is still 0, like the sound's. A lone copy at 1 has an
  // offset of 1, so overlapping the sound is not enough.
  it.each<[string, CutEditResult, string[]]>([
    ['after a split of the video alone', splitClipsAt(timeline, 2, ['a'], newIds()), ['a', 'new1']],
    ['after its middle was overwritten', overwritten, ['a', 'new1']],
    ['in a copy of both', pasteClipSet(timeline, copies, undefined, 7, newIds()), ['a', 'new1']],
    ['but not in a copy of the video', pasteClipSet(timeline, copies.slice(0, 1), undefined, 1), ['a']],
  ])('plays in its place %s', (_, result, expected) => {
    const clips = result.timeline.tracks[0]?.clips ?? []
    const replaced = clips.filter((clip) => clipHasExtractedAudio(result.timeline, clip))
    expect(replaced.map(({ id }) => id)).toEqual(expected)
  })
})

describe('nudging by a frame', () => {
  // Lengths of the source files. "a" has half a second left after its end at 3, "b" has nothing
  // left after 3, and "c" uses its file from end to end.
  const sources = new Map([
    ['media-a', 3.5],
    ['media-b', 3],
    ['media-c', 1],
  ])
  const timeline = cut([
    track('video1', [clip('a', 0, 2, { in: 1 }), clip('b', 2, 4, { in: 1 }), clip('c', 4, 5)]),
  ])
  // The rows are start, source start and source end of the three clips. A slip changes only which
  // part of the source shows. A roll moves the cut between a clip and the next one. A slide moves
  // a clip with its source unchanged while both neighbours make up for it.
  it.each<[NudgeMode, string, number, number[][]]>([
    [
      'slip',
      'a',
      1,
      [
        [0, 1.033, 3.033],
        [2, 1, 3],
        [4, 0, 1],
      ],
    ],
    [
      'roll',
      'a',
      1,
      [
        [0, 1, 3.033],
        [2.033, 1.033, 3],
        [4, 0, 1],
      ],
    ],
    [
      'slide',
      'b',
      1,
      [
        [0, 1, 3.033],
        [2.033, 1, 3],
        [4.033, 0.033, 1],
      ],
    ],
  ])('%ss', (mode, id, frames, expected) => {
    const result = nudgeEdit(timeline, id, mode, frames, sources)
    const clips = result.timeline.tracks[0]?.clips ?? []
    expect(clips.map(({ start, in: from, out }) => [start, from, out])).toEqual(expected)
    // A nudge that moves a source edge without adjusting the length would leave the picture too
    // short or too long for its place.
    for (const clip of clips) expect(clip.duration).toBeCloseTo(clip.out - clip.in, 6)
  })

  // "b" already ends at its file's last moment and "c" starts at its file's first. Rolling the end
  // of "b" back would make "c" begin at -0.033 in its source.
  it.each<[string, NudgeMode, string, number]>([
    ['past the end of the source', 'slip', 'b', 1],
    ['before the start of the source', 'slip', 'c', -1],
    ['into a part that the next source lacks', 'roll', 'b', -1],
    ['without a clip after it', 'slide', 'c', 1],
    ['by no frame', 'slip', 'a', 0],
  ])('does not move %s', (_, mode, id, frames) => {
    expect(nudgeEdit(timeline, id, mode, frames, sources).timeline).toBe(timeline)
  })
})

const effect = (id: string): ClipEffect => ({ id, kind: 'audio', name: id, params: {} })
const first = (result: CutEditResult) => result.timeline.tracks[0]?.clips[0]
/**
 * Leaves out the video track, which comes first.
 */
const solos = ({ timeline }: CutEditResult) => timeline.tracks.slice(1).map((track) => track.solo)

describe('updating', () => {
  const timeline: Timeline = cut([
    track('video1', [
      clip('a', 0, 3, { effects: ['x', 'y', 'z'].map(effect), crop_position: { x: 1, y: 2 } }),
    ]),
    track('audio1', [], { solo: true }),
    track('audio2', [], { locked: true }),
    track('audio3', []),
  ])

  // A source end at 0.01 is raised to 0.05, the shortest length a patch can set. The fade of 9
  // seconds is cut to the clip's 3.
  it.each([
    ['keeps a clip long enough to see', { out: 0.01 }, { out: 0.05, duration: 0.05 }],
    ['leaves the length when the speed changes', { speed: 2 }, { speed: 2, duration: 3 }],
    [
      'fits a sound fade',
      { audio: { fadeIn: { duration: 9 } } },
      { audio: { fadeIn: { duration: 3, curve: 'linear', bend: 0.5 } } },
    ],
    ['changes one field of the transform', { transform: { x: 20 } }, { transform: { x: 20, opacity: 1 } }],
    ['changes one field of the text', { text: { content: 'Hi' } }, { text: { content: 'Hi' } }],
  ])('%s', (_, patch, expected) => {
    expect(first(updateClip(timeline, 'a', patch))).toMatchObject(expected)
  })

  it('keeps the last picture standing, and a clip of one frame as it is, when something else changes', () => {
    // The source ends at 3 but the clip lasts 4, so its last picture stands for a second. Working
    // the length out anew from the source during a volume change would lose that second.
    const held = cut([track('video1', [clip('a', 0, 4, { out: 3, duration: 4 })])])
    expect(first(updateClip(held, 'a', { volume: 0.5 }))).toMatchObject({ duration: 4, volume: 0.5 })
    // One frame is shorter than the 0.05 that a new source end must leave. That minimum must not
    // stretch a clip whose length the patch does not touch.
    const short = cut([track('video1', [clip('a', 0, 0.033)])])
    expect(first(updateClip(short, 'a', { muted: true }))).toMatchObject({ duration: 0.033, muted: true })
  })

  it('takes sound fades away, and gives the timeline back when a patch says nothing new', () => {
    const faded = updateClip(timeline, 'a', { audio: { fadeIn: { duration: 1 } } }).timeline
    // A key that is present but undefined means removal, which differs from a patch without the
    // key.
    expect(first(updateClip(faded, 'a', { audio: undefined }))).not.toHaveProperty('audio')
    // The objects are new and only their contents match, so patches have to be compared by value
    // for the same timeline to come back.
    const same = { crop_position: { x: 1, y: 2 }, start: 0, effects: ['x', 'y', 'z'].map(effect) }
    expect(updateClip(timeline, 'a', same).timeline).toBe(timeline)
  })

  it('changes a locked track only to unlock it', () => {
    expect(updateTrack(timeline, 'audio2', { name: 'Music' }).timeline).toBe(timeline)
    // The option has to be given explicitly; without it the locked track turns down the change
    // above.
    const unlocked = updateTrack(timeline, 'audio2', { locked: false }, { allowLockedMutation: true })
    expect(unlocked.timeline.tracks[2]?.locked).toBe(false)
  })

  it('hears one audio track alone, or all again', () => {
    const other = toggleAudioSolo(timeline, 'audio3')
    expect([solos(other), other.message]).toEqual([[false, false, true], 'Soloed track'])
    // Switching off the soloed track clears the solo everywhere and does not bring back the one
    // that audio1 had at first.
    const none = toggleAudioSolo(other.timeline, 'audio3')
    expect([solos(none), none.message]).toEqual([[false, false, false], 'Disabled solo'])
  })

  it('orders, patches and drops effects', () => {
    const ids = (result: CutEditResult) => first(result)?.effects.map(({ id }) => id)
    // Unknown ids are passed over, and effects that the list leaves out follow behind it, so an
    // outdated list cannot lose an effect.
    expect(ids(orderClipEffects(timeline, 'a', ['z', 'unknown', 'x']))).toEqual(['z', 'x', 'y'])
    expect(ids(dropClipEffect(timeline, 'a', 'y'))).toEqual(['x', 'z'])
    expect(first(patchClipEffect(timeline, 'a', 'y', { enabled: false }))?.effects[1]?.enabled).toBe(false)
    expect(dropClipEffect(timeline, 'a', 'unknown').timeline).toBe(timeline)
    // An effect with an id that the clip already has takes the old one's place in the chain and is
    // not added at the end.
    const replaced = applyEffectToClipSet(timeline, ['a'], { ...effect('y'), name: 'Echo' })
    expect(first(replaced)?.effects.map(({ name }) => name)).toEqual(['x', 'Echo', 'z'])
  })
})
