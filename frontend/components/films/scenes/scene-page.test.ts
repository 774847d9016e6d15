/*
 * Checks the plain functions behind a scene's page: the address of a tab, the position in the
 * movie and the two prompts. They are called directly, without rendering anything. The prompts are
 * compared as whole strings, so a change in wording, order or spacing fails here.
 */
import { expect, test } from 'vitest'
import type { Scene } from '@/frontend/lib/records/scene'
import { placeInMovie } from './place-in-movie'
import { sceneAudioPrompt, sceneVideoPrompt } from './scene-prompts'
import { sceneTabAddress } from './use-scene-tabs'

// Going to the script drops `tab` and keeps the other parameters. Beside `focus`, however,
// `tab=script` is written out.
test.each([
  ['script', 'backTab=scenes&tab=media', '/s?backTab=scenes'],
  ['script', 'focus=new-sequence', '/s?focus=new-sequence&tab=script'],
  ['audio', '', '/s?tab=audio'],
])('the tab “%s” from ?%s', (tab, query, address) => {
  expect(sceneTabAddress('/s', new URLSearchParams(query), tab)).toBe(address)
})

/**
 * The cast is enough because `placeInMovie` reads nothing but `id` and `order`.
 */
const scene = (id: string, order: number) => ({ id, order }) as Scene

// With the orders 0, 2 and 5 the second scene is at index 1, hence position 2. Without a list only
// its order is left to go by, and 2 + 1 gives 3, with no count and no neighbours.
test('a scene is counted among those that are there, whatever gaps deleted ones have left', () => {
  const [first, second, last] = [scene('a', 0), scene('b', 2), scene('c', 5)]
  expect(placeInMovie(second, [first, second, last])).toEqual({
    position: 2,
    count: 3,
    previous: first,
    next: last,
  })
  expect(placeInMovie(second, [])).toEqual({ position: 3 })
})

// The script has no full stop in the first case and has one in the second, since only the video
// prompt adds its own. The empty list of items leaves no trace in the result.
test('clips and sounds are asked for with the script of the scene and those who are in it', () => {
  const night = {
    title: 'Night',
    context: {
      characters: [{ id: 'm', name: 'Mara', description: 'A keeper of lamps' }],
      places: [{ id: 'q', name: 'The Quay' }],
      items: [],
    },
  }
  expect(sceneVideoPrompt(night, 'It rains')).toBe(
    'Generate a video for the scene "Night". Scene content: It rains. Characters involved: Mara. Places featured: The Quay.',
  )
  expect(sceneAudioPrompt(night, 'It rains.')).toBe(
    'Generate audio for the scene "Night". Scene content: It rains. Characters in this scene: Mara (A keeper of lamps). Places in this scene: The Quay (No description). Create appropriate audio, music, sound effects, or dialogue that fits this scene.',
  )
})
