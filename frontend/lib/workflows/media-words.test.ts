/*
 * Pins down how an address gives away its medium, first with and then without the 3D signs.
 */
import { expect, test } from 'vitest'
import { inferFlatMediaTypeFromUrl, inferMediaTypeFromUrl } from './media-words'

// Folders win over endings, so poster.mp4 under images is an image; a fragment after the ending
// hides it.
test.each([
  ['/api/splats/forest.ply', 'splat'],
  ['/api/models/preview.png', 'glb'],
  ['/api/images/poster.mp4', 'image'],
  ['https://files.example/FILM.MP4?v=2', 'video'],
  ['https://files.example/film.mp4#t=3', undefined],
  ['/api/audios/4f1c', 'audio'],
  ['song.m4a', 'audio'],
])('the address %s leads to: %s', (url, word) => {
  expect(inferMediaTypeFromUrl(url)).toBe(word)
})

test('where no 3D file can stand, its ending says nothing', () => {
  expect(inferMediaTypeFromUrl('/videos/set.glb')).toBe('glb')
  expect(inferFlatMediaTypeFromUrl('/videos/set.glb')).toBe('video')
})
