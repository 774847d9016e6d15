/*
 * Gathers the triangles of a model's scene into a single mesh, placed in the world and coloured
 * point by point. `meshOfModel` opens the file, lists what its nodes show and hands each piece to
 * `addPart`. That asks `colouring` for a function from point to colour, appends points and
 * triangles, and lets `faceOutwards` compute the normals. Normals in the file are not used.
 */
import type { Material, Node, Primitive } from '@gltf-transform/core'
import sharp from 'sharp'
import type { Vector } from '@/frontend/lib/space/vector'
import { type Colour, Mesh } from '../render/mesh'
import { modelFiles, openModel } from './open-model'

/** What shows a surface in a model file: triangles, strips and fans. */
const firstSurfaceMode = 4
/**
 * Pictures are shrunk to this before they are unpacked, which bounds the memory each one takes:
 * 2048 by 1024 becomes 512 by 256.
 */
const longestSide = 512

/** A model as it can be drawn, in the colours of its pictures; nothing of a file that can't be read. */
export async function meshOfModel(path: string): Promise<Mesh | undefined> {
  const document = await openModel(await modelFiles(), path)
  // The file may name no default scene; then its first one counts.
  const scene = document?.getRoot().getDefaultScene() ?? document?.getRoot().listScenes()[0]
  if (!scene) return undefined
  // Collected first, because `traverse` doesn't wait for asynchronous work. A mesh that several
  // nodes use appears once for each, with that node's place.
  const parts: { node: Node; primitive: Primitive }[] = []
  scene.traverse((node) => {
    for (const primitive of node.getMesh()?.listPrimitives() ?? []) parts.push({ node, primitive })
  })
  const mesh = new Mesh().paint([0.8, 0.8, 0.8], { gloss: 0.15 })
  for (const part of parts) await addPart(mesh, part)
  return mesh.triangleCount > 0 ? mesh : undefined
}

async function addPart(mesh: Mesh, { node, primitive }: { node: Node; primitive: Primitive }): Promise<void> {
  const positions = primitive.getAttribute('POSITION')
  if (!positions || primitive.getMode() !== firstSurfaceMode) return
  const colourOf = await colouring(primitive)
  // The matrix is stored column by column, so a row's values are four apart and the translation is
  // at 12 to 14.
  const m = node.getWorldMatrix()
  // Read after the last `await`: from here on nothing can interrupt, so this part's points follow
  // each other without gaps.
  const first = mesh.pointCount
  const at: number[] = []
  for (let index = 0; index < positions.getCount(); index++) {
    const [x = 0, y = 0, z = 0] = positions.getElement(index, at)
    const axis = (row: 0 | 1 | 2) => m[row] * x + m[row + 4]! * y + m[row + 8]! * z + m[row + 12]!
    // The normal starts as zeros, since `faceOutwards` adds to it.
    mesh.point(axis(0), axis(1), axis(2), 0, 0, 0, colourOf(index))
  }
  const corners = primitive.getIndices()
  const count = corners?.getCount() ?? positions.getCount()
  // Indices count from the part's own first point. Without indices, every three points in a row
  // are a triangle.
  const corner = (index: number) => first + (corners ? corners.getScalar(index) : index)
  for (let index = 0; index + 2 < count; index += 3) {
    const [a, b, c] = [corner(index), corner(index + 1), corner(index + 2)]
    // A file may name points that it doesn't have. With 4 points from 10 on, index 4 gives 14,
    // which equals `pointCount`, and the triangle is left out.
    if (Math.max(a, b, c) < mesh.pointCount) mesh.triangle(a, b, c)
  }
  faceOutwards(mesh, first)
}

/** Each point faces where the triangles around it do, the large ones most. */
function faceOutwards({ points, normals, corners, triangleCount, pointCount }: Mesh, first: number): void {
  const at = (point: number): Vector => [points[point * 3]!, points[point * 3 + 1]!, points[point * 3 + 2]!]
  for (let index = 0; index < triangleCount; index++) {
    const [a, b, c] = [corners[index * 3]!, corners[index * 3 + 1]!, corners[index * 3 + 2]!]
    // Earlier parts already have normals of length 1, and adding to them again would bend them.
    // One corner is enough to tell, as a triangle's corners all belong to the same part.
    if (a < first) continue
    const [from, one, other] = [at(a), at(b), at(c)]
    const [ux, uy, uz] = [one[0] - from[0], one[1] - from[1], one[2] - from[2]]
    const [vx, vy, vz] = [other[0] - from[0], other[1] - from[1], other[2] - from[2]]
    const normal = [uy * vz - uz * vy, uz * vx - ux * vz, ux * vy - uy * vx]
    for (const point of [a, b, c]) {
      for (let part = 0; part < 3; part++) normals[point * 3 + part]! += normal[part]!
    }
  }
  for (let point = first; point < pointCount; point++) {
    const place = point * 3
    // Points without a triangle have length 0 and keep a zero normal instead of becoming NaN.
    const length = Math.hypot(normals[place]!, normals[place + 1]!, normals[place + 2]!) || 1
    for (let part = 0; part < 3; part++) normals[place + part]! /= length
  }
}

/** The colour of each point: that of its place in the picture that lies on the model, or of the paint. */
async function colouring(primitive: Primitive): Promise<(point: number) => Colour> {
  const material = primitive.getMaterial()
  const [red = 0.8, green = 0.8, blue = 0.8] = material?.getBaseColorFactor() ?? []
  const places = primitive.getAttribute('TEXCOORD_0')
  const picture = material && places && (await pictureOf(material))
  if (!picture || !places) return () => [red, green, blue]
  const { data, width, height } = picture
  // Pictures repeat beyond 0 to 1. The second remainder is for negative values: -0.25 becomes
  // 0.75, which is column 3 of 4.
  const wrapped = (value: number, size: number) =>
    Math.min(size - 1, Math.floor((((value % 1) + 1) % 1) * size))
  const place: number[] = []
  return (point) => {
    const [u = 0, v = 0] = places.getElement(point, place)
    const at = (wrapped(v, height) * width + wrapped(u, width)) * 3
    // Roughly undoes the sRGB curve, because the base colour it is multiplied by is linear.
    const part = (shift: number) => (data[at + shift]! / 255) ** 2.2
    return [part(0) * red, part(1) * green, part(2) * blue]
  }
}

/**
 * Three bytes for each pixel, row by row. The size comes from the result, since shrinking keeps
 * the proportions.
 */
async function pictureOf(material: Material) {
  const image = material.getBaseColorTexture()?.getImage()
  if (!image) return undefined
  try {
    const { data, info } = await sharp(image)
      .resize(longestSide, longestSide, { fit: 'inside', withoutEnlargement: true })
      .removeAlpha()
      .toColourspace('srgb')
      .raw()
      .toBuffer({ resolveWithObject: true })
    return { data, width: info.width, height: info.height }
  } catch {
    // Some textures are packed in ways that only graphics cards read.
    return undefined
  }
}
