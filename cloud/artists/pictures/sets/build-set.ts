import { writeFile } from 'node:fs/promises'
import sharp from 'sharp'
import type { AtlasCamera } from '@/frontend/lib/sets/building/atlas-camera'
import { rotationTo } from '@/frontend/lib/space/rotation'
import { cross, dot, minus, plus, times, unit, type Vector } from '@/frontend/lib/space/vector'
import { type Camera, cameraOf } from '../render/camera'
import { type Depth, readDepth } from './depth-picture'
import { placeOf, viewOf } from './set-view'
import { type Splat, spzOf } from './spz'

export interface BuildOrder {
  /** Paths of pictures and of the distances in them. */
  views: readonly { picture: string; depth: string; camera: AtlasCamera }[]
  /** About how many splats the set may have. */
  count: number
  path: string
}

interface View {
  width: number
  height: number
  camera: Camera
  /** Pixels for a metre that is one metre away. */
  focal: number
  depth: Depth
  picture: string
  place: ReturnType<typeof placeOf>
  /** How many splats each pixel deserves, compared with others. 0 is what another view shows already. */
  weights: Float32Array
}

/** Throws the pixels of all views into space and writes what they make as an SPZ file. */
export async function buildSet({ views: given, count, path }: BuildOrder): Promise<void> {
  const views: View[] = []
  for (const { picture, depth, camera } of given) {
    const { width, height, fy: focal } = camera.intrinsics
    const taken = cameraOf(viewOf(camera))
    const distances = await readDepth(depth)
    const place = placeOf(taken, { width, height })
    const view = { width, height, focal, camera: taken, depth: distances, picture, place }
    views.push({ ...view, weights: newPixels(view, views) })
  }
  const total = views.reduce(
    (sum, { weights }) => sum + weights.reduce((part, weight) => part + weight, 0),
    0,
  )
  const share = Math.min(1, count / total)
  const room: Room = { middle: views[0]?.camera.eye ?? [0, 0, 0], sky: skyOf(views) }
  const splats: Splat[] = []
  for (const view of views) await throwPixels(view, share, room, splats)
  await writeFile(path, spzOf(splats))
}

/** Nothing is to be seen in the sky, so few splats make it. */
const skyWeight = 0.12

function newPixels(
  { width, height, depth, place }: Omit<View, 'weights'>,
  others: readonly View[],
): Float32Array {
  return depth.map((distance, index) => {
    const isSky = distance === Infinity
    const at = place((index % width) + 0.5, Math.floor(index / width) + 0.5, isSky ? skyDistance : distance)
    const isShown = others.some((other) => shows(other, at, isSky, height / other.height))
    return isShown ? 0 : isSky ? skyWeight : 1
  })
}

/** Whether a view shows a place, and nearly as finely as one whose pixels are `finer` times smaller. */
function shows(
  { width, height, focal, camera, depth }: View,
  at: Vector,
  isSky: boolean,
  finer: number,
): boolean {
  const way = minus(at, camera.eye)
  const far = dot(way, camera.forward)
  if (far <= 0 || finer > 2) return false
  const x = Math.floor(width / 2 + (dot(way, camera.right) / far) * focal)
  const y = Math.floor(height / 2 - (dot(way, camera.up) / far) * focal)
  if (x < 0 || y < 0 || x >= width || y >= height) return false
  const seen = depth[y * width + x]!
  return isSky ? seen === Infinity : Math.abs(seen - far) < 0.03 + far * 0.04
}

/** Each splat overlaps its neighbours by so much that no gap shows between them. */
const overlap = 0.72
/** The sky is the same all around, so it may run together. */
const skyOverlap = 1.1
/** Between neighbouring pixels, surfaces change their distance by less than this share. Anything else is an edge. */
const edge = 0.04
/** How many times longer than wide a spot may be. */
const longest = 9

