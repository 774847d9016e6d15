/*
 * Runs `normaliseMediaUrl` over pairs of an address and its stored form, covering the service's
 * own hosts, object storage, proxies and addresses that must stay untouched.
 */
import { expect, test } from 'vitest'
import { normaliseMediaUrl } from './media-address'

// Bucket addresses drop what stands before the first known prefix; `renders` is none, so that clip
// keeps its address. The path with `..` resolves to `/records.sqlite`, which has no known prefix
// either, and so yields no key.
test.each([
  ['images/u/a.png', '/images/u/a.png'],
  ['/images/u/a.png?v=3', '/images/u/a.png'],
  ['/api/images/u/a.png', '/images/u/a.png'],
  ['http://127.0.0.1:8080/api/videos/u/a.mp4', '/videos/u/a.mp4'],
  ['tembrel-studio://app/api/splats/u/a.spz?v=1', '/splats/u/a.spz'],
  ['https://app.tembrel-studio.localhost/api/audios/u/a.wav', '/audios/u/a.wav'],
  ['https://api.tembrel.example/images/u/a.png', '/images/u/a.png'],
  ['https://storage.googleapis.com/bucket/images/u/a.png', '/images/u/a.png'],
  ['https://bucket.storage.googleapis.com/images/u/a.png', '/images/u/a.png'],
  ['https://storage.googleapis.com/renders/clip.mp4', 'https://storage.googleapis.com/renders/clip.mp4'],
  [
    '/api/video-proxy?url=https%3A%2F%2Fstorage.googleapis.com%2Fbucket%2Fvideos%2Fu%2Fa.mp4',
    '/videos/u/a.mp4',
  ],
  ['/images/u/../../records.sqlite', '/images/u/../../records.sqlite'],
  ['https://elsewhere.example/images/a.png', 'https://elsewhere.example/images/a.png'],
  ['data:image/png;base64,AAAA', 'data:image/png;base64,AAAA'],
  ['', ''],
])('%s is stored as %s', (address, stored) => {
  expect(normaliseMediaUrl(address)).toBe(stored)
})
