import { type PerspectiveCamera, Vector3 } from 'three'
import type { OrbitControls } from 'three/addons/controls/OrbitControls.js'
import type { Vector } from '@/frontend/lib/space/vector'
import type { Ray } from '@/frontend/lib/space/view-ray'

/** Metres. What shows further away is sky, and nobody walks around that. */
const farthest = 60

interface TurningPointOptions {
  camera: PerspectiveCamera
  controls: OrbitControls
  /** Gives what shows along a ray. */
  meet: (ray: Ray) => Vector | undefined
}

/**
 * Has people turn around what they look at. A view that they were led to tells only its direction, so its controls turn
 * around a point close to the lens, and a short drag throws everything out of the picture. Once `isGuessed` is set, the
 * next drag or scroll first looks for what lies in the middle. The picture stays as it is.
 */
export function openTurningPoint({ camera, controls, meet }: TurningPointOptions): { isGuessed: boolean } {
  const turning = { isGuessed: false }
  controls.addEventListener('start', () => {
    if (!turning.isGuessed) return
    turning.isGuessed = false
    const ahead = camera.getWorldDirection(new Vector3())
    const met = meet({ from: camera.position.toArray(), direction: ahead.toArray() })
    if (!met) return
    const distance = new Vector3(...met).sub(camera.position).dot(ahead)
    if (distance > camera.near && distance < farthest) {
      controls.target.copy(camera.position).addScaledVector(ahead, distance)
    }
  })
  return turning
}
