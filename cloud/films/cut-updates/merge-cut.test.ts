/*
 * Checks mergeCut with small films written as strings such as "a b:5 c@new". The table merges a
 * base, a target and a person's Cut and compares the clips that result and the ids of the
 * conflicts. The tests after it cover what must not count as an edit, rounding over many clips,
 * and clips without ids.
 */
import { expect, test } from 'vitest'
import type { ConflictResolutions } from '@/frontend/lib/films/compositions/composition-update'
import type { CutData, StoredClip, TimelineClip } from '@/frontend/lib/films/cut-document/cut-types'
import { normalizeTimeline } from '@/frontend/lib/films/cut-document/normalize-timeline'
import { updateTrack } from '@/frontend/lib/films/cut-document/update-tracks'
import { filmOfClips } from '../cuts/film-of-clips'
import { mergeCut } from './merge-cut'
import { clipsIn } from './read-edits'

/** "a b:5 c@new" plays a for 3 seconds, b for 5 and another file of c, one after the other. */
function film(plan: string): CutData {
  let start = 0
  const clips = plan.split(' ').map((word): StoredClip => {
    // Length and file may be missing: "b" lasts 3 seconds and plays file b, while "b:2@new" lasts
    // 2 seconds and plays file new. The length has to come before the file.
    const [, id = '', length, file = id] = /^(\w+)(?::(\d+))?(?:@(\w+))?$/.exec(word) ?? []
    const out = Number(length ?? 3)
    const clip = { id, mediaId: file, sourceName: id, start, in: 0, out, duration: out }
    start += out
    return clip
  })
  return { timeline: { tracks: [{ id: 'v', kind: 'video', clips }] }, media: [] }
}

/** The film as a person left it: clips with other fields, taken away, or laid on further tracks. */
function edited(plan: string, edits: Record<string, Partial<StoredClip>>, ...sounds: StoredClip[]): CutData {
  // Only the named fields change. Nothing is laid out again, so an edit that shortens a clip must
  // also give the later ones their new start.
  const { timeline } = film(plan)
  const [track] = timeline.tracks ?? []
  const clips = track?.clips?.map((clip) => ({ ...clip, ...edits[clip.id] })) ?? []
  const tracks = [
    { id: 'v', kind: 'video', clips },
    { id: 'a', kind: 'audio', clips: sounds },
  ]
  return { timeline: { tracks }, media: [] }
}

/**
 * The file is shown only where it differs from the id, so "b@new 3: 1-2" is clip b playing seconds
 * 1 to 2 of file new from second 3 on.
 */
const show = ({ id, mediaId, start, in: from, out }: TimelineClip) =>
  `${id}${mediaId === id ? '' : `@${mediaId}`} ${start}: ${from}-${out}`

function merge(base: string, target: string, cut: CutData, choices?: ConflictResolutions) {
  const merged = mergeCut({ base: film(base), target: film(target), cut }, choices)
  const tracks = normalizeTimeline(merged.data.timeline).tracks
  // The result of mergeCut stays available, with the clips of all tracks in track order and the
  // bare conflict ids beside it.
  return {
    ...merged,
    shown: tracks.flatMap(({ clips }) => clips.map(show)),
    conflicts: merged.report.conflicts.map(({ id }) => id),
  }
}

/**
 * Clip b loses its first second and still begins at 3, so it ends at 5. Clip c moves from 6 to 5
 * to close the gap, as a ripple trim would leave it.
 */
const trimmed = { b: { in: 1, out: 3, duration: 2 }, c: { start: 5 } }

