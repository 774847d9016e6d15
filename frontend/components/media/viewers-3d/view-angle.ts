import type { SplatViewCamera } from '@/frontend/lib/sets/building/start-camera'

export type Lens = Pick<SplatViewCamera, 'fov' | 'aspect'>

/** The angle from top to bottom, in degrees, at which a narrow view shows no less to the sides than a square one. */
export function viewAngle(angle: number, aspect: number): number {
  const half = Math.tan((angle * Math.PI) / 360) / Math.min(aspect, 1)
  return (Math.atan(half) * 360) / Math.PI
}

/** The same at which a view shows all the height of a picture, or less of it where it would else show what lies beside it. */
export function angleWithin({ fov, aspect: shape = Infinity }: Lens, aspect: number): number {
  const half = Math.tan((fov * Math.PI) / 360) * Math.min(shape / aspect, 1)
  return (Math.atan(half) * 360) / Math.PI
}
