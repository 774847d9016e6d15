/*
 * Turns a GLB model without a skeleton into one that can be bent, and writes it to a new path. The
 * points of all surfaces are first brought into world space and joined, so that one skeleton is
 * laid for the whole figure. Then each node gets a skin of its own over the same bones, and each
 * primitive its joint indices and weights. Bones, inverse bind matrices and joint indices all
 * count in the order of the joint list, so that order must not change between the steps.
 */
import { writeFile } from 'node:fs/promises'
import type { Document, Node, Primitive, Skin } from '@gltf-transform/core'
import { EXTMeshoptCompression, KHRDracoMeshCompression } from '@gltf-transform/extensions'
import { text } from '@/frontend/lib/language/text'
import { lookingAt, type Rotation, rotate, rotationTo } from '@/frontend/lib/space/rotation'
import { minus, type Vector } from '@/frontend/lib/space/vector'
import { modelFiles, openModel } from '../models/open-model'
import { bindPoints } from './bind-points'
import { type Joint, laySkeleton, type Skeleton } from './lay-skeleton'

export interface RigOrder {
  /** Path of a GLB file. */
  model: string
  /** Where the rigged one is written. */
  path: string
}

export type Rig = Pick<Skeleton, 'anatomy'> | { problem: string }

/** A part of a model: what hangs on one of its nodes. */
interface Part {
  node: Node
  /**
   * The points are x, y, z in world space, in the order of the primitive's own vertices, so that
   * the weights found for them fit.
   */
  primitives: { primitive: Primitive; points: Float32Array }[]
}

/** Gives a model a skeleton that moves it. All else of it stays as it was. */
export async function rigModel(
  { model, path }: RigOrder,
  onProgress: (share: number) => void = () => undefined,
): Promise<Rig> {
  const files = await modelFiles()
  const document = await openModel(files, model)
  if (!document) return { problem: text('This file can’t be read as a 3D model.') }
  onProgress(0.3)
  if (document.getRoot().listSkins().length > 0)
    return { problem: text('This model has a skeleton already.') }
  // A document without a scene gives no parts and so no points, which ends in the problem below.
  const parts = partsOf(document)
  const points = joined(parts.flatMap(({ primitives }) => primitives.map((part) => part.points)))
  if (!isSpread(points)) return { problem: text('This model has no surface that a skeleton could move.') }

  const { anatomy, joints } = laySkeleton(points)
  onProgress(0.5)
  const bones = addBones(document, joints)
  for (const { node, primitives } of parts) {
    // One skin can't serve two parts, as its matrices hold the place of the node itself.
    node.setSkin(skinOf(document, bones, joints, node))
    for (const { primitive, points: own } of primitives) bind(document, primitive, own, joints)
  }
  onProgress(0.8)
  // It is written as it is used, not packed again.
  for (const extension of document.getRoot().listExtensionsUsed()) {
    if (extension instanceof KHRDracoMeshCompression || extension instanceof EXTMeshoptCompression) {
      extension.dispose()
    }
  }
  // Written last, so a model that is turned down leaves nothing at the path.
  await writeFile(path, await files.writeBinary(document))
  return { anatomy }
}

/** All that shows a surface, with its points where they are seen. */
function partsOf(document: Document): Part[] {
  const taken = new Set<unknown>()
  const parts: Part[] = []
  const scene = document.getRoot().getDefaultScene() ?? document.getRoot().listScenes()[0]
  scene?.traverse((node) => {
    let mesh = node.getMesh()
    if (!mesh) return
    if (taken.has(mesh)) {
      // Shown a second time elsewhere, it hangs on other joints there.
      mesh = mesh.clone()
      // The clone of a mesh still shares its primitives. Without copies of these, the second
      // binding would overwrite the joints and weights of the first.
      for (const primitive of mesh.listPrimitives()) {
        mesh.removePrimitive(primitive).addPrimitive(primitive.clone())
      }
      node.setMesh(mesh)
    }
    taken.add(mesh)
    const primitives = mesh.listPrimitives().flatMap((primitive) => {
      const points = placedPoints(primitive, node)
      return points ? [{ primitive, points }] : []
    })
    if (primitives.length > 0) parts.push({ node, primitives })
  })
  return parts
}

/** Lines and single points are no surface. */
const firstSurfaceMode = 4

/**
 * Gives nothing for a primitive without positions or one made of points or lines, which glTF
 * numbers 0 to 3.
 */
