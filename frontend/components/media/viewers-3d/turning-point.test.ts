// @vitest-environment jsdom
import { PerspectiveCamera } from 'three'
import { OrbitControls } from 'three/addons/controls/OrbitControls.js'
import { expect, test } from 'vitest'
import type { Vector } from '@/frontend/lib/space/vector'
import { openTurningPoint } from './turning-point'

// The camera stands at the origin and looks down -z, so a hit at [0.3, 0, -12] lies 12 ahead and
// the target lands on [0, 0, -12], without the sideways 0.3. A hit 900 away is beyond the limit of
// 60 and leaves the target at -3.
test.each<[string, Vector | undefined, boolean, number]>([
  ['what lies in the middle', [0.3, 0, -12], true, -12],
  ['the point that was chosen', [0.3, 0, -12], false, -3],
  ['a point nearby where nothing is', undefined, true, -3],
  ['a point nearby before the sky', [0, 0, -900], true, -3],
])('people turn around %s', (_, met, isGuessed, depth) => {
  const camera = new PerspectiveCamera()
  const controls = new OrbitControls(camera)
  controls.target.set(0, 0, -3)
  openTurningPoint({ camera, controls, meet: () => met }).isGuessed = isGuessed
  controls.dispatchEvent({ type: 'start' })
  expect(controls.target.toArray()).toEqual([0, 0, depth])
})
