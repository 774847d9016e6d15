/*
 * Pairs sentences with the wish that each must be read as. The later rows must give none, though
 * they come close to an edit: a plain question, new words for a title, the length of the music, or
 * “risky”, which starts like “rising”.
 */
import { expect, test } from 'vitest'
import { readCutWish } from './read-cut-wish'

const entrance = (motion: string) => ({ do: 'entrance', motion })

test.each<[string, object | undefined]>([
  ['Preview a slide entrance for the selected title in this Cut.', entrance('slide')],
  ['Can you let the title rise?', entrance('rise')],
  ['Let it slide in', entrance('slide')],
  ['Remove the entrance', entrance('none')],
  ['Tighten the rhythm of this edit', { do: 'tighten' }],
  ['Make these clips a bit shorter', { do: 'tighten' }],
  ['It drags', { do: 'tighten' }],
  ['Undo that', { do: 'restore' }],
  ['Go back to how it was, before all of that', { do: 'restore' }],
  ['Bring back the lamplighter', undefined],
  ['Make the music shorter', undefined],
  ['Change the title to “Rising tide”', undefined],
  ['Does the title rise?', undefined],
  ['It is risky', undefined],
  ['Create a character called Rise', undefined],
])('%s', (said, wish) => {
  expect(readCutWish(said)).toEqual(wish)
})
