/*
 * Runs the preparing loop against the real editor store and a stubbed service that answers by
 * media id: ready, 404 or 422. It checks the order of the requests, what each answer leaves in the
 * media's metadata, and that none of it counts as an edit. The loop runs until its signal is
 * aborted, so the test doesn't await it and aborts it at the end.
 */
import { afterEach, expect, test, vi } from 'vitest'
import type { TimelineMedia } from '../cut-document/cut-types'
import { readCutEditor } from './cut-editor-store'
import { preparePreviewMedia } from './prepare-preview-media'
import { beginCutWork } from './save-cut-copy'

afterEach(() => vi.unstubAllGlobals())

const film = (id: string): TimelineMedia => ({ id, type: 'video', url: `/videos/${id}.mp4` })
const clip = (mediaId: string, start: number) => ({ id: `${mediaId}-${start}`, mediaId, start, out: 2 })

test('files near the playhead are prepared first, each once, and what comes of it is no edit', async () => {
  const asked: string[] = []
  const answers: Record<string, Response> = {
    gone: new Response('', { status: 404 }),
    odd: new Response('', { status: 422 }),
  }
  vi.stubGlobal('fetch', (_path: string, { body }: { body: string }) => {
    const { mediaId } = JSON.parse(body) as { mediaId: string }
    asked.push(mediaId)
    return Promise.resolve(
      answers[mediaId] ?? Response.json({ status: 'ready', proxyUrl: `/videos/small-${mediaId}.mp4` }),
    )
  })
  const target = { cutId: 'cut', universeId: 'u', projectId: 'm' }
  const editor = readCutEditor()
  editor.attachSaving(beginCutWork(target))
  // From 10.5 the starts lie 1.5 (odd), 2.5 (near), 4.5 (gone), 9.5 (near again) and 10.5 (far)
  // away; the second 'near' adds no request.
  const clips = [clip('far', 0), clip('gone', 6), clip('near', 8), clip('odd', 12), clip('near', 20)]
  const media = ['unused', 'far', 'gone', 'near', 'odd'].map(film)
  const timeline = { tracks: [{ id: 'v', kind: 'video', clips }] }
  // Without a cut version the loop would only idle, as for a Cut that was never saved.
  editor.setProject({ id: 'm', timeline, media }, { cut: { id: 'cut', version: 1 } })
  // In a gap: nothing is prepared while the preview waits for its picture.
  editor.setCurrentTime(10.5)

  const shown = new AbortController()
  void preparePreviewMedia(target, shown.signal)
  await vi.waitFor(() => expect(asked).toEqual(['odd', 'near', 'gone', 'far']))
  // A request is noted before its answer reaches the store, so the metadata needs a wait of its
  // own.
  await vi.waitFor(() => {
    const known = readCutEditor().project?.media.map(({ metadata = {} }) => [
      metadata.preprocessingStatus,
      metadata.proxyUrl,
    ])
    // 'unused' has no clip and isn't asked for. The 404 leaves 'gone' unmarked, to be tried again
    // after 15 seconds, while the 422 marks 'odd' as failed.
    expect(known).toEqual([
      [undefined, undefined],
      ['ready', '/videos/small-far.mp4'],
      [undefined, undefined],
      ['ready', '/videos/small-near.mp4'],
      ['failed', undefined],
    ])
  })
  expect(readCutEditor()).toMatchObject({ hasUnsavedChanges: false, historyPast: [] })
  shown.abort()
})
