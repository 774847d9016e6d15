import sharp from 'sharp'
import type { PictureSize } from '@/cloud/artists/picture-size'
import type { AtlasCamera } from '@/frontend/lib/sets/building/atlas-camera'
import { compose } from '../compose'
import { type Idea, readIdea } from '../idea'
import type { Known } from '../known'
import { cameraOf } from '../render/camera'
import { develop } from '../render/develop'
import { render } from '../render/render'
import { findVisible } from '../render/visibility'
import { styled } from '../styles/all-styles'
import { bytesOf, sheetOf } from '../styles/sheet'
import { type Depth, writeDepth } from './depth-picture'
import { type LayoutWorld, openLayout } from './layout-world'
import { setCameraOf, viewOf } from './set-view'

/** What a picture was drawn from. Made again, it is the same little world. */
export type World = DescribedWorld | LayoutWorld

export interface DescribedWorld {
  prompt: string
  known?: readonly Known[]
  seed: number
  take: number
  /** The picture's width by its height. */
  shape: number
  /** A set: the place as a whole, and nobody in it. */
  isSet?: boolean
}

export interface PhotographOrder {
  world: World
  size: PictureSize
  /** Without one, the picture is taken as the world was composed for. */
  camera?: AtlasCamera
  /** Paths of the picture and of the distances in it. */
  picture: string
  depth?: string
}

/** Takes a picture of a world and gives its camera. */
export async function photographWorld(order: PhotographOrder): Promise<AtlasCamera> {
  const { world, size, camera, picture, depth } = order
  const { width, height } = size
  const { composition, idea } = 'objects' in world ? await openLayout(world, deserted) : openWorld(world)
  const { style } = idea
  const view = camera ? viewOf(camera) : composition.scene.view
  const taken = render({ ...composition.scene, view }, width, height)
  // What differs from picture to picture, such as its focus, would lie on the set as a stain.
  const development = { ...composition.development, blur: 0, vignette: 0 }
  const sheet = sheetOf(develop(taken, development), width, height, taken)
  const colours = bytesOf(style ? styled[style](sheet) : sheet)
  await sharp(colours, { raw: { width, height, channels: 3 } })
    .png()
    .toFile(picture)
  if (depth) await writeDepth(depth, taken.depth, size)
  return camera ?? setCameraOf(view, size)
}

function openWorld({ prompt, known, seed, take, shape, isSet }: DescribedWorld) {
  const idea = readIdea(prompt, seed, take, known)
  if (isSet) Object.assign(idea, deserted)
  return { composition: compose(idea, shape), idea }
}

const deserted: Partial<Idea> = { people: [], roles: [], seat: undefined, framing: 'wide', isDeserted: true }

/** The distances in the picture of a world after it was cut to another size around its middle, with its camera. */
export function measureWorld(
  world: DescribedWorld,
  size: PictureSize,
): { depth: Depth; camera: AtlasCamera } {
  const { view, mesh } = openWorld(world).composition.scene
  const { width, height } = size
  // Where the picture was wider than it is now, it has kept its height.
  const kept = Math.min(1, world.shape / (width / height))
  const taken = { ...view, angle: 2 * Math.atan(Math.tan(view.angle / 2) * kept) }
  const { triangles, nearness } = findVisible(mesh, cameraOf(taken), width, height)
  const depth = Float32Array.from(nearness, (near, index) => (triangles[index] === 0 ? Infinity : 1 / near))
  return { depth, camera: setCameraOf(taken, size) }
}
