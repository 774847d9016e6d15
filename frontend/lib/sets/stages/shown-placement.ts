import type { Vector } from '@/frontend/lib/space/vector'
import type { StagePlacement } from './stage-placement'

const sideways = { left: -Math.PI / 2, right: Math.PI / 2 }

/** Where a model faces, as seen from a camera. Right below it, whoever looks at the camera turns no further. */
export function shownYaw({ facingMode, rotationY, position }: StagePlacement, camera: Vector, last: number) {
  if (facingMode === 'left' || facingMode === 'right') return sideways[facingMode]
  if (facingMode !== 'camera') return rotationY
  const [x, z] = [camera[0] - position[0], camera[2] - position[2]]
  return x * x + z * z > 1e-6 ? Math.atan2(x, z) : last
}

/** Models of other clients may grow a little with their distance, so that they don't get lost. */
export function shownScale(placement: StagePlacement, camera: Vector): number {
  const { autoPerspectiveScale, baseScale, scale, position } = placement
  if (!autoPerspectiveScale) return scale
  const distance = Math.hypot(camera[0] - position[0], camera[1] - position[1], camera[2] - position[2])
  return (baseScale || scale) * Math.min(Math.max(1 + (distance - 4) * 0.06, 0.75), 1.35)
}
