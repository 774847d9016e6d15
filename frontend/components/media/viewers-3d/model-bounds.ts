import { Box3, type Object3D } from 'three'

/** The box around a model. The shape of one with a skeleton depends on where its bones are, also right after loading. */
export function modelBounds(model: Object3D): Box3 {
  model.updateMatrixWorld(true)
  return new Box3().setFromObject(model)
}
