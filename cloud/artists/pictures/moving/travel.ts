import sharp, { type OutputInfo, type Region } from 'sharp'
import { figureMask } from '../references/cut-out'
import { readShapes } from '../references/kept-shapes'
import type { Shift } from './camera-moves'
import { filledBehind, softly } from './layers'
import { paintedPart } from './painted-part'

/** A picture that a camera can move through: a figure in front of a background that goes on behind it. */
export interface Stage {
  width: number
  height: number
  background: Uint8Array
  /** From 0, the sky, to 1, the nearest thing. It changes gently, so that nothing bends. */
  nearness: Float32Array
  figure: Uint8Array
  /** How much of each point the figure covers, from 0 to 1, and within which frame it lies. */
  cover: Float32Array
  bounds: { left: number; right: number; top: number; bottom: number }
  /** How near the figure is: movements turn around it. */
  focus: number
}

/** A picture as a clip of that size shows it: what draws the eye stays in it. */
export async function openFrame(path: string, width: number, height: number) {
  const painted = await paintedPart(path)
  const picture = sharp(path).autoOrient()
  const { data, info } = await (painted ? picture.extract(painted) : picture)
    .flatten({ background: '#d9d4cb' })
    .resize(width, height, { fit: 'cover', position: 'attention' })
    .toColourspace('srgb')
    .raw()
    .toBuffer({ resolveWithObject: true })
  return { data, info, painted }
}

export async function openStage(path: string, width: number, height: number): Promise<Stage> {
  const { data: figure, info, painted } = await openFrame(path, width, height)
  const { nearness, cover } = await shapesOf(path, figure, info, painted)
  const bounds = { left: width, right: -1, top: height, bottom: -1 }
  let sum = 0
  let weight = 0
  for (let index = 0; index < cover.length; index++) {
    if (cover[index]! < 0.02) continue
    sum += nearness[index]! * cover[index]!
    weight += cover[index]!
    bounds.left = Math.min(bounds.left, index % width)
    bounds.right = Math.max(bounds.right, index % width)
    bounds.top = Math.min(bounds.top, Math.floor(index / width))
    bounds.bottom = Math.max(bounds.bottom, Math.floor(index / width))
  }
  // Whoever is cut off by an edge goes on beyond it.
  if (bounds.bottom >= height - 2) bounds.bottom = Infinity
  if (bounds.right >= width - 2) bounds.right = Infinity
  if (bounds.left <= 1) bounds.left = -Infinity
  return {
    width,
    height,
    ...filledBehind(figure, nearness, cover, width, height),
    figure,
    cover,
    bounds,
    focus: weight > 0 ? sum / weight : 0.25,
  }
}

/** Depth and figure as the file tells them, or as they can be guessed. */
export async function shapesOf(
  path: string,
  colours: Buffer,
  {
    width,
    height,
    cropOffsetLeft = 0,
    cropOffsetTop = 0,
  }: Pick<OutputInfo, 'width' | 'height' | 'cropOffsetLeft' | 'cropOffsetTop'>,
  painted?: Region,
): Promise<{ nearness: Float32Array; cover: Float32Array }> {
  const nearness = new Float32Array(width * height)
  const cover = new Float32Array(width * height)
  const shapes = await readShapes(path)
  if (!shapes) {
    const mask = await figureMask(colours, width, height)
    for (let y = 0, index = 0; y < height; y++) {
      // The ground comes closer towards the lower edge.
      const ground = 0.08 + 0.5 * Math.max(0, y / height - 0.42) ** 1.3
      for (let x = 0; x < width; x++, index++) {
        // A guessed outline has gaps. So the figure only bulges out of the picture instead of leaving it.
        nearness[index] = (ground + ((0.38 - ground) * mask[index]!) / 255) * 0.7
      }
    }
    return { nearness, cover }
  }
  const { width: wide, height: high } = await sharp(path).metadata()
  const shown = painted ?? { left: 0, top: 0, width: wide, height: high }
  const scale = Math.max(width / shown.width, height / shown.height)
  for (let y = 0, index = 0; y < height; y++) {
    for (let x = 0; x < width; x++, index++) {
      // Where the point lay before the picture was cut to shape.
      const column = (((x - cropOffsetLeft) / scale + shown.left) / wide) * shapes.width
      const row = (((y - cropOffsetTop) / scale + shown.top) / high) * shapes.height
      nearness[index] = softly(shapes.nearness, shapes.width, shapes.height, column, row) / 255
      cover[index] = Math.max(
        0,
        Math.min(1, softly(shapes.subject, shapes.width, shapes.height, column, row) / 170 - 0.3),
      )
    }
  }
  return { nearness, cover }
}

