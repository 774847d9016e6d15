/*
 * Pins that a splat's marks win over a model's, and that the fallback serves only unmarked
 * addresses.
 */
import { expect, test } from 'vitest'
import { detect3DKind } from './detect-3d-kind'

test.each([
  ['https://m.example/room.SPZ?v=2', 'splat'],
  ['/api/models/room.spz', 'splat'],
  ['/api/models/lamp', 'glb'],
  ['https://m.example/x', 'splat'],
] as const)('%s is a %s', (url, kind) => {
  expect(detect3DKind(url, 'splat')).toBe(kind)
})
