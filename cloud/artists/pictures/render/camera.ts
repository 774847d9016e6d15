import { cross, dot, minus, plus, times, unit, type Vector } from '@/frontend/lib/space/vector'

export interface View {
  eye: Vector
  target: Vector
  /** Height of the picture's angle, in radians. */
  angle: number
  /** Radians by which the horizon is tilted. */
  roll?: number
}

export interface Camera {
  eye: Vector
  right: Vector
  up: Vector
  forward: Vector
  /** Half the height of a picture one metre away. */
  reach: number
}

export function cameraOf({ eye, target, angle, roll = 0 }: View): Camera {
  const forward = unit(minus(target, eye))
  const level = unit(cross(forward, Math.abs(forward[1]) > 0.999 ? [0, 0, -1] : [0, 1, 0]))
  const upright = cross(level, forward)
  const right = plus(times(level, Math.cos(roll)), times(upright, Math.sin(roll)))
  return { eye, right, up: cross(right, forward), forward, reach: Math.tan(angle / 2) }
}

/** What the camera would see of a world mirrored in a surface at that height. */
export function mirrored({ eye, right, up, forward, reach }: Camera, height: number): Camera {
  const flip = ([x, y, z]: Vector): Vector => [x, -y, z]
  return {
    eye: [eye[0], 2 * height - eye[1], eye[2]],
    right: flip(right),
    up: flip(up),
    forward: flip(forward),
    reach,
  }
}

/** Where in a picture of that shape a point appears, from 0 to 1, and how far away it lies. */
export function project(
  camera: Camera,
  point: Vector,
  shape: number,
): { x: number; y: number; depth: number } {
  const way = minus(point, camera.eye)
  const depth = dot(way, camera.forward)
  const scale = 0.5 / (camera.reach * Math.max(depth, 1e-6))
  return {
    x: 0.5 + (dot(way, camera.right) * scale) / shape,
    y: 0.5 - dot(way, camera.up) * scale,
    depth,
  }
}
