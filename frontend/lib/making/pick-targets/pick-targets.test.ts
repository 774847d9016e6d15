/*
 * Checks how a picked address changes a form's settings, where a form takes its media from, and
 * which words a storyboard picture suggests. Most picks go by name through withPick on top of a
 * store's initial settings, and the table compares just the fields that changed. The list tests
 * call withAddress directly, feeding one result into the next call to show that a removal leaves
 * consistent settings behind.
 */
import { expect, test } from 'vitest'
import { createTextSettings } from '../generation-settings/text-settings'
import { createImageSettings } from '../generation-settings/use-image-settings'
import { createVideoSettings } from '../generation-settings/use-video-settings'
import { textImages, primaryTextImage } from './all-targets'
import { imageSourceOf, soundSourceOf, videoSourceOf } from './media-sources'
import { type Pick, withPick } from './pick'
import { readAddresses, withAddress } from './pick-target'
import { suggestScenePrompt } from './suggested-prompt'
import { seedanceImages } from './video-targets'

const stores = { image: createImageSettings, video: createVideoSettings, text: createTextSettings }

const pickedInto = (medium: keyof typeof stores, before: object, pick: Partial<Pick> & { name: string }) => {
  // The row's fields lie over the store's initial settings, so a row names only what matters to
  // it.
  const settings = { ...stores[medium]().read(), ...before }
  const after = withPick(medium, settings, { kind: 'image', address: '/new.png', ...pick })
  // Values are compared by identity. A list that was rebuilt counts as changed even with equal
  // contents, while a text that was written again with the same value doesn't show up. That is why
  // the first row needn't expect startImageUrl, although the target writes it.
  return Object.fromEntries(
    Object.entries(after).filter(([field, value]) => value !== Reflect.get(settings, field)),
  )
}

const seedance = 'bytedance/seedance-2.0/image-to-video'
/**
 * The first element has a voice that a pick must not lose. The second is a video, so it offers no
 * target for pictures.
 */
const elements = [{ kind: 'images', frontal_image_url: '/a.png', voice_id: 'v' }, { kind: 'video' }]

// Each row holds its title, the form's medium, the settings before, the pick, and the fields
// expected to differ afterwards. An empty object at the end means that the pick changed nothing.
test.each<[string, keyof typeof stores, object, Partial<Pick> & { name: string }, object]>([
  [
    'the frame of a clip stays its first reference',
    'video',
    { model: seedance, startImageUrl: '/frame.png' },
    { name: 'seedance-ref-1' },
    { seedanceReferenceImageUrls: ['/frame.png', '/new.png'] },
  ],
  [
    'of two references the second ends the clip',
    'video',
    { startImageUrl: '/frame.png' },
    { name: 'h3-ref-1' },
    { h3ReferenceImageUrls: ['/frame.png', '/new.png'], endImageUrl: '/new.png' },
  ],
  [
    'a third one does not',
    'video',
    { h3ReferenceImageUrls: ['/a.png', '/b.png'], startImageUrl: '/a.png', endImageUrl: '/b.png' },
    { name: 'h3-ref-2' },
    { h3ReferenceImageUrls: ['/a.png', '/b.png', '/new.png'], endImageUrl: '' },
  ],
  [
    'an element keeps its voice',
    'video',
    { klingElements: elements },
    { name: 'kling-element-ref-0-1' },
    { klingElements: [{ ...elements[0], reference_image_urls: ['/new.png'] }, elements[1]] },
  ],
  [
    'an element that is a video takes no picture',
    'video',
    { klingElements: elements },
    { name: 'kling-element-frontal-1' },
    {},
  ],
  [
    'one view of an object is not taken for another',
    'image',
    {},
    { name: 'hunyuan-view-left-front' },
    { hunyuanLeftFrontImageUrl: '/new.png' },
  ],
  [
    'a place’s picture becomes the background',
    'image',
    {},
    { name: 'flux-2-edit-any', sourceEntityType: 'place' },
    { flux2EditBackgroundImageUrl: '/new.png' },
  ],
  [
    'any other takes the first free place among the characters',
    'image',
    { flux2EditCharacterImageUrls: ['/a.png', '', '/c.png'] },
    { name: 'flux-2-edit-any' },
    { flux2EditCharacterImageUrls: ['/a.png', '/new.png', '/c.png'] },
  ],
  [
    'but not that of somebody who is described',
    'image',
    { structuredPrompt: { characters: [{ character: 'Mara' }] }, flux2EditCharacterImageUrls: [''] },
    { name: 'flux-2-edit-any' },
    { flux2EditCharacterImageUrls: ['', '/new.png'] },
  ],
  [
    'the first picture of a world also stands for all',
    'image',
    { worldPromptMode: 'multi-image', worldImageUrls: ['/a.png', '/b.png'] },
    { name: 'world-image-0' },
    { worldImageUrls: ['/new.png', '/b.png'], imageUrl: '/new.png' },
  ],
  [
    'a new primary picture keeps the others',
    'text',
    { imageUrl: '/a.png', imageInput: ['/a.png', '/b.png'] },
    { name: 'text-image-0' },
    { imageUrl: '/new.png', imageInput: ['/new.png', '/b.png'] },
  ],
  ['an unknown target writes nothing', 'image', {}, { name: 'flux-2-edit-7' }, {}],
])('%s', (_, medium, before, pick, changed) => {
  expect(pickedInto(medium, before, pick)).toEqual(changed)
})

