/*
 * Draws one computed pattern as differently placed cameras would see it, so that the true scale
 * and shift are known. matchOf has to find them again, and towards has to turn them into two
 * framings that agree on where a point stands.
 */
import { expect, test } from 'vitest'
import type { Shift } from './camera-moves'
import { matchOf, towards } from './towards'

const size = { width: 320, height: 180 }

/** A picture of something that has other colours at every place, seen by a camera. */
function seenBy({ scale, x, y }: { scale: number; x: number; y: number }, of = 1) {
  const figure = new Uint8Array(size.width * size.height * 3)
  for (let index = 0; index < figure.length; index++) {
    const place = Math.floor(index / 3)
    const column = ((place % size.width) - size.width / 2) / size.height
    const row = (Math.floor(place / size.width) - size.height / 2) / size.height
    // Undoes the camera: what lies at u in the pattern shows up at u * scale + x, just as a Match
    // describes it.
    const across = (column - x) / scale
    const down = (row - y) / scale
    // Stays between 8 and 248, so no byte wraps around.
    figure[index] = 128 + 120 * Math.sin(of * (4 * across + 3 * down * down) + (index % 3) + 2 * down)
  }
  return { ...size, figure, cover: new Float32Array(size.width * size.height) }
}
const first = seenBy({ scale: 1, x: 0, y: 0 })

test('all that is on both pictures stands in one place while one turns into the other', () => {
  const match = matchOf(first, seenBy({ scale: 1.2, x: 0.1, y: -0.05 })) ?? { scale: 0, x: 0, y: 0 }
  expect(match.scale).toBeCloseTo(1.2, 1)
  expect(match.x).toBeCloseTo(0.1, 1)
  expect(match.y).toBeCloseTo(-0.05, 1)

  const own: Shift = { forwards: 0, across: 0, up: 0, turn: 0, tilt: 0, zoom: 1, roll: 0 }
  const seen = ({ turn, tilt, zoom }: Shift, x: number, y: number) => [(x - turn) * zoom, (y + tilt) * zoom]
  const [leaving, arriving] = towards(match, 0.4, own)
  // With the exact match, the point at 0.3 and 0.2 lies at 0.3 * 1.2 + 0.1 = 0.46 and 0.2 * 1.2 -
  // 0.05 = 0.19 on the second picture.
  const there = seen(arriving, 0.3 * match.scale + match.x, 0.2 * match.scale + match.y)
  seen(leaving, 0.3, 0.2).forEach((place, axis) => expect(place).toBeCloseTo(there[axis]!))
  // It leaves the first as it is, and arrives at the second as it is.
  for (const shift of [towards(match, 0, own)[0], towards(match, 1, own)[1]]) {
    seen(shift, 0.3, 0.2).forEach((place, axis) => expect(place).toBeCloseTo([0.3, 0.2][axis]!))
  }
})

test('a picture of something else matches nowhere', () => {
  // Even the best match tried has to differ by 0.06 or more.
  expect(matchOf(first, seenBy({ scale: 1, x: 0, y: 0 }, -5))).toBeUndefined()
})
