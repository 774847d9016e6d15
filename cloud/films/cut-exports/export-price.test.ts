/*
 * Checks how a film's measures become seconds of the allowance and dollars.
 */
import { expect, test } from 'vitest'
import { exportPrice } from './export-price'

const allowance = 3600
const film = { width: 1920, height: 1080, fps: 30, duration: 90.4, quality: 'standard' } as const

// Eight times 90.4 is 723.2, rounded up to 724. With 30 seconds left, a film of 90 pays for 60,
// which is 0.05 dollars.
test.each([
  ['a usual film is included, in whole seconds', film, 0, 91, 0],
  ['a small, slow draft takes no less', { ...film, width: 640, fps: 24, quality: 'draft' }, 0, 91, 0],
  [
    'four times the pixels at twice the rate take eight times as much',
    { ...film, width: 3840, height: 2160, fps: 60 },
    0,
    724,
    0,
  ],
  ['what is left is used up first', { ...film, duration: 90 }, allowance - 30, 90, 0.05],
  ['without an allowance each minute costs five cents', { ...film, duration: 60 }, allowance + 9, 60, 0.05],
] as const)('%s', (_, measures, used, seconds, cost) => {
  expect(exportPrice(measures, { allowance, used })).toMatchObject({ seconds, cost_usd: cost })
})
