import type { PerspectiveCamera } from 'three'
import {
  type AtlasCamera,
  atlasCameraAt,
  type AtlasLens,
  lensOf,
  projectionOf,
  uprightRotation,
  verticalFov,
} from '@/frontend/lib/sets/building/atlas-camera'

const lenses = new WeakMap<PerspectiveCamera, AtlasLens>()

/** The lens of the layout camera that was last looked through. */
export const givenLens = (camera: PerspectiveCamera): AtlasLens | undefined => lenses.get(camera)

/** Looks through a layout camera, with its own lens. */
export function applyAtlasCamera(camera: PerspectiveCamera, atlas: AtlasCamera) {
  camera.position.set(...atlas.extrinsics.position)
  camera.quaternion.set(...uprightRotation(atlas)).normalize()
  lenses.set(camera, { ...atlas.intrinsics })
  applyLens(camera)
}

/** The engine's own lens would fill the view, whatever the camera's pictures look like. */
export function applyLens(camera: PerspectiveCamera) {
  const lens = lenses.get(camera)
  if (!lens) return
  camera.fov = verticalFov(lens)
  camera.aspect = lens.width / lens.height
  const values = projectionOf(lens, camera.near, camera.far) as Parameters<typeof camera.projectionMatrix.set>
  camera.projectionMatrix.set(...values)
  camera.projectionMatrixInverse.copy(camera.projectionMatrix).invert()
  camera.updateMatrixWorld()
}

export const toAtlasCamera = (camera: PerspectiveCamera): AtlasCamera =>
  atlasCameraAt(camera.position.toArray(), camera.quaternion.toArray(), {
    ...(lenses.get(camera) ?? lensOf(camera.fov)),
  })
