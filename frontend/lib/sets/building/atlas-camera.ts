import { lookingAt, rotate, type Rotation } from '@/frontend/lib/space/rotation'
import { vectorIn } from '@/frontend/lib/space/stored-vector'
import { minus, plus, times, type Vector } from '@/frontend/lib/space/vector'
import { isRecord } from '@/frontend/lib/values/json-record'
import { numberIn } from '@/frontend/lib/values/stored-values'

/** A calibrated camera: where it stands in a set, and its lens. */
export interface AtlasCamera {
  extrinsics: {
    position: Vector
    quaternion: Rotation
    /** The camera's own axes. "rub": x right, y up, z backward. "rdf": x right, y down, z forward. */
    coordinateSystem: 'rub' | 'rdf'
  }
  intrinsics: AtlasLens
}

/** In pixels of the picture. The principal point is measured from its top left corner. */
export interface AtlasLens {
  fx: number
  fy: number
  cx: number
  cy: number
  width: number
  height: number
}

export const viewFrame = { width: 1280, height: 720 }

/** None where the place or the lens can't be read: whatever was drawn with it would show something else. */
export function readAtlasCamera(stored: unknown): AtlasCamera | undefined {
  const { extrinsics, intrinsics } = isRecord(stored) ? stored : {}
  if (!isRecord(extrinsics) || !isRecord(intrinsics)) return undefined
  const position = vectorIn(extrinsics.position, [Number.NaN, Number.NaN, Number.NaN])
  const quaternion = Array.isArray(extrinsics.quaternion) ? extrinsics.quaternion.map(numberIn) : []
  const [x, y, z, w] = quaternion
  const [fx, fy, width, height] = ['fx', 'fy', 'width', 'height'].map((field) => numberIn(intrinsics[field]))
  if (position.some(Number.isNaN) || quaternion.length !== 4) return undefined
  if (x === undefined || y === undefined || z === undefined || w === undefined || !(x || y || z || w))
    return undefined
  if (!isLength(fx) || !isLength(fy) || !isLength(width) || !isLength(height)) return undefined
  return {
    extrinsics: {
      position,
      quaternion: [x, y, z, w],
      coordinateSystem: extrinsics.coordinateSystem === 'rdf' ? 'rdf' : 'rub',
    },
    intrinsics: {
      fx,
      fy,
      cx: numberIn(intrinsics.cx) ?? width / 2,
      cy: numberIn(intrinsics.cy) ?? height / 2,
      width,
      height,
    },
  }
}

const isLength = (value: number | undefined): value is number => value !== undefined && value > 0

/** The camera's rotation with y up, looking along its own −z, as 3D engines take it. */
export function uprightRotation({ extrinsics }: AtlasCamera): Rotation {
  const [x, y, z, w] = extrinsics.quaternion
  return extrinsics.coordinateSystem === 'rdf' ? [w, z, -y, -x] : [x, y, z, w]
}

/** Degrees from the top of the picture to its bottom. */
export const verticalFov = ({ fy, height }: AtlasLens): number =>
  (Math.atan(height / (2 * fy)) * 360) / Math.PI

/** The lens as a projection of 3D engines, row by row, for columns on its right. */
export function projectionOf({ fx, fy, cx, cy, width, height }: AtlasLens, near: number, far: number) {
  const depth = far - near
  return [
    [(2 * fx) / width, 0, 1 - (2 * cx) / width, 0],
    [0, (2 * fy) / height, (2 * cy) / height - 1, 0],
    [0, 0, -(far + near) / depth, (-2 * far * near) / depth],
    [0, 0, -1, 0],
  ].flat()
}

/** A lens for pictures of the usual frame, by its vertical field of view in degrees. */
export function lensOf(fov: number): AtlasLens {
  const { width, height } = viewFrame
  const focal = height / 2 / Math.tan((fov * Math.PI) / 360)
  return { fx: focal, fy: focal, cx: width / 2, cy: height / 2, width, height }
}

export const atlasCameraAt = (
  position: Vector,
  quaternion: Rotation,
  intrinsics: AtlasLens,
): AtlasCamera => ({ extrinsics: { position, quaternion, coordinateSystem: 'rub' }, intrinsics })

export const cameraLookingAt = (position: Vector, target: Vector, fov: number): AtlasCamera =>
  atlasCameraAt(position, lookingAt(position, target), lensOf(fov))

/** Depth can only be told from pictures that were taken from different places. */
export function viewsHaveDistinctPositions(cameras: readonly AtlasCamera[]): boolean {
  const [first, ...others] = cameras.map(({ extrinsics }) => extrinsics.position)
  return first !== undefined && others.some((position) => Math.hypot(...minus(position, first)) > 0.001)
}

/** Six cameras beside the given one, up to `offset` away on either side. */
export function lateralCameraTargets(camera: AtlasCamera, offset: number): AtlasCamera[] {
  const { extrinsics, intrinsics } = camera
  const right = rotate([1, 0, 0], extrinsics.quaternion)
  const { width, height } = intrinsics
  return [-3, -2, -1, 1, 2, 3].map((step) => ({
    extrinsics: {
      ...extrinsics,
      position: plus(extrinsics.position, times(right, (step * offset) / 3)),
    },
    intrinsics: { ...intrinsics, cx: width / 2, cy: height / 2 },
  }))
}
