/*
 * Runs the editor's real store without a screen and checks what its actions leave behind: where
 * clips lie, what is selected, what Undo brings back, what counts as unsaved and which picture
 * belongs to a time. The tests share one store, so `beforeEach` resets it and puts the same small
 * movie in. No saving is attached, so nothing is sent. The steps within a test build on one
 * another, and `editor`, `clips` and `starts` read the state anew after each.
 */
import { beforeEach, expect, test } from 'vitest'
import type { StoredClip, TimelineMedia } from '../cut-document/cut-types'
import { normalizeTimeline } from '../cut-document/normalize-timeline'
import { useCutEditorStore } from './cut-editor-store'
import { asOneStep } from './history'
import { activePreviewVideoRef } from './playback-clock'
import { nextPictureAfter, shownPictureAt, sourceTimeAt } from './shown-picture'

const clip = (id: string, start: number, duration = 2, fields: Partial<StoredClip> = {}): StoredClip => ({
  id,
  mediaId: 'film',
  start,
  in: 0,
  out: duration,
  duration,
  ...fields,
})
const film: TimelineMedia = { id: 'film', type: 'video', url: '/videos/film.mp4', duration: 10 }
const sound: TimelineMedia = { id: 'sound', type: 'audio', url: '/audios/sound.mp3', duration: 10 }

const editor = () => useCutEditorStore.getState()
const clips = () => editor().project?.timeline.tracks.flatMap((track) => track.clips) ?? []
const starts = () => Object.fromEntries(clips().map(({ id, start }) => [id, start]))

beforeEach(() => {
  editor().resetEditorStore()
  // On `v` a gap lies from 2 to 3, and the last clip ends at 5. The tests on closing gaps and on
  // the end of playback count on both.
  const tracks = [
    { id: 'v', kind: 'video', clips: [clip('a', 0), clip('b', 3)] },
    { id: 'v2', kind: 'video', locked: true, clips: [clip('locked', 0)] },
    { id: 's', kind: 'audio', clips: [clip('c', 0, 2, { mediaId: 'sound' })] },
  ]
  editor().setProject({ id: 'movie', timeline: { tracks }, media: [film, sound] }, { resetHistory: true })
})

test('edits are undone and redone with what was selected; a refused one leaves no trace', () => {
  editor().moveClip('v2', 'locked', 5)
  expect([editor().hasUnsavedChanges, editor().historyPast]).toEqual([false, []])

  editor().selectClip('a')
  editor().moveClips([{ trackId: 'v', clipId: 'a', start: 6 }])
  // Two parts take the place of `b`, hence 5 clips in all, and the selection passes from `a` to
  // what the split changed. Undo has to bring back both.
  editor().splitClipsAtTime(4, ['b'])
  expect(editor()).toMatchObject({ hasUnsavedChanges: true, editFeedback: { message: 'Split 1 clip' } })
  expect([clips().length, editor().selectedClips.includes('a')]).toEqual([5, false])

  editor().undo()
  expect([starts(), editor().selectedClips]).toEqual([{ a: 6, b: 3, locked: 0, c: 0 }, ['a']])
  editor().undo()
  expect(starts()).toMatchObject({ a: 0 })
  editor().redo()
  expect(starts()).toMatchObject({ a: 6 })
  // A new edit drops what could still be redone. Otherwise the Redo after it would bring back the
  // split of `b`.
  editor().deleteClips(['b'])
  editor().redo()
  expect(starts()).toEqual({ a: 6, locked: 0, c: 0 })
})

test('selecting all leaves out what is locked', () => {
  editor().selectAllClips()
  expect(editor().selectedClips).toEqual(['a', 'b', 'c'])
})

test('a gesture is one step and unsaved at once, however many edits it makes', () => {
  // The checkpoint takes the step that the move and the trim leave out. The volumes 0.9 and 0.5
  // share a key and so a second step; 0.2 has another key and makes the third.
  editor().recordHistoryCheckpoint()
  editor().moveClip('v', 'b', 4, { recordHistory: false })
  editor().trimClip('v', 'b', 1, 2, { recordHistory: false })
  for (const volume of [0.9, 0.5]) asOneStep(() => editor().setClipVolume('c', volume), 'a drag')
  asOneStep(() => editor().setClipVolume('c', 0.2), 'another drag')
  expect(editor().historyPast).toHaveLength(3)
  editor().undo()
  expect(clips().find(({ id }) => id === 'c')?.volume).toBe(0.5)
  editor().undo()
  editor().undo()
  expect(clips().find(({ id }) => id === 'b')).toMatchObject({ start: 3, in: 0, out: 2 })
})

