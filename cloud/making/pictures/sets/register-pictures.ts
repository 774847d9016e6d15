import sharp from 'sharp'
import type { PictureSize } from '@/cloud/making/picture-size'
import { type AtlasCamera, atlasCameraAt, uprightRotation } from '@/frontend/lib/sets/atlas-camera'
import { rotate } from '@/frontend/lib/space/rotation'
import { plus, times } from '@/frontend/lib/space/vector'
import { smoothed } from '../moving/layers'
import { shapesOf } from '../moving/travel'
import { readShapes } from '../references/kept-shapes'
import { type Depth, writeDepth } from './depth-picture'
import { measureWorld, type DescribedWorld } from './photograph-world'
import { setCameraOf } from './set-view'

export interface RegisterOrder {
  size: PictureSize
  pictures: readonly {
    /** Path of the picture that is given, and of the view that is made of it. */
    from: string
    picture: string
    depth: string
    /** What it was drawn from, if it was drawn here. */
    world?: DescribedWorld
  }[]
}

export interface Registered {
  picture: string
  depth: string
  camera: AtlasCamera
  /** Further views can be taken of its world. */
  isInWorld: boolean
}

/** Metres between cameras of which nobody knows where they stood. */
const apart = 0.5

/**
 * Cuts pictures to one size and finds the distances in them and their cameras. The first one's world is that of the set.
 * Whatever doesn't show it stands beside the first camera.
 */
export async function registerPictures({ size, pictures }: RegisterOrder): Promise<Registered[]> {
  const results: Registered[] = []
  const setWorld = JSON.stringify(pictures[0]?.world)
  for (const [index, { from, picture, depth, world }] of pictures.entries()) {
    const { data, info } = await sharp(from)
      .autoOrient()
      .flatten({ background: '#d9d4cb' })
      .resize(size.width, size.height, { fit: 'cover' })
      .toColourspace('srgb')
      .removeAlpha()
      .raw()
      .toBuffer({ resolveWithObject: true })
    await sharp(data, { raw: { ...size, channels: 3 } })
      .png()
      .toFile(picture)
    const measured = world && measureWorld(world, size)
    await writeDepth(depth, measured?.depth ?? (await guessDepth(from, data, info)), size)
    const isInWorld = measured !== undefined && JSON.stringify(world) === setWorld
    const first = results[0]?.camera
    const camera =
      isInWorld || !first ? (measured?.camera ?? usualCamera(size)) : beside(first, index * apart)
    results.push({ picture, depth, camera, isInWorld })
  }
  return results
}

/** A person who holds the camera straight. */
const usualCamera = (size: PictureSize) =>
  setCameraOf({ eye: [0, 1.6, 0], target: [0, 1.6, -1], angle: 0.87 }, size)

function beside(camera: AtlasCamera, metres: number): AtlasCamera {
  const rotation = uprightRotation(camera)
  const place = plus(camera.extrinsics.position, times(rotate([1, 0, 0], rotation), metres))
  return atlasCameraAt(place, rotation, camera.intrinsics)
}

/** Metres to the nearest thing in a picture of which only the order of things is known. */
const usualNearest = 2.8
const sky = 250

async function guessDepth(path: string, colours: Buffer, size: PictureSize): Promise<Depth> {
  const { width, height } = size
  const whole = await sharp(path).autoOrient().metadata()
  const scale = Math.max(width / whole.width, height / whole.height)
  const shapes = await shapesOf(path, colours, {
    width,
    height,
    cropOffsetLeft: (width - whole.width * scale) / 2,
    cropOffsetTop: (height - whole.height * scale) / 2,
  })
  // A guessed outline would tear things apart as soon as the camera moves.
  const nearness = (await readShapes(path))
    ? shapes.nearness
    : smoothed(shapes.nearness, width, height, Math.round(height / 10))
  const nearest = nearness.reduce((most, near) => Math.max(most, near), 1e-6)
  return nearness.map((near) => {
    const distance = (usualNearest * nearest) / near
    return distance < sky ? distance : Infinity
  })
}
