/*
 * Pins down the pure helpers behind the media tiles: file endings, media kinds, accept filters,
 * first-frame addresses, grid columns and gallery prompts. The tests call them directly with plain
 * values, so nothing is rendered and no state passes between cases.
 */
import { expect, test } from 'vitest'
import { mediaKindFromOperation } from './deleted-media'
import { withFirstFrameFragment } from './first-video-frame'
import { acceptForMediaType, mediaFileExtension } from './gallery-files'
import { buildGalleryGenerationPrompt } from './gallery-prompt'
import { galleryGridStyle } from './gallery-tiles'

// Query and hash are dropped and the ending is lowercased. One that doesn't suit its kind is not
// kept: a video at turn.gif is saved as mp4.
test.each([
  ['image', 'https://m.example/a.b/photo.JPG?v=2#x', 'jpg'],
  ['image', '/images/logo.svg', 'svg'],
  ['video', '/clips/turn.gif', 'mp4'],
  ['audio', '/sounds/bell', 'mp3'],
  ['image', '/png', 'png'],
  ['3d', '/models/lamp.glb', 'file'],
])('a %s at %s is saved as %s', (mediaType, address, ending) => {
  expect(mediaFileExtension(mediaType, address)).toBe(ending)
})

// A name can hint at two kinds: speech_to_3d has to come out as audio, although it holds 3d as
// well.
test.each([
  ['video_audio_generation', 'video'],
  ['multi_speaker_lip_sync', 'video'],
  ['speech_to_3d', 'audio'],
  ['model3d_generation', '3d'],
  ['image_upscaling', 'image'],
])('%s made something of the kind %s', (operation, kind) => {
  expect(mediaKindFromOperation(operation)).toBe(kind)
})

test('only what is no medium takes every file', () => {
  expect(['audio', 'model_3d'].map(acceptForMediaType)).toEqual(['audio/*', '*/*'])
})

// A blank address stays empty instead of turning into a bare fragment, and #t=5 is replaced, not
// added to.
test('a thumbnail points at the first frame, whatever the address pointed at', () => {
  expect(['  ', ' /a.mp4#t=5'].map((address) => withFirstFrameFragment(address))).toEqual([
    '',
    '/a.mp4#t=0.001',
  ])
})

// 2.9 columns are cut to 2, which leaves one gap of 1rem; 0 is raised to 1, which leaves none.
test('sounds share the row between as many columns as were asked for', () => {
  expect(galleryGridStyle('audio', 2.9).gridTemplateColumns).toContain('(100% - 1rem) / 2')
  expect(galleryGridStyle('audio', 0).gridTemplateColumns).toContain('(100% - 0rem) / 1')
})

test('a gallery asks for more of its entity, by its looks where they are known', () => {
  const vell = { name: 'Vell', description: 'It rains.', universeName: 'Vell' }
  expect(buildGalleryGenerationPrompt({ ...vell, entityType: 'universe', mediaType: 'audio' })).toBe(
    'Generate a audio of Vell, a universe. It rains. Generate appropriate audio that represents or relates to this universe.',
  )
  expect(buildGalleryGenerationPrompt({ ...vell, entityType: 'inbox', mediaType: 'video' })).toMatch(
    /^Generate a video of Vell, a media inbox in the universe "Vell"\. It rains\. The video should showcase/,
  )
  // Once the looks are known, the description "It rains." drops out of the prompt.
  const entity = { name: 'Ada', visual_identity: { hair: 'grey' } }
  expect(buildGalleryGenerationPrompt({ ...vell, entityType: 'character', mediaType: 'image', entity })).toBe(
    'Ada. Hair/fur: grey',
  )
})
