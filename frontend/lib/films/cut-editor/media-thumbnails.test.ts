// @vitest-environment jsdom
import { expect, test, vi } from 'vitest'
import type { TimelineMedia } from '../cut-document/cut-types'
import { readCutEditor } from './cut-editor-store'
import { askForThumbnails, completeThumbnails } from './media-thumbnails'

const film = (id: string): TimelineMedia => ({ id, type: 'video', url: `/videos/${id}.mp4`, duration: 2 })
const pictures = Array.from({ length: 23 }, (_, second) => `/images/${second}.webp`)

test('videos get their pictures once: unused ones by themselves, added ones at once, later from the device', async () => {
  // Stands for opening the editor: the store starts anew, while what the device keeps outlasts it,
  // which the second call relies on.
  const open = () => {
    const clips = [{ id: 'clip', mediaId: 'used', start: 5, out: 2 }]
    const media = ['a', 'used', 'b', 'project-1'].map(film)
    readCutEditor().resetEditorStore()
    readCutEditor().setProject({
      id: 'movie',
      timeline: { tracks: [{ id: 'v', kind: 'video', clips }] },
      media,
    })
    const shown = new AbortController()
    const make = vi.fn(({ id }: TimelineMedia) =>
      id === 'b'
        ? Promise.reject(new Error('No such file'))
        : Promise.resolve({ success: true, keyframes: pictures, keyframeVersion: 2 }),
    )
    completeThumbnails(make, shown.signal).catch(() => undefined)
    return { asked: () => make.mock.calls.map(([{ id }]) => id), close: () => shown.abort() }
  }
  const warn = vi.spyOn(console, 'warn').mockReturnValue()

  const first = open()
  await vi.waitFor(() => expect(first.asked()).toEqual(['a', 'b']))
  askForThumbnails(film('used'))
  // The request for b has failed already, so this asks for nothing more.
  askForThumbnails(film('b'))
  await vi.waitFor(() => expect(readCutEditor().project?.media[1]?.metadata?.keyframes).toHaveLength(23))
  expect(first.asked()).toEqual(['a', 'b', 'used'])
  // Learning pictures isn't an edit of the Cut, and the one warning is for b.
  expect([readCutEditor().hasUnsavedChanges, warn.mock.calls.length]).toEqual([false, 1])
  first.close()

  const second = open()
  // The pictures of a and used come from the device. Nothing was kept for b, and each run
  // remembers its own attempts, so it is asked for again.
  await vi.waitFor(() => expect(second.asked()).toEqual(['b']))
  const kept = readCutEditor().project?.media[0]?.metadata?.keyframes
  // 23 pictures spread over 12 give a step of 22 / 11 = 2, so the places kept are 0, 2 and so on
  // to 22.
  expect([kept?.length, kept?.[0], kept?.at(-1)]).toEqual([12, pictures[0], pictures[22]])
  second.close()
})
