import { Group, type Material, Mesh, type Object3D, SkinnedMesh, Vector3 } from 'three'
import { clone } from 'three/addons/utils/SkeletonUtils.js'
import { modelHeight } from '@/frontend/lib/sets/stages/stage-placement'
import { loadModel } from './load-model'
import { materialsOf } from './matte'
import { modelBounds } from './model-bounds'

/** Stands a model on the ground, in the middle, as large as all others. */
export function normalizeStageModel(model: Object3D) {
  const bounds = modelBounds(model)
  if (bounds.isEmpty()) return
  const { x, y, z } = bounds.getSize(new Vector3())
  model.scale.multiplyScalar(modelHeight / Math.max(x, y, z, 0.001))
  const scaled = modelBounds(model)
  const middle = scaled.getCenter(new Vector3())
  model.position.sub(middle.setY(scaled.min.y))
}

/** A model that stands somewhere. Its parts belong to the file, and to all others that stand there. */
export interface StageModel {
  object: Object3D
  /** Gives back what only this one has. */
  release: () => void
}

export interface StageModelLoader {
  /** The model of an address, as often as it is needed. Below an opacity of 1, one sees through it. */
  place: (url: string, opacity?: number) => Promise<StageModel>
}

/** Loads the models of a stage, each file once. A failed one is asked for anew. */
export function createStageModelLoader(signal: AbortSignal): StageModelLoader {
  const files = new Map<string, Promise<Object3D>>()
  const load = async (url: string) => {
    const content = await loadModel(url, signal)
    normalizeStageModel(content)
    return new Group().add(content)
  }
  return {
    async place(url, opacity = 1) {
      const file = files.get(url) ?? load(url)
      files.set(url, file)
      file.catch(() => files.delete(url))
      const object = clone(await file)
      const materials = opacity < 1 ? makeSeeThrough(object, opacity) : []
      return {
        object,
        release() {
          for (const material of materials) material.dispose()
          object.traverse((part) => part instanceof SkinnedMesh && part.skeleton.dispose())
        },
      }
    },
  }
}

/** Gives the materials that were made for it. */
function makeSeeThrough(model: Object3D, opacity: number): Material[] {
  const copies = new Map<Material, Material>()
  const copyOf = (material: Material) => {
    const copy =
      copies.get(material) ??
      Object.assign(material.clone(), {
        opacity: material.opacity * opacity,
        transparent: true,
        depthWrite: false,
      })
    copies.set(material, copy)
    return copy
  }
  model.traverse((part) => {
    if (!(part instanceof Mesh)) return
    const shown = materialsOf(part).map(copyOf)
    part.material = Array.isArray(part.material) ? shown : shown[0]
  })
  return [...copies.values()]
}
