import sharp from 'sharp'
import type { PictureSize } from '@/cloud/artists/picture-size'
import { type AtlasCamera, atlasCameraAt, uprightRotation } from '@/frontend/lib/sets/building/atlas-camera'
import { rotate } from '@/frontend/lib/space/rotation'
import { plus, times } from '@/frontend/lib/space/vector'
import { smoothed } from '../moving/layers'
import { shapesOf } from '../moving/travel'
import { figureMask } from '../references/cut-out'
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
    const data = await sharp(from)
      .autoOrient()
      .flatten({ background: '#d9d4cb' })
      .resize(size.width, size.height, { fit: 'cover' })
      .toColourspace('srgb')
      .removeAlpha()
      .raw()
      .toBuffer()
    await sharp(data, { raw: { ...size, channels: 3 } })
      .png()
      .toFile(picture)
    const measured = world && measureWorld(world, size)
    await writeDepth(depth, measured?.depth ?? (await findDepth(from, data, size)), size)
    const isInWorld = measured !== undefined && JSON.stringify(world) === setWorld
    const first = results[0]?.camera
    const camera =
      isInWorld || !first ? (measured?.camera ?? usualCamera(size)) : beside(first, index * apart)
    results.push({ picture, depth, camera, isInWorld })
  }
  return results
}

const [eyeHeight, usualAngle] = [1.6, 0.87]

/** A person who holds the camera straight. */
const usualCamera = (size: PictureSize) =>
  setCameraOf({ eye: [0, eyeHeight, 0], target: [0, eyeHeight, -1], angle: usualAngle }, size)

function beside(camera: AtlasCamera, metres: number): AtlasCamera {
  const rotation = uprightRotation(camera)
  const place = plus(camera.extrinsics.position, times(rotate([1, 0, 0], rotation), metres))
  return atlasCameraAt(place, rotation, camera.intrinsics)
}

/** Metres to the nearest thing in a picture of which only the order of things is known. */
const usualNearest = 2.8
const sky = 250

async function findDepth(path: string, colours: Buffer, size: PictureSize): Promise<Depth> {
  if (!(await readShapes(path))) return guessDepth(colours, size)
  const { width, height } = size
  const whole = await sharp(path).autoOrient().metadata()
  const scale = Math.max(width / whole.width, height / whole.height)
  const { nearness } = await shapesOf(path, colours, {
    width,
    height,
    cropOffsetLeft: (width - whole.width * scale) / 2,
    cropOffsetTop: (height - whole.height * scale) / 2,
  })
  const nearest = nearness.reduce((most, near) => Math.max(most, near), 1e-6)
  return nearness.map((near) => {
    const distance = (usualNearest * nearest) / near
    return distance < sky ? distance : Infinity
  })
}

/** Metres to what stands behind everything, where nobody knows better. */
const backdrop = 11

/** Most pictures show a floor up to a backdrop, and somebody who stands on it. */
async function guessDepth(colours: Buffer, { width, height }: PictureSize): Promise<Depth> {
  const figure = await figureMask(colours, width, height)
  const rise = (2 * Math.tan(usualAngle / 2)) / eyeHeight
  const floorAt = (row: number) => Math.max(1 / backdrop, (row / height - 0.5) * rise)
  const feet = figure.findLastIndex((strength) => strength > 200)
  const stands = floorAt(feet < 0 ? 0 : Math.floor(feet / width))
  const nearness = Float32Array.from(figure, (strength, index) => {
    const floor = floorAt(Math.floor(index / width))
    return floor + ((Math.max(stands, floor) - floor) * strength) / 255
  })
  // A guessed outline would tear things apart as soon as the camera moves.
  return smoothed(nearness, width, height, Math.round(height / 14)).map((near) => 1 / near)
}