function placedPoints(primitive: Primitive, node: Node): Float32Array | undefined {
  const positions = primitive.getAttribute('POSITION')
  if (!positions || primitive.getMode() < firstSurfaceMode) return undefined
  const m = node.getWorldMatrix()
  const points = new Float32Array(positions.getCount() * 3)
  const point: number[] = []
  for (let index = 0; index < positions.getCount(); index++) {
    const [x = 0, y = 0, z = 0] = positions.getElement(index, point)
    for (let axis = 0; axis < 3; axis++) {
      // The matrix is stored column by column, with the shift in 12 to 14. Under a scale of 2 and
      // a shift of 3, an x of 0.5 lands at 4.
      points[index * 3 + axis] = m[axis]! * x + m[axis + 4]! * y + m[axis + 8]! * z + m[axis + 12]!
    }
  }
  return points
}

function joined(parts: Float32Array[]): Float32Array {
  const all = new Float32Array(parts.reduce((length, part) => length + part.length, 0))
  let place = 0
  for (const part of parts) {
    all.set(part, place)
    place += part.length
  }
  return all
}

/** Whether there is anything between the points. Those of broken files may lie in one place, or nowhere. */
const isSpread = (points: Float32Array): boolean =>
  points.every(Number.isFinite) && points.some((value, index) => value !== points[index % 3])

const axes: readonly Vector[] = [
  [1, 0, 0],
  [0, 1, 0],
  [0, 0, 1],
]
/**
 * Holds for rotations of length 1 only.
 */
const inverse = ([x, y, z, w]: Rotation): Rotation => [-x, -y, -z, w]

/** A bone's own z axis is the one around which it bends. */
const turnOf = ({ hinge }: Joint) => lookingAt(hinge, [0, 0, 0])

/**
 * A parent must come before its children in the list. Otherwise its bone doesn't exist yet, and
 * the child would hang on the scene with a place measured from the parent.
 */
function addBones(document: Document, joints: readonly Joint[]): Node[] {
  const bones: Node[] = []
  for (const joint of joints) {
    // Nothing is found for a root, which is then measured from the origin of the scene.
    const before = joints[joint.parent]
    const bone = document.createNode(joint.name)
    const fromBefore = (way: Vector) => (before ? rotate(way, inverse(turnOf(before))) : way)
    // Where the three axes of the joint end up, as its parent sees them; the rotation is built
    // from that.
    const [x, y, z] = axes.map((axis) => fromBefore(rotate(axis, turnOf(joint))))
    bone.setRotation([...rotationTo(x!, y!, z!)])
    bone.setTranslation([...fromBefore(minus(joint.place, before?.place ?? [0, 0, 0]))])
    const parent = bones[joint.parent]
    if (parent) parent.addChild(bone)
    else (document.getRoot().getDefaultScene() ?? document.getRoot().listScenes()[0])?.addChild(bone)
    bones.push(bone)
  }
  return bones
}

/** How a part lies to each joint while nothing is bent. */
function skinOf(document: Document, bones: Node[], joints: readonly Joint[], part: Node): Skin {
  // Viewers ignore the node's own transform once a mesh is skinned, so it has to be part of the
  // matrices.
  const m = part.getWorldMatrix()
  // Each matrix leads from the part's own space to that of the joint at rest. Only the last column
  // is a place and is measured from the joint; the other three are directions.
  const matrices = joints.flatMap((joint) => {
    const seen = (way: Vector) => rotate(way, inverse(turnOf(joint)))
    return [
      ...seen([m[0], m[1], m[2]]),
      0,
      ...seen([m[4], m[5], m[6]]),
      0,
      ...seen([m[8], m[9], m[10]]),
      0,
      ...seen(minus([m[12], m[13], m[14]], joint.place)),
      1,
    ]
  })
  const skin = document.createSkin().setSkeleton(bones[0] ?? null)
  // The place of a bone in this list is the number by which weights refer to it.
  for (const bone of bones) skin.addJoint(bone)
  return skin.setInverseBindMatrices(numbers(document, 'MAT4', new Float32Array(matrices)))
}

/**
 * Points and joints are both in world space here. Four values for each point mean that at most
 * four joints move it.
 */
function bind(document: Document, primitive: Primitive, points: Float32Array, skeleton: readonly Joint[]) {
  const { joints, weights } = bindPoints(points, skeleton)
  primitive.setAttribute('JOINTS_0', numbers(document, 'VEC4', joints))
  primitive.setAttribute('WEIGHTS_0', numbers(document, 'VEC4', weights))
}

/**
 * Uses the buffer that is there already, since a GLB file holds no more than one.
 */
function numbers(document: Document, type: 'VEC4' | 'MAT4', values: Float32Array | Uint8Array) {
  const buffer = document.getRoot().listBuffers()[0] ?? document.createBuffer()
  return document.createAccessor().setType(type).setArray(values).setBuffer(buffer)
}
