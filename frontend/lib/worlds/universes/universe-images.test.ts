/*
 * Checks which pictures readUniverseImages collects from a universe and which one
 * referenceImagesOfEntry would show to a model. Fetch is stubbed with a table of answers by path,
 * so a test can let some lists arrive while others are refused or lose their connection.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { readUniverseImages, referenceImagesOfEntry, type UniverseImageEntry } from './universe-images'

let answers: Record<string, unknown> = {}

beforeEach(() => {
  answers = {}
  vi.stubGlobal('fetch', async (address: string) => {
    // An Error is thrown as a lost connection, and a path that isn't in the table is refused with
    // status 500.
    const answer = answers[address.replace('/api/universes/u/', '')]
    if (answer instanceof Error) throw answer
    return answer ? Response.json(answer) : new Response(null, { status: 500 })
  })
})

test('pictures are listed by owner, each once, whatever the service refuses', async () => {
  answers = {
    characters: [
      {
        id: 'c',
        name: 'Tove',
        reference_image: ' /images/r.png ',
        gallery_images: ['/images/a.png', '/images/r.png'],
      },
      { id: 'bare', name: 'Nobody', profile_image: '', gallery_images: null },
    ],
    movies: [
      { id: 'm1', name: 'Dusk', profile_image: '/images/cover.png' },
      { id: 'm2', name: 'Lost' },
    ],
    'movies/m1/scenes': [
      {
        id: '9',
        title: '',
        gallery_images: ['images/f.png'],
        shot_frame_urls: ['/api/images/f.png', 'images/g.png'],
      },
    ],
    'movies/m2/scenes': new TypeError('Failed to fetch'),
    books: [{ id: 'b', name: 'Tales', gallery_images: ['/images/b.png'] }],
  }
  // Keeps the expected message out of the test output and lets the calls be counted.
  const silenced = vi.spyOn(console, 'error').mockReturnValue()
  const entries = await readUniverseImages('u')
  // Tove's reference picture is trimmed and comes first, and its copy in the gallery is dropped.
  // The owner without pictures gets no entry. For the scene, "images/f.png" and
  // "/api/images/f.png" are one file, and the address found first is kept.
  expect(entries.map(({ id, name, galleryImages }) => [id, name, galleryImages])).toEqual([
    ['character-c', 'Tove', ['/images/r.png', '/images/a.png']],
    ['movie-m1', 'Dusk', ['/images/cover.png']],
    ['scene-9', 'Scene 9', ['images/f.png', 'images/g.png']],
    ['book-b', 'Tales', ['/images/b.png']],
  ])
  // The one message is for the scenes of m2, whose connection broke. The refused places and items
  // are left out silently.
  expect(silenced).toHaveBeenCalledOnce()
})

test('a universe that can’t be read isn’t an empty one', async () => {
  await expect(readUniverseImages('u')).rejects.toThrow('Failed to load images')
  answers = { characters: [], places: new TypeError('Failed to fetch') }
  // A connection lost on one of the main lists fails the whole reading, even though the characters
  // arrived. For a movie's scenes it would just be logged.
  await expect(readUniverseImages('u')).rejects.toThrow('Failed to fetch')
  answers = { characters: [] }
  // One list that arrives is enough, even an empty one.
  await expect(readUniverseImages('u')).resolves.toEqual([])
})

// A character needs an explicit reference picture, whereas a movie or book falls back to its image
// and then its gallery. In the last row the blank image and the empty address are passed over,
// which leaves "b".
test.each<[Partial<UniverseImageEntry>, string[]]>([
  [{ type: 'character', referenceImage: 'r', image: 'a' }, ['r']],
  [{ type: 'character', image: 'a', galleryImages: ['a'] }, []],
  [{ type: 'movie', image: 'a' }, ['a']],
  [{ type: 'book', image: ' ', galleryImages: ['', 'b'] }, ['b']],
])('the reference pictures of %o are %o', (entry, expected) => {
  const whole: UniverseImageEntry = { id: 'x', type: 'item', name: '', galleryImages: [], ...entry }
  expect(referenceImagesOfEntry(whole)).toEqual(expected)
})
