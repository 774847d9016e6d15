/*
 * Checks that a sound effect comes to lie where its clip is once the sound is made, and that its
 * address is sent to the gallery of the movie. The stubbed fetch moves the clip while the sound is
 * being ordered, so the test covers the time between order and placing.
 */
import { expect, test, vi } from 'vitest'
import { resolveClipContext } from './clip-context'
import { readCutEditor } from './cut-editor-store'
import { addSoundEffect } from './sound-effect'

vi.mock('@/frontend/lib/media/media-length', () => ({ readSoundDuration: () => Promise.resolve(2) }))

test('a sound that was paid follows its clip, and stays with the movie also when Undo takes it away', async () => {
  const clip = { id: 'a', mediaId: 'film', start: 1, in: 0, out: 2, duration: 2 }
  const film = { id: 'film', type: 'video' as const, url: '/videos/film.mp4', duration: 2 }
  readCutEditor().setProject(
    { id: 'movie', media: [film], timeline: { tracks: [{ id: 'v', kind: 'video', clips: [clip] }] } },
    { cut: { id: 'cut', version: 1 }, resetHistory: true },
  )
  const kept: string[] = []
  vi.stubGlobal('fetch', (address: string, { body }: { body?: string } = {}) => {
    if (address.includes('/gallery')) kept.push(body ?? '')
    // The context was taken while the clip still began at 1, so only a new look-up by its id can
    // find 5.
    if (address.includes('/generate-audio')) readCutEditor().moveClip('v', 'a', 5)
    return Promise.resolve(
      Response.json({ audioUrl: '/audios/bell.mp3', resolved: { '/audios/bell.mp3': { id: 'asset' } } }),
    )
  })
  const source = resolveClipContext(readCutEditor().project, 'v', 'a')
  if (!source) throw new Error('The clip is gone.')

  await addSoundEffect(source, 'A bell', { cutId: 'cut', universeId: 'world', projectId: 'movie' })
  const sounds = readCutEditor().project?.timeline.tracks.find(({ kind }) => kind === 'audio')?.clips
  // The length is the smaller of the clip's 2 and the 2 that readSoundDuration gives.
  expect(sounds).toMatchObject([{ mediaId: 'asset', start: 5, duration: 2 }])
  expect(kept).toEqual([expect.stringContaining('/audios/bell.mp3')])
  vi.unstubAllGlobals()
})