test('a list has no gaps, and holds no more than the model takes', () => {
  // From /0.png to /8.png, which is as many as the model takes.
  const nine = Array.from({ length: 9 }, (_, index) => `/${index}.png`)
  const settings = { ...createVideoSettings().read(), model: seedance, seedanceReferenceImageUrls: nine }
  // An empty address removes the picture, and the others move up because this target doesn't keep
  // its slots.
  const without = withAddress(seedanceImages, settings, 0, '')
  expect(readAddresses(seedanceImages, without)).toEqual(nine.slice(1))
  // The start frame follows the new first reference; otherwise it would still show the removed
  // picture.
  expect(without.startImageUrl).toBe('/1.png')
  // Slot 9 would make a tenth picture. The list is cut from its end, so the new one is dropped and
  // the nine stay.
  expect(readAddresses(seedanceImages, withAddress(seedanceImages, settings, 9, '/new.png'))).toEqual(nine)
  // Eight pictures are left. Slot 20 first leaves blanks in between, which are then filtered out,
  // so the new picture comes ninth.
  expect(readAddresses(seedanceImages, withAddress(seedanceImages, without, 20, '/new.png'))).toEqual([
    ...nine.slice(1),
    '/new.png',
  ])
})

test('a text model’s pictures go on with the next one, until the primary one is removed', () => {
  // The null stands for damage in a saved list: it is read as an empty address and dropped.
  const settings = {
    ...createTextSettings().read(),
    imageUrl: '/a.png',
    imageInput: ['/a.png', '/b.png', null],
  }
  // Slot 0 of the whole list: /b.png moves up and is also written as the primary picture.
  const next = withAddress(textImages, settings, 0, '')
  expect(next).toMatchObject({ imageUrl: '/b.png', imageInput: ['/b.png'] })
  // The same slot through the primary target clears everything, since there are no other pictures
  // without a primary one.
  expect(withAddress(primaryTextImage, next, 0, '')).toMatchObject({ imageUrl: '', imageInput: [] })
})

test('a form takes media from what it is for, else from the whole universe', () => {
  const ids = { entityId: '1', universeId: '2', projectId: '3' }
  // The results come in the order pictures, clips, sounds. All three ids are given unless a row
  // passes its own scope.
  const sources = (type: string, entityType: string, scope: object = ids) => {
    const form = { type, entityType, ...scope }
    return [imageSourceOf(form), videoSourceOf(form), soundSourceOf(form)]
  }
  expect(sources('video', 'character')).toEqual(['universe', 'character', 'entity'])
  // A sound may be made for any clip, so the character's own clips give way to those of the
  // universe.
  expect(sources('audio', 'character')).toEqual(['universe', 'universe', 'entity'])
  // A book isn't among the kinds that have media of their own, so its identifier makes no
  // difference.
  expect(sources('audio', 'book')).toEqual(['universe', 'universe', 'universe'])
  // The final cut finds its clips by projectId. It has no sounds of its own, which leaves those of
  // the universe.
  expect(sources('video', 'finalCut')).toEqual([undefined, 'finalCut', 'universe'])
  // The inbox is decided before any identifier is looked at, so pictures are offered even with an
  // empty scope.
  expect(sources('image', 'inbox', {})).toEqual(['inbox', undefined, undefined])
  // An entity alone isn't enough: without a universeId there is no source for pictures either.
  expect(sources('image', 'character', { entityId: '1' })).toEqual([undefined, undefined, undefined])
})

test('a storyboard’s picture brings the words of its panel along', () => {
  const sceneData = {
    content: '# Panel 1: Dawn\nTove wakes.\n\n# Panel 2: Row\nShe leaves the harbour.',
    storyboard_image_urls: [['/images/a.png'], ['/images/b.png']],
  }
  // The address differs from the stored one in its prefix and query. Both must come down to the
  // same stored path for the panel to be found.
  const pick: Pick = { kind: 'image', name: 'start', address: '/api/images/b.png?v=2' }
  // The picture is in the second list, so its place is 1 and the text of panel 2 comes back
  // without its heading.
  expect(suggestScenePrompt({ pick, model: 'kling-v4', sceneData })).toBe('She leaves the harbour.')
  const other = { ...pick, address: '/api/images/c.png' }
  // A picture of no panel suggests nothing, rather than the words of the whole scene.
  expect(suggestScenePrompt({ pick: other, model: 'kling-v4', sceneData })).toBe('')
})
