/*
 * Pins down how a pattern merges into a clip: what it overwrites, what it only fills in, and how
 * it is recognised afterwards. One clip goes through two patterns in a row, so the second meets
 * fields that the first has filled.
 */
import { expect, test } from 'vitest'
import { applyShotPatternPreset, shotPatternOf } from './shot-pattern'

const [dialogue, montage] = ['preset-vid-voskar-dialogue-settle', 'preset-vid-voskar-action-montage'] as const

test('a pattern directs anew, but leaves what a person has written', () => {
  const own = { scene: 'Two sisters', movement: 'Orbit', camera: { lens: '35mm' } }
  const settled = applyShotPatternPreset(own, dialogue)
  expect(settled).toMatchObject({ scene: 'Two sisters', movement: 'Orbit', cameraMode: 'settle' })
  expect(settled.camera).toMatchObject({ lens: '35mm', angle: 'Eye-level' })
  expect(shotPatternOf(settled)).toBe(dialogue)
  expect(shotPatternOf({ ...settled, cameraMode: 'kinetic' })).toBeUndefined()

  const fast = applyShotPatternPreset(settled, montage)
  expect(shotPatternOf(fast)).toBe(montage)
  expect(fast.formatMode).not.toBe(settled.formatMode)
  // Pacing is kept because the clip has one by now; acting, which a pattern may overwrite, must
  // come through unchanged too.
  expect(fast).toMatchObject({ acting: settled.acting, pacing: settled.pacing })
  expect(own).toEqual({ scene: 'Two sisters', movement: 'Orbit', camera: { lens: '35mm' } })
})

test('an unknown pattern and an empty clip change nothing', () => {
  expect(applyShotPatternPreset({ scene: 'Fog' }, 'preset-gone')).toEqual({ scene: 'Fog' })
  expect(shotPatternOf({})).toBeUndefined()
})
