import type { PictureSize } from '@/cloud/artists/picture-size'
import { type AtlasCamera, atlasCameraAt, uprightRotation } from '@/frontend/lib/sets/building/atlas-camera'
import { rotate, rotationTo } from '@/frontend/lib/space/rotation'
import { dot, plus, times } from '@/frontend/lib/space/vector'
import { type Camera, cameraOf, type View } from '../render/camera'

/** How pictures are taken with a calibrated camera. Its lens looks through the middle of the picture. */
export function viewOf(camera: AtlasCamera): View {
  const { position: eye } = camera.extrinsics
  const { fy, height } = camera.intrinsics
  const rotation = uprightRotation(camera)
  const target = plus(eye, rotate([0, 0, -1], rotation))
  const view = { eye, target, angle: 2 * Math.atan(height / 2 / fy) }
  const level = cameraOf(view)
  const right = rotate([1, 0, 0], rotation)
  return { ...view, roll: Math.atan2(dot(right, level.up), dot(right, level.right)) }
}

/** The calibrated camera that takes the same picture. */
export function setCameraOf(view: View, { width, height }: PictureSize): AtlasCamera {
  const { eye, right, up, forward, reach } = cameraOf(view)
  const focal = height / 2 / reach
  const lens = { fx: focal, fy: focal, cx: width / 2, cy: height / 2, width, height }
  return atlasCameraAt(eye, rotationTo(right, up, times(forward, -1)), lens)
}

/** Where a point of a picture lies, by its distance along the line of sight. */
export function placeOf({ eye, right, up, forward, reach }: Camera, { width, height }: PictureSize) {
  const pixel = (2 * reach) / height
  return (x: number, y: number, depth: number) => {
    const across = (x - width / 2) * pixel * depth
    const above = (height / 2 - y) * pixel * depth
    return plus(eye, plus(times(forward, depth), plus(times(right, across), times(up, above))))
  }
}
