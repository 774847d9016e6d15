/*
 * Checks where placeModels puts two models for wishes in several languages, how high the head of a
 * character comes, and that a large number of models can be handled. Positions are compared in a
 * picture of 100 by 100, so pixels read as hundredths.
 */
import { expect, test } from 'vitest'
import { placeModels } from './place-models'

const models = [
  { id: 'tove', name: 'Tove Lind', kind: 'character' },
  { id: 'barrel', name: 'The Cooper’s Barrel', kind: 'item' },
] as const

/**
 * The camera looks level from a height of 1.6, which puts the horizon at row 50. Feet at row 76
 * are 26 rows below it.
 */
const view = { position: [0, 1.6, 5], target: [0, 1.6, 0], fov: 90, width: 100, height: 100 } as const

/** Where the feet stand, in hundredths of the picture, and where the face looks. */
const placed = (wish: string) =>
  placeModels(models, wish, view).placements.map(({ footPixel, facing }) => [
    footPixel?.x,
    footPixel?.y,
    facing,
  ])

// Without words, two models stand at thirds, 33 and 67, in row 76. "Behind the barrel" takes the
// barrel's place and goes up by 10, to 66; "left of the barrel" takes its 50 and goes 16 aside, to
// 34.
test.each([
  ['', [33, 76, undefined], [67, 76, undefined]],
  ['Tove on the left, the barrel on the right', [24, 76, undefined], [76, 76, undefined]],
  ['Put Tove behind the barrel, facing right', [67, 66, 'right'], [67, 76, undefined]],
  ['The barrel in the middle and Tove left of the barrel', [34, 76, undefined], [50, 76, undefined]],
  ['Put the barrel left of Tove', [33, 76, undefined], [17, 76, undefined]],
  ['Links steht Tove und blickt nach rechts. Barrel im Vordergrund', [24, 76, 'right'], [67, 88, undefined]],
  ['Tove devant, à droite', [76, 88, undefined], [67, 76, undefined]],
])('"%s"', (wish, ...expected) => {
  expect(placed(wish)).toEqual(expected)
})

test('a character is drawn as tall as life where it stands', () => {
  const [tove, barrel] = placeModels(models, '', view).placements
  // It stands as far below the camera's height as its head reaches above that.
  expect(tove?.headPixel?.y).toBeCloseTo(50 - (0.05 / 1.6) * 26)
  expect(barrel?.headPixel).toBeUndefined()
})

// Words that several names share, such as "wooden", can't call a single model here.
test('thousands of models keep nobody waiting', () => {
  const many = Array.from({ length: 3000 }, (_, index) => ({
    id: `${index}`,
    name: `Wooden chair ${index} of the Harbour`,
    kind: 'item' as const,
  }))
  expect(placeModels(many, 'Chair 7 on the left. '.repeat(40), view).placements).toHaveLength(3000)
})