test('each way to edit without a step of its own marks the Cut unsaved', () => {
  const edits = [
    () => editor().moveClip('v', 'b', 4, { recordHistory: false }),
    () => editor().setClipAudioFade('c', { duration: 1 }, undefined, { recordHistory: false }),
    () => {
      const { project } = editor()
      // Comes last, since it empties the tracks whose clips the edits before it need. It counts as
      // an edit because the timeline is another one, even without `recordHistory`.
      if (project) editor().setProject({ ...project, timeline: { ...project.timeline, tracks: [] } })
    },
  ]
  for (const edit of edits) {
    useCutEditorStore.setState({ hasUnsavedChanges: false })
    edit()
    expect(editor().hasUnsavedChanges).toBe(true)
  }
})

test('what was learned of media is no edit, survives Undo, and leaves selection and track alone', () => {
  editor().selectClip('c')
  editor().moveClip('s', 'c', 5)
  editor().learnMedia((entry) => (entry.id === 'film' ? { ...entry, duration: 12 } : entry))
  const { edits } = editor()
  editor().learnMedia((entry) => entry)
  expect([editor().edits, editor().selectedTrackId, editor().selectedClips]).toEqual([edits, 's', ['c']])
  // The undone step is older than the new length: were media simply restored with it, 12 would
  // fall back to 10.
  editor().undo()
  expect(editor().project?.media[0]?.duration).toBe(12)
})

test('clips whose file was deleted come back without it', () => {
  editor().removeMedia('sound')
  expect(starts()).not.toHaveProperty('c')
  editor().undo()
  expect(starts()).toHaveProperty('c')
  expect(editor().project?.media).toContainEqual({ ...sound, url: '', sourceStatus: 'missing_source' })
  editor().redo()
  expect(editor().project?.media).toEqual([film])
  // Nothing on the timeline changes here, so the Undo that follows must not be spent on it: it
  // reaches back to the removal of `sound` and returns `c`.
  editor().removeMedia('one that no clip uses')
  editor().undo()
  expect(starts(), 'there is always something to see').toHaveProperty('c')
})

test('the clock waits for a video and for a drag of the playhead, and stops at the end', () => {
  // A tick adds 0.1 seconds. From 4.95 that would lead to 5.05, so the clock has to stop at the
  // end, 5, which is pixel 500 at a zoom of 100.
  editor().setCurrentTime(4.95)
  editor().togglePlay()
  editor().advancePlayhead()
  expect([editor().currentTime, editor().isPlaying]).toEqual([4.95, true])
  // Without an address there is no video to wait for, so that only the drag still holds the clock.
  editor().learnMedia((entry) => ({ ...entry, url: '' }))
  editor().setIsDraggingPlayhead(true)
  editor().advancePlayhead()
  expect(editor().currentTime).toBe(4.95)
  editor().setIsDraggingPlayhead(false)
  editor().advancePlayhead()
  expect([editor().currentTime, editor().playhead, editor().isPlaying]).toEqual([5, 500, false])
  editor().togglePlay()
  expect([editor().currentTime, editor().isPlaying], 'played again, it begins anew').toEqual([0, true])
})

test('the clock goes on past a video that can’t be played', () => {
  const broken = { dataset: { previewClipId: 'a' }, error: {}, readyState: 0 }
  activePreviewVideoRef.current = broken as unknown as HTMLVideoElement
  editor().togglePlay()
  editor().advancePlayhead()
  expect(editor().currentTime).toBe(0.1)
  // The reference belongs to its module and not to the store, so resetting the editor would leave
  // the broken video to later tests.
  activePreviewVideoRef.current = null
})