// Each row holds a name, the base, the target, the Cut, the choices, the clips expected and the
// conflicts expected. In the last row the sound begins at 4, one second into b. When b moves from
// 3 to 5, the sound moves to 6 and keeps that second.
test.each<[string, string, string, CutData, ConflictResolutions, string[], string[]]>([
  [
    'what nobody edited follows',
    'a b c',
    'c a:5 d',
    film('a b c'),
    {},
    ['c 0: 0-3', 'a 3: 0-5', 'd 8: 0-3'],
    [],
  ],
  [
    'a trim stays, and what follows moves up',
    'a b c',
    'a:5 b c',
    edited('a b c', trimmed),
    {},
    ['a 0: 0-5', 'b 5: 1-3', 'c 7: 0-3'],
    [],
  ],
  [
    'the person’s order stays, and what is new stands behind its neighbour',
    'a b c',
    'a d b c',
    film('c a b'),
    {},
    ['c 0: 0-3', 'a 3: 0-3', 'd 6: 0-3', 'b 9: 0-3'],
    [],
  ],
  [
    'where both changed the order, the person decides',
    'a b c',
    'b a c',
    film('c a b'),
    { order: 'take_compiled' },
    ['b 0: 0-3', 'a 3: 0-3', 'c 6: 0-3'],
    ['order'],
  ],
  [
    'where both made the same change, there is nothing to decide',
    'a b c',
    'b a c',
    film('b a c'),
    {},
    ['b 0: 0-3', 'a 3: 0-3', 'c 6: 0-3'],
    [],
  ],
  [
    'clips of the person’s own stand where they stood, and deleted ones stay away',
    'a b c',
    'a b:5 c',
    film('b own c'),
    {},
    ['b 0: 0-5', 'own 5: 0-3', 'c 8: 0-3'],
    [],
  ],
  [
    'a trim of an earlier Take waits for a decision',
    'a b c',
    'a b@new c',
    edited('a b c', trimmed),
    {},
    ['a 0: 0-3', 'b 3: 1-3', 'c 5: 0-3'],
    ['b'],
  ],
  [
    'and can be fitted to a shorter one',
    'a b c',
    'a b:2@new c',
    edited('a b c', trimmed),
    { b: 'keep_mine_clamped' },
    ['a 0: 0-3', 'b@new 3: 1-2', 'c 4: 0-3'],
    ['b'],
  ],
  [
    'an edited clip outlives its item until the person lets it go',
    'a b c',
    'a c',
    edited('a b c', { b: { muted: true } }),
    {},
    ['a 0: 0-3', 'b 3: 0-3', 'c 6: 0-3'],
    ['b'],
  ],
  [
    'sound that was taken out of a clip goes along with it',
    'a b c',
    'a:5 b c',
    edited('a b c', {}, { id: 's', mediaId: 's', start: 4, in: 0, out: 2, extractedFromClipId: 'b' }),
    {},
    ['a 0: 0-5', 'b 5: 0-3', 'c 8: 0-3', 's 6: 0-2'],
    [],
  ],
])('%s', (_case, base, target, cut, choices, shown, conflicts) => {
  const merged = merge(base, target, cut, choices)
  expect(merged.shown).toEqual(shown)
  expect(merged.conflicts).toEqual(conflicts)
})

// Clip c begins a second earlier only because b was trimmed, and muted: false says no more than a
// missing value. That leaves one trim and the music, which has no counterpart in the base.
test('edits are counted by what the person did, not by what followed from it', () => {
  const sound = { id: 'music', start: 0, in: 0, out: 9 }
  const { overrides, changes } = merge(
    'a b c',
    'a b c',
    edited('a b c', { ...trimmed, a: { muted: false } }, sound),
  )
  expect(overrides).toEqual({ trims: 1, manual_clips: 1 })
  expect(changes).toEqual([])
})

// A fadeIn of 0 and a missing one mean the same. clipsIn refits the fades of both films before
// they are compared.
test('a dissolve of the composition that the editor has written out is no edit', () => {
  const base = edited('a b', { a: { video: { fadeOut: 0.5 } } })
  const cut = edited('a b', { a: { video: { fadeIn: 0, fadeOut: 0.5 } } })
  expect(mergeCut({ base, target: base, cut }).overrides).toEqual({})
})

// At 30 frames a second, 5.0417 seconds hold 151 whole frames, so the sixtieth clip begins on
// frame 59 × 151 = 8909, at 296.967. Adding up a rounded 5.033 instead would give 296.947.
test('however many clips a film has, the last one begins on its frame', () => {
  const file = { name: '', asset: 'a', type: 'video' as const, url: '/videos/a.mp4', duration: 5.0417 }
  const make = (clips: number) =>
    filmOfClips(Array.from({ length: clips }, (_, place) => ({ ...file, clipId: String(place) })))
  const [base, target] = [make(60), make(61)]
  const updated = mergeCut({ base, target, cut: base }).data
  // Index 59 is the last clip of the base but the last but one of the longer film. Both must
  // agree, or the update would shift clips that nobody touched.
  const begins = [base, updated].map((film) => [...clipsIn(film).values()].at(59)?.start)
  expect(begins).toEqual([296.967, 296.967])
})

// The hold makes the clip last longer than its out minus its in. Renaming a track passes the
// timeline through the editor's own code without touching a clip, so no override may come of it.
test('a length that the editor puts back on its frame is no edit', () => {
  const file = {
    clipId: 'a',
    name: '',
    asset: 'a',
    type: 'video' as const,
    url: '/videos/a.mp4',
    duration: 5.0417,
  }
  const base = filmOfClips([{ ...file, hold: 0.25 }])
  const { timeline } = updateTrack(normalizeTimeline(base.timeline), 'audio-track-1', { name: 'Voices' })
  expect(mergeCut({ base, target: base, cut: { ...base, timeline } }).overrides).toEqual({})
})

// Ids are made up during the merge, so the files are compared instead. Both x and y stay behind b,
// their neighbour in the Cut, while the composition's new order puts a last.
test('clips that another program saved without an id all stay', () => {
  const cut = edited('a b x y', { x: { id: undefined }, y: { id: undefined } })
  const { data } = merge('a b', 'b a', cut)
  const clips = normalizeTimeline(data.timeline).tracks.flatMap((track) => track.clips)
  expect(clips.map(({ mediaId }) => mediaId)).toEqual(['b', 'x', 'y', 'a'])
})
