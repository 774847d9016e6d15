/*
 * Checks that models of either kind end up with the same bounds after normalizing, whether their
 * places come from the mesh or from a bone.
 */
import {
  Bone,
  Box3,
  BoxGeometry,
  Float32BufferAttribute,
  Group,
  Mesh,
  type Object3D,
  Skeleton,
  SkinnedMesh,
  Uint16BufferAttribute,
} from 'three'
import { expect, test } from 'vitest'
import { normalizeStageModel } from './stage-models'

/**
 * Reaches from 1 to 5 in height, away from the ground and the middle.
 */
const box = () => new BoxGeometry(2, 4, 1).translate(10, 3, 5)

/** Hangs on a bone that is moved, but not bent. */
function skinned(): Object3D {
  const geometry = box()
  const { count } = geometry.getAttribute('position')
  geometry.setAttribute('skinIndex', new Uint16BufferAttribute(new Uint16Array(count * 4), 4))
  // Four weights for each corner, of which the first counts fully: all follow bone 0.
  const weights = Array.from({ length: count * 4 }, (_, index) => (index % 4 === 0 ? 1 : 0))
  geometry.setAttribute('skinWeight', new Float32BufferAttribute(weights, 4))
  const bone = new Bone()
  bone.position.set(10, 1, 5)
  const mesh = new SkinnedMesh(geometry)
  const model = new Group().add(mesh, bone)
  model.updateMatrixWorld()
  // Binding keeps the inverse of the bone's present world matrix, so the matrices have to be
  // worked out before.
  mesh.bind(new Skeleton([bone]))
  // As it comes from a file, whose places nobody has worked out yet.
  bone.matrixWorld.identity()
  return model
}

test.each<[string, Object3D]>([
  ['a plain model', new Group().add(new Mesh(box()))],
  ['a model with bones', skinned()],
])('%s stands on the ground, in the middle, 1.65 m tall', (_, model) => {
  normalizeStageModel(model)
  model.updateMatrixWorld(true)
  const { min, max } = new Box3().setFromObject(model, true)
  const sides = [...min.toArray(), ...max.toArray()].map((value) => Number(value.toFixed(2)) + 0)
  // The height of 4 becomes 1.65, a scale of 0.4125. Half the width is then 0.41, half the depth
  // 0.21.
  expect(sides).toEqual([-0.41, 0, -0.21, 0.41, 1.65, 0.21])
})
