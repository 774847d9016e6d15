// @vitest-environment jsdom
import { expect, test } from 'vitest'
import {
  originalMediaUrl,
  toProxy3DMediaUrl,
  toProxyMediaUrl,
  toStoredMediaPath,
  voicePreviewUrl,
} from './media-urls'

const storage = 'https://storage.googleapis.com'
/**
 * The path has no media folder, so only the file ending, matched in either case, sends this
 * address to the video proxy.
 */
const render = `${storage}/renders/clip.MP4`

// Objects in `/videos/` keep their query, while a picture's route is cut out of the path alone,
// which drops `?t=1` and a leading bucket. An address that names the storage only in its query
// stays as it is, because the host is compared.
test.each([
  ['', ''],
  ['images/a.png', '/api/images/a.png'],
  ['/images/a.png?v=2', '/api/images/a.png?v=2'],
  ['https://api.tembrel.example/images/a.png', '/api/images/a.png'],
  ['http://localhost:8080/api/videos/a.mp4?v=2', '/api/videos/a.mp4?v=2'],
  ['https://studio.tembrel.example/api/audios/a.wav', '/api/audios/a.wav'],
  ['https://studio.tembrel.example/images/logo.png', 'https://studio.tembrel.example/images/logo.png'],
  [render, `/api/video-proxy?url=${encodeURIComponent(render)}`],
  [`${storage}/videos/clip.mp4?t=1`, '/api/videos/clip.mp4?t=1'],
  [`${storage}/images/p.png?t=1`, '/api/images/p.png'],
  [`${storage}/bucket/images/p.png`, '/api/images/p.png'],
  ['storage.googleapis.com/images/p.png', '/api/images/p.png'],
  [`${storage}/readme`, `${storage}/readme`],
  ['/api/models/x.glb', '/api/models/x.glb'],
  [
    'https://elsewhere.example/a.png?by=storage.googleapis.com',
    'https://elsewhere.example/a.png?by=storage.googleapis.com',
  ],
  ['data:image/png;base64,AA', 'data:image/png;base64,AA'],
])('%s is shown from %s', (address, route) => {
  expect(toProxyMediaUrl(address)).toBe(route)
})

// For 3D files a `models/` or `splats/` folder in the path is enough, whatever the host.
test.each([
  ['/api/models/x.glb?v=2', '/api/models/x.glb?v=2'],
  ['models/x.glb', '/api/models/x.glb'],
  [`${storage}/u/1/splats/s.spz`, '/api/splats/s.spz'],
  ['https://elsewhere.example/models/x.glb', '/api/models/x.glb'],
])('the 3D file %s is shown from %s', (address, route) => {
  expect(toProxy3DMediaUrl(address)).toBe(route)
})

test('an address survives being shown and stored again', () => {
  expect(originalMediaUrl(toProxyMediaUrl(render))).toBe(render)
  // `/renders/` isn't a stored media folder, so the full address comes back instead of a path.
  expect(toStoredMediaPath(toProxyMediaUrl(render))).toBe(render)
  expect(toStoredMediaPath('/api/images/a.png?v=3')).toBe('/images/a.png')
  expect(voicePreviewUrl('voices/x')).toBe('/api/voices/x')
  expect(voicePreviewUrl('audios/x')).toBe('')
})
