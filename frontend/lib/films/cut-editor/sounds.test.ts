/*
 * Checks with the real editor store where new sounds come to lie, and that captions are dropped
 * when another Cut was opened during the transcription. Both tests begin with a video track, a
 * locked audio track and an audio track that is taken from 2 to 5.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { StoredClip, TimelineMedia } from '../cut-document/cut-types'
import { resolveClipContext } from './clip-context'
import { readCutEditor } from './cut-editor-store'
import { addCaptionsOfClip } from './transcribe-clip'

const clip = (
  id: string,
  start: number,
  duration: number,
): StoredClip & { start: number; duration: number } => ({
  id,
  mediaId: 'film',
  start,
  in: 0,
  out: duration,
  duration,
})
const film: TimelineMedia = { id: 'film', type: 'video', url: '/videos/film.mp4', duration: 10 }
const sound: TimelineMedia = { id: 'sound', type: 'audio', url: '/audios/sound.mp3', duration: 2 }

/**
 * Only the id of the Cut differs between two calls. Clip 'a' is found in both, so nothing but the
 * id can tell them apart.
 */
const open = (id: string) =>
  readCutEditor().setProject(
    {
      id: 'movie',
      media: [film],
      timeline: {
        tracks: [
          { id: 'v', kind: 'video', clips: [clip('a', 1, 3)] },
          { id: 'locked', kind: 'audio', locked: true },
          { id: 'busy', kind: 'audio', clips: [clip('b', 2, 3)] },
        ],
      },
    },
    { cut: { id, version: 1 }, resetHistory: true },
  )
const sounds = () =>
  readCutEditor()
    .project?.timeline.tracks.filter(({ kind }) => kind === 'audio')
    .map(({ clips }) => clips.map(({ id }) => id))

const texts = () =>
  readCutEditor().project?.timeline.tracks.flatMap(({ clips }) =>
    clips.flatMap(({ text }) => text?.content ?? []),
  )
const answer = () => Response.json({ segments: [{ start: 0, end: 2, text: 'Who is there?' }] })

beforeEach(() => {
  readCutEditor().resetEditorStore()
  open('cut')
})

test('a new sound lies on a track that is open and free, if need be on a new one, as one step', () => {
  const { addSound, undo } = readCutEditor()
  // It plays from 0 to 2 and only touches 'b', which begins at 2, so the busy track still has
  // room.
  expect(addSound(sound, clip('before', 0, 2))).toBe(true)
  // From 1 to 3 it would overlap 'before' and 'b', and the named track is locked, so a third audio
  // track is made.
  expect(addSound(sound, clip('beside', 1, 2), 'locked')).toBe(true)
  expect(sounds()).toEqual([[], ['before', 'b'], ['beside']])
  // One undo takes back the clip together with the track that was made for it.
  undo()
  expect(sounds()).toEqual([[], ['before', 'b']])

  // Taken out once more, it only learns whose it is.
  addSound({ ...sound, id: 'again' }, { ...clip('second', 0, 2), extractedFromClipId: 'a' })
  // The other media id makes no difference: the address is known already and the start is that of
  // 'before', so no clip is added.
  expect(sounds()).toEqual([[], ['before', 'b']])
  expect(resolveClipContext(readCutEditor().project, 'busy', 'before')?.clip.extractedFromClipId).toBe('a')

  // Two audio tracks are left after the undo. Fourteen more make 16, where the test expects that
  // no further one can be made.
  for (let count = 2; count < 16; count++) readCutEditor().addAudioTrack()
  for (const { id } of readCutEditor().project?.timeline.tracks ?? [])
    readCutEditor().setTrackLocked(id, true)
  expect(readCutEditor().hasRoomForSound(0, 2)).toBe(false)
  expect(addSound(sound, clip('late', 20, 2))).toBe(false)
})

test('captions never come into another Cut than the one whose clip was heard', async () => {
  vi.stubGlobal(
    'fetch',
    vi.fn(() => Promise.resolve(answer())),
  )
  const source = resolveClipContext(readCutEditor().project, 'v', 'a')
  if (!source) throw new Error('The clip is gone.')
  const target = { cutId: 'cut', universeId: 'world', projectId: 'movie' }

  const listening = addCaptionsOfClip(source, target)
  // This runs before the answer is awaited, so the captions arrive when the store already holds
  // another cutId.
  open('other')
  await listening
  expect(texts()).toEqual([])

  open('cut')
  await addCaptionsOfClip(source, target)
  expect(texts()).toEqual(['Who is there?'])
  vi.unstubAllGlobals()
})
