/*
 * Checks placing made media against the real editor store, with only the network, the length
 * readers and `window` replaced. The setup puts back Cut 'a' with two clips before each test,
 * since the store outlives a single test.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { readCutEditor } from './cut-editor-store'
import { placeMadeMedia } from './place-made-media'
import { beginCutWork } from './save-cut-copy'

// A read length of 4 differs from the usual 5, so the last start of 7 below shows that it was
// used.
vi.mock('@/frontend/lib/media/media-length', () => ({
  readVideoDuration: () => Promise.resolve(4),
  readSoundDuration: () => Promise.resolve(undefined),
}))

const clip = (id: string, start: number) => ({ id, mediaId: 'film', start, in: 0, out: 2, duration: 2 })
const place = {
  cutId: 'a',
  type: 'video' as const,
  trackId: 'v',
  time: 2,
  afterClipId: 'first',
  owner: { entityType: 'scene', entityId: 's', universeId: 'u' },
  sourceName: 'New',
}

beforeEach(() => {
  vi.stubGlobal('window', new EventTarget())
  const resolved = { '/videos/new.mp4': { id: 'asset' } }
  // Each call makes a new `Response`, because a body can be read only once.
  vi.stubGlobal('fetch', () => Promise.resolve(Response.json({ resolved })))
  readCutEditor().attachSaving(beginCutWork({ cutId: 'a', universeId: 'u', projectId: 'm' }))
  const tracks = [{ id: 'v', kind: 'video' as const, clips: [clip('first', 1), clip('next', 3)] }]
  readCutEditor().setProject({ id: 'm', timeline: { tracks }, media: [] }, { resetHistory: true })
})
const shown = () =>
  readCutEditor().project?.timeline.tracks[0]?.clips.map(({ mediaId, start }) => [mediaId, start])

test('what was made follows its clip, wherever that lies by then, and is undone at once', async () => {
  expect(await placeMadeMedia('/videos/new.mp4', place)).toBe(true)
  // 'first' ends at 1 + 2 = 3, which wins over the given time of 2; 'next' then moves from 3 to 3
  // + 4 = 7.
  expect(shown()).toEqual([
    ['film', 1],
    ['asset', 3],
    ['film', 7],
  ])
  readCutEditor().undo()
  expect(shown()).toHaveLength(2)
})

test('it never lands in another Cut, nor on another track', async () => {
  expect(await placeMadeMedia('/videos/new.mp4', { ...place, cutId: 'b' })).toBe(false)
  // A located clip's own track is taken before `trackId`, so this case must not find 'first'.
  expect(await placeMadeMedia('/videos/new.mp4', { ...place, afterClipId: '', trackId: 'gone' })).toBe(false)
  expect(shown()).toHaveLength(2)
})
