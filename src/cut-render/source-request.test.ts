/*
 * Checks which addresses a Cut's source may be downloaded from, and which host is then asked for
 * the file. The first three tests call sourceRequest alone, with a fixed Studio origin. The last
 * one hands downloadCutSource two recording fetches, the service's first and the plain one second,
 * and reads from their shared log who was asked and with which credentials.
 */
import { expect, test } from 'vitest'
import { defaultStudioOrigin, mediaHost } from '@/settings/addresses'
import { downloadCutSource } from './download-cut-source'
import { sourceRequest } from './source-request'

const studio = 'https://studio.example'

// In the first row the query and fragment fall away, .MP4 is lowered to .mp4 and /api is put in
// front. The second row has /api already and must not get it twice.
test.each([
  ['/videos/a/clip.MP4?token=1#t', '/api/videos/a/clip.MP4', '.mp4'],
  ['/api/audios/voice.wav', '/api/audios/voice.wav', '.wav'],
  [`https://${mediaHost}/images/logo.webp`, '/api/images/logo.webp', '.webp'],
])('downloads %s from the Studio', (url, path, extension) => {
  expect(sourceRequest({ id: 'a', url }, studio)).toEqual({ address: studio + path, extension })
})

// The port counts as part of the host, so :8443 fails. The address with two dots is normalised to
// /user/clip.mp4 before its folder is looked at, and the last one does not parse at all.
test.each([
  'https://elsewhere.example/videos/clip.mp4',
  `http://${mediaHost}/videos/clip.mp4`,
  `https://${mediaHost}:8443/videos/clip.mp4`,
  '/videos/../user/clip.mp4',
  '/videos/list.m3u8',
  '/images/drawing.svg',
  '/images/clip.mp4',
  'https://',
])('takes %s for no source', (url) => {
  expect(() => sourceRequest({ id: 'a', url }, studio)).toThrow(
    'A Cut source needs a local original or a supported Studio media file.',
  )
})

test.each([{ id: 'a' }, { id: 'a', url: '/videos/clip.mp4', sourceStatus: 'missing_source' }])(
  'says that the source of %j is missing',
  (source) => {
    expect(() => sourceRequest(source, studio)).toThrow(
      'A Cut source is missing. Relink the original or repair it in Studio.',
    )
  },
)

const page = () => new Response('Sign in', { headers: { 'content-type': 'text/html; charset=utf-8' } })
const film = () => new Response('film', { headers: { 'content-length': '4' } })

test('public media come straight from their host, without the session, and else over the service', async () => {
  const asked: unknown[] = []
  const answering =
    (reply: () => Response) => async (address: string, options?: { credentials?: string }) => {
      asked.push([address, options?.credentials])
      return reply()
    }
  const address = `${defaultStudioOrigin}/api/videos/a.mp4`
  const { signal } = new AbortController()

  await downloadCutSource(answering(page), answering(film))(address, signal)
  expect(asked.splice(0)).toEqual([[`https://${mediaHost}/videos/a.mp4`, 'omit']])

  // An HTML page from the media host is not taken for a film, so the service is asked last, with
  // the session.
  const { length } = await downloadCutSource(answering(film), answering(page))(address, signal)
  expect(length).toBe(4)
  expect(asked.splice(0).at(-1)).toEqual([address, 'include'])

  await downloadCutSource(answering(film), answering(film))(`${studio}/api/videos/a.mp4`, signal)
  expect(asked).toEqual([[`${studio}/api/videos/a.mp4`, 'include']])
})
