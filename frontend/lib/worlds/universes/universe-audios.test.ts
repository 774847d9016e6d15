/*
 * Runs readUniverseAudios against a stubbed fetch that answers from a table of paths. One test
 * mixes answers, refusals and broken connections, and the other has nothing to list at all.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { readUniverseAudios } from './universe-audios'

const answers: Record<string, unknown> = {}

beforeEach(() => {
  // The table is a constant, so it is emptied in place to keep answers from leaking into the next
  // test.
  for (const path of Object.keys(answers)) Reflect.deleteProperty(answers, path)
  vi.stubGlobal('fetch', async (address: string) => {
    // An Error stands for a lost connection, and a path without an entry is refused with status
    // 500.
    const answer = answers[address.replace('/api/universes/u/', '')]
    if (answer instanceof Error) throw answer
    return answer ? Response.json(answer) : new Response(null, { status: 500 })
  })
})

test('sounds are listed by kind and owner, whatever the service refuses', async () => {
  Object.assign(answers, {
    characters: [{ id: '4', name: 'Mira', gallery_audios: ['/audios/a.mp3', 'https://media.test/b.mp3'] }],
    items: [{ id: 'i', name: 'Bell', gallery_audios: null }],
    movies: [{ id: 'm1' }, { id: 'm2' }, { id: 'm3' }],
    'movies/m1/scenes': new TypeError('Failed to fetch'),
    'movies/m3/scenes': [{ id: '9', title: '', gallery_audios: ['audios/c.mp3'] }],
  })
  const { characters, scenes, ...others } = await readUniverseAudios('u')
  // The id counts from 0 and the name from 1. An address that starts with "/audios/" gains "/api",
  // while a full one stays as it is.
  expect(characters?.audios.map(({ id, name, url }) => [id, name, url])).toEqual([
    ['character-4-audio-0', 'Mira - Audio 1', '/api/audios/a.mp3'],
    ['character-4-audio-1', 'Mira - Audio 2', 'https://media.test/b.mp3'],
  ])
  expect(scenes?.audios).toEqual([
    {
      id: 'scene-9-audio-0',
      name: 'Scene 9 - Audio 1',
      url: 'audios/c.mp3',
      duration: 0,
      sourceType: 'scenes',
      sourceName: 'Scene 9',
    },
  ])
  // Places were refused and the bell has no sounds, so neither kind has a group.
  expect(others).toEqual({})
})

test('without a connection, or any answer, there is no catalogue rather than an empty one', async () => {
  answers.places = new TypeError('Failed to fetch')
  await expect(readUniverseAudios('u')).rejects.toThrow('Failed to fetch')
  Reflect.deleteProperty(answers, 'places')
  await expect(readUniverseAudios('u')).rejects.toThrow('Failed to load audio')
})