async function throwPixels(view: View, share: number, { middle, sky }: Room, splats: Splat[]): Promise<void> {
  const { width, height, weights, depth, place, camera, focal, picture } = view
  const usualGap = 1 / Math.sqrt(share)
  const whole = sharp(picture).removeAlpha().toColourspace('srgb')
  const colours = await (usualGap > 1.6 ? whole.blur(usualGap * 0.3) : whole).raw().toBuffer()
  for (let y = 0, index = 0; y < height; y++) {
    for (let x = 0; x < width; x++, index++) {
      const chance = weights[index]! * share
      // These steps spread evenly over a plane, whatever part of them is taken.
      if ((x * 0.754_877_666 + y * 0.569_840_291) % 1 >= chance) continue
      const gap = 1 / Math.sqrt(chance)
      const isSky = depth[index] === Infinity
      const distance = isSky ? skyDistance : depth[index]!
      const at = place(x + 0.5, y + 0.5, distance)
      const usual = (distance / focal) * gap * (isSky ? skyOverlap : overlap)
      const { size, axes } = isSky
        ? facing(camera, usual)
        : (surfaceAt(view, x, y, at, gap * overlap) ?? facing(camera, usual))
      const far = Math.hypot(...minus(at, middle))
      const nearer = (isSky ? sky : settled(far)) / far
      splats.push({
        at: plus(middle, times(minus(at, middle), nearer)),
        size: times(size, nearer),
        rotation: rotationTo(...axes),
        colour: [colours[index * 3]! / 255, colours[index * 3 + 1]! / 255, colours[index * 3 + 2]! / 255],
        opacity: 0.98,
      })
    }
  }
}

type Spot = { size: Vector; axes: [Vector, Vector, Vector] }

const facing = ({ right, up, forward }: Camera, size: number): Spot => ({
  size: [size, size, size * 0.2],
  axes: [right, up, times(forward, -1)],
})

/** A flat spot that lies on the surface around a pixel; none at edges. `reach` is its size in pixels. */
function surfaceAt(
  { width, height, depth, place, focal }: View,
  x: number,
  y: number,
  at: Vector,
  reach: number,
) {
  const here = depth[y * width + x]!
  const usualPixel = here / focal
  const along = (dx: number, dy: number): Vector | undefined => {
    const steps = [1, -1].flatMap((way) => {
      const [column, row] = [x + dx * way, y + dy * way]
      if (column < 0 || row < 0 || column >= width || row >= height) return []
      const there = depth[row * width + column]!
      const change = Math.abs(there - here) / here
      return change < edge
        ? { change, step: times(minus(place(column + 0.5, row + 0.5, there), at), way) }
        : []
    })
    return steps.toSorted((one, other) => one.change - other.change)[0]?.step
  }
  const [across, down] = [along(1, 0), along(0, 1)]
  if (!across || !down) return undefined
  const first = unit(across)
  const normal = unit(cross(first, down))
  const second = cross(normal, first)
  // Seen from the side, a spot on a steep slope would else be a long needle.
  const most = usualPixel * longest
  const long = Math.min(most, Math.hypot(...across)) * reach
  const wide = Math.min(most, Math.abs(dot(down, second))) * reach
  const spot: Spot = { size: [long, wide, Math.min(long, wide) * 0.2], axes: [first, second, normal] }
  return spot
}

interface Room {
  middle: Vector
  /** Metres to the sky. */
  sky: number
}

/** Metres up to which all keeps its place. */
const near = 40
/** Before it is known where the sky ends up, it is beyond everything. */
const skyDistance = 10_000

/** What lies far off moves in, so that a set with mountains stays at hand. */
const settled = (distance: number) => (distance <= near ? distance : near * (1 + Math.log(distance / near)))

/** The sky stands right behind the things: seen through the windows of a room, it would else be all of the set's size. */
function skyOf(views: readonly View[]): number {
  const distances = views.flatMap(({ depth }) => {
    const known = depth.filter((distance, index) => index % 37 === 0 && distance !== Infinity).toSorted()
    return known.at(Math.floor(known.length * 0.98)) ?? []
  })
  return settled(Math.max(...distances, 5)) * 1.2
}
