/*
 * Checks that a view wider than the picture narrows its angle, and that other views keep it.
 */
import { expect, test } from 'vitest'
import { angleWithin } from './view-angle'

/**
 * Half the width seen at distance one.
 */
const widthSeen = (angle: number, aspect: number) => Math.tan((angle * Math.PI) / 360) * aspect

test('a set is first seen no wider than the picture that was taken there', () => {
  const lens = { fov: 50, aspect: 16 / 9 }
  const widest = widthSeen(50, 16 / 9)
  expect(widthSeen(angleWithin(lens, 3), 3)).toBeCloseTo(widest)
  expect(angleWithin(lens, 1)).toBeCloseTo(50)
  expect(angleWithin({ fov: 50 }, 3)).toBeCloseTo(50)
})