/** What the camera sees after it has moved, written as red, green and blue. */
export function look(stage: Stage, shift: Shift, seconds: number, into: Uint8ClampedArray): void {
  const { width, height, background, nearness, figure, cover, bounds, focus } = stage
  const { forwards, across, up, turn, tilt, zoom, roll } = shift
  const cos = Math.cos(roll) / zoom
  const sin = Math.sin(roll) / zoom
  const middleX = width / 2 - 0.5
  const middleY = height / 2 - 0.5
  const nearer = 1 - forwards * focus
  // Whoever stands there breathes; the feet stay where they are.
  const breath = Math.sin(seconds * 1.9) * 0.0022 * height
  const sway = Math.sin(seconds * 0.8) * 0.0016 * height
  for (let y = 0, place = 0; y < height; y++) {
    for (let x = 0; x < width; x++, place += 3) {
      const u = x - middleX
      const v = y - middleY
      const px = u * cos + v * sin + turn * height
      const py = v * cos - u * sin - tilt * height
      const fx = px * nearer + middleX
      const fy = py * nearer + middleY
      const alive = 1 - fy / height
      const covered =
        fx < bounds.left - 2 || fx > bounds.right + 2 || fy < bounds.top - 2 || fy > bounds.bottom + 2
          ? 0
          : coverAt(cover, width, height, fx + sway * alive, fy + breath * alive)
      if (covered < 0.996) {
        // The place that comes here depends on its own distance: two steps find it.
        let sx = px
        let sy = py
        for (let step = 0; step < 2; step++) {
          const column = Math.max(0, Math.min(width - 1, (sx + middleX) | 0))
          const row = Math.max(0, Math.min(height - 1, (sy + middleY) | 0))
          const near = nearness[row * width + column]!
          sx = px * (1 - forwards * near) + across * height * (near - focus)
          sy = py * (1 - forwards * near) - up * height * (near - focus)
        }
        sample(background, width, height, sx + middleX, sy + middleY, into, place, 1)
      }
      if (covered > 0.004)
        sample(figure, width, height, fx + sway * alive, fy + breath * alive, into, place, covered)
    }
  }
}

function coverAt(cover: Float32Array, width: number, height: number, x: number, y: number): number {
  const px = Math.max(0, Math.min(width - 1.001, x))
  const py = Math.max(0, Math.min(height - 1.001, y))
  const at = (py | 0) * width + (px | 0)
  const right = px % 1
  const upper = cover[at]! + (cover[at + 1]! - cover[at]!) * right
  const lower = cover[at + width]! + (cover[at + width + 1]! - cover[at + width]!) * right
  return upper + (lower - upper) * (py % 1)
}

/** Lays a point of a picture over another one. Beyond its edges, a picture goes on as in a mirror. */
function sample(
  colours: Uint8Array,
  width: number,
  height: number,
  x: number,
  y: number,
  into: Uint8ClampedArray,
  place: number,
  share: number,
): void {
  const inX = x < 0 ? -x : x > width - 1 ? 2 * (width - 1) - x : x
  const inY = y < 0 ? -y : y > height - 1 ? 2 * (height - 1) - y : y
  const px = Math.max(0, Math.min(width - 1.001, inX))
  const py = Math.max(0, Math.min(height - 1.001, inY))
  const column = px | 0
  const row = py | 0
  const right = px - column
  const low = py - row
  const a = (row * width + column) * 3
  const b = a + width * 3
  for (let part = 0; part < 3; part++) {
    const upper = colours[a + part]! + (colours[a + 3 + part]! - colours[a + part]!) * right
    const lower = colours[b + part]! + (colours[b + 3 + part]! - colours[b + part]!) * right
    const value = upper + (lower - upper) * low
    into[place + part] = share === 1 ? value : into[place + part]! + (value - into[place + part]!) * share
  }
}
