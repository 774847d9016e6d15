import { expect, test } from 'vitest'
import { placeModels } from './place-models'

const models = [
  { id: 'tove', name: 'Tove Lind', kind: 'character' },
  { id: 'barrel', name: 'Barrel', kind: 'item' },
] as const

/** Where the feet stand, in hundredths of the picture, and where the face looks. */
const placed = (wish: string) =>
  placeModels(models, wish, { width: 100, height: 100 }).placements.map(({ footPixel, facing }) => [
    footPixel?.x,
    footPixel?.y,
    facing,
  ])

test.each([
  ['', [33, 76, undefined], [67, 76, undefined]],
  ['Tove on the left, the barrel on the right', [24, 76, undefined], [76, 76, undefined]],
  ['Put Tove behind the barrel, facing right', [67, 66, 'right'], [67, 76, undefined]],
  ['The barrel in the middle and Tove left of the barrel', [34, 76, undefined], [50, 76, undefined]],
  ['Links steht Tove und blickt nach rechts. Barrel im Vordergrund', [24, 76, 'right'], [67, 88, undefined]],
  ['Tove devant, à droite', [76, 88, undefined], [67, 76, undefined]],
])('"%s"', (wish, ...expected) => {
  expect(placed(wish)).toEqual(expected)
})
