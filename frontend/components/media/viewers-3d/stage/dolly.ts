/*
 * Zooms by scaling the distance between camera and target, which keeps the direction of view.
 */
import { Vector3 } from 'three'
import type { SplatView } from '../splat-view'

const nearest = 0.15
const farthest = 500

/** Moves the camera towards what it looks at, or away from it. */
export function dollyStageCamera(
  { camera, controls }: Pick<SplatView, 'camera' | 'controls'>,
  wheel: number,
) {
  controls.dispatchEvent({ type: 'start' })
  const way = new Vector3().subVectors(camera.position, controls.target)
  const distance = way.length()
  if (distance < 1e-5) return
  // A wheel of 100 turns a distance of 2 into about 2.21, and one of -100 into about 1.81.
  const wanted = Math.min(Math.max(distance * Math.exp(wheel * 0.001), nearest), farthest)
  camera.position.copy(controls.target).addScaledVector(way, wanted / distance)
  controls.update()
}