test('a single step shows the frame that the film has there, also of a source with fewer frames', () => {
  const shown = normalizeTimeline({ tracks: [{ id: 'v', kind: 'video', clips: [clip('a', 1, 2)] }] })
  const [a] = shown.tracks[0]?.clips ?? []
  // The times are frames of a film at 30 a second, rounded to milliseconds, while the source has
  // 24. At 1.067 the clip has run for 0.067 seconds, and 0.067 × 24 is about 1.6: frame 1. The
  // first two times give 0 and about 0.8, so both show frame 0.
  const frames = [1, 1.033, 1.067, 1.1, 1.133].map((time) => a && sourceTimeAt(a, time, shown) * 24)
  expect(frames.map((frame = 0) => Math.floor(frame))).toEqual([0, 0, 1, 2, 3])
})

test('clips that follow one another change on the frame on which they do in the film', () => {
  // Frames 0, 152 and 304 at 30 a second. The second clip ends a millisecond after the third one begins.
  const tracks = [
    { id: 'v', kind: 'video', clips: [clip('a', 0, 5.067), clip('b', 5.068, 5.067), clip('c', 10.134)] },
  ]
  editor().setProject({ id: 'movie', timeline: { tracks }, media: [film] })
  const { project } = editor()
  // Each pair of times lies one frame apart, around a cut. At 5.067 `b` is due although it starts
  // at 5.068, and at 10.133 `c` is, although it starts at 10.134 and `b` runs until 10.135.
  const shown = [5.033, 5.067, 10.1, 10.133].map((time) => shownPictureAt(project, time)?.clip.id)
  expect(shown).toEqual(['a', 'b', 'b', 'c'])
  expect(project && [0, 6].map((time) => nextPictureAfter(project, time)?.clip.id)).toEqual(['b', 'c'])
})

test('titles and captions find a free track or get one', () => {
  editor().addTextClip(1, 'Dawn', undefined, 'rise')
  // `Dawn` lies from 1 to 3 and overlaps both captions, 0 to 2 and 2 to 4, so they need another
  // track. They only touch at 2, so one is enough for both.
  const captions = [0, 2].map((start) => ({ start, duration: 2, text: 'Hello' }))
  expect(editor().addCaptionClips(captions)).toEqual(editor().selectedClips)
  const texts = editor().project?.timeline.tracks.filter(({ kind }) => kind === 'text') ?? []
  expect(texts.map(({ name, clips }) => [name, clips.length])).toEqual([
    ['Text', 1],
    ['Text 2', 2],
  ])
  expect(texts[0]?.clips[0]).toMatchObject({ duration: 2, transform: { y: 78 }, text: { content: 'Dawn' } })
  expect(editor().editFeedback?.message).toBe('Added 2 captions')
})

test('a whole source goes to the end and closes the gaps before it, as one step; a range only goes to the end', () => {
  editor().appendMedia(film)
  // With the gap closed, `b` moves from 3 to 2 and ends at 4, where the new clip starts. The last
  // 0 is the clip on the locked track.
  expect(clips().flatMap(({ mediaId, start }) => (mediaId === 'film' ? start : []))).toEqual([0, 2, 4, 0])
  editor().undo()
  expect(starts()).toEqual({ a: 0, b: 3, locked: 0, c: 0 })

  editor().appendMedia(film, { in: 1, out: 2 })
  expect(clips()[2]).toMatchObject({ start: 5, in: 1, out: 2, duration: 1 })
  editor().dropMedia({ ...sound, duration: 0 }, 's')
  expect(clips().at(-1)).toMatchObject({ start: 2, duration: 5 })
  expect(editor().appendMedia({ ...film, type: 'image' }).ok).toBe(false)
  // `v2` is locked from the start, so now no video track is left that could take the film.
  editor().setTrackLocked('v', true)
  expect(editor().appendMedia(film)).toMatchObject({ ok: false, message: expect.stringContaining('locked') })
})

test('a sound goes behind the last one, and no other leaves its picture', () => {
  editor().moveClip('s', 'c', 4)
  // `c` now ends at 6, where the new sound starts. The empty space before 4 stays, unlike a gap
  // between pictures.
  editor().appendMedia(sound)
  expect(clips().flatMap(({ mediaId, start }) => (mediaId === 'sound' ? start : []))).toEqual([4, 6])
  expect(editor().soughtPlace, 'the timeline leads there').toEqual({ time: 6, trackId: 's' })
})
