import sharp from 'sharp'
import { plus } from '@/frontend/lib/space/vector'
import type { Composition } from '../compose'
import { cameraOf, project } from '../render/camera'
import type { Sheet } from '../styles/sheet'
import { type CutOut, cutOut } from './cut-out'

/** Puts figures of given pictures onto the stage of a scene, side by side, in its light. */
export async function putOnStage(
  sheet: Sheet,
  { scene, stage }: Composition,
  paths: readonly string[],
): Promise<void> {
  const camera = cameraOf(scene.view)
  const { width, height } = sheet
  const figures = await Promise.all(paths.map((path) => cutOut(path, 1400)))
  const near = figures.find(({ cropped }) => cropped)?.cropped
  for (const [index, figure] of figures.entries()) {
    // The first stands in the middle, the others beside and a little behind.
    const side = Math.ceil(index / 2) * (index % 2 ? 1 : -1)
    if (near) {
      // Where one is seen from near, all are.
      const tall = height * (figure.cropped ?? (near / shownPart) * 0.94)
      const x = width * (0.5 + side * 0.34 - (paths.length > 1 ? 0.17 : 0))
      const top = height * (1 - (figure.cropped ?? near * 0.94))
      layFigures(sheet, [await sized(figure, { x, top, tall })])
      continue
    }
    const feet = plus(stage.feet, [side * 0.85, 0, index === 0 ? 0 : -0.35])
    const foot = project(camera, feet, width / height)
    const head = project(camera, plus(feet, [0, stage.height, 0]), width / height)
    const isUpright = figure.height > figure.width * 1.55
    const tall = Math.min(
      (foot.y - head.y) * height * (isUpright ? 1 : 0.5),
      ((width * 0.6) / figure.width) * figure.height,
    )
    const spot = { x: foot.x * width, top: foot.y * height - tall, tall, shadow: !isUpright }
    layFigures(sheet, [await sized(figure, spot)])
  }
}

/** What a portrait shows of somebody, from the head on. */
const shownPart = 0.42

/** Puts figures in front of a given picture. */
export async function putBefore(sheet: Sheet, paths: readonly string[]): Promise<void> {
  layFigures(sheet, await placeFigures(sheet, paths))
}

/** Finds the size and place of figures in front of pictures like this one. */
export async function placeFigures({ width, height }: Sheet, paths: readonly string[]): Promise<Figure[]> {
  const figures: Figure[] = []
  for (const [index, path] of paths.entries()) {
    const figure = await cutOut(path, 1400)
    const full = figure.height > figure.width * 1.55
    const tall = Math.min(height * (full ? 0.74 : 0.66), ((width * 0.62) / figure.width) * figure.height)
    const x = width * ((index + 1) / (paths.length + 1) + (paths.length === 1 ? 0.1 : 0))
    const top = figure.cropped ? height - tall : height * 0.95 - tall
    figures.push(await sized(figure, { x, top, tall, shadow: !figure.cropped }))
  }
  return figures
}

interface Spot {
  /** Of the figure's middle. */
  x: number
  top: number
  tall: number
  shadow?: boolean
}

/** A figure in the size and at the place where it is to stand. */
export interface Figure extends Spot {
  wide: number
  high: number
  pixels: Buffer
}

export async function sized({ pixels, width, height }: CutOut, spot: Spot): Promise<Figure> {
  const high = Math.max(1, Math.round(spot.tall))
  const wide = Math.max(1, Math.round((spot.tall / height) * width))
  const picture = sharp(pixels, { raw: { width, height, channels: 4 } }).resize(wide, high, { fit: 'fill' })
  return { ...spot, wide, high, pixels: await picture.raw().toBuffer() }
}

/** Lays figures over a picture, in its light. */
export function layFigures(sheet: Sheet, figures: readonly Figure[]): void {
  for (const figure of figures) lay(sheet, figure)
}

function lay(sheet: Sheet, { x, top, tall, shadow, wide, high, pixels: data }: Figure): void {
  const { width, height, colours } = sheet
  const [left, from] = [Math.round(x - wide / 2), Math.round(top)]
  if (shadow) shade(sheet, x, from + high * 0.985, wide * 0.62, high * 0.035)
  const tint = lightAround(sheet, x, top + tall * 0.4, tall * 0.7)
  for (let row = Math.max(0, -from); row < Math.min(high, height - from); row++) {
    for (let column = Math.max(0, -left); column < Math.min(wide, width - left); column++) {
      const place = (row * wide + column) * 4
      const cover = data[place + 3]! / 255
      if (cover === 0) continue
      const to = ((from + row) * width + left + column) * 3
      for (let part = 0; part < 3; part++) {
        colours[to + part]! += ((data[place + part]! / 255) * tint[part]! - colours[to + part]!) * cover
      }
    }
  }
}

/** How much the light of a place colours and dims what stands there. */
function lightAround(
  { width, height, colours }: Sheet,
  x: number,
  y: number,
  reach: number,
): [number, number, number] {
  const sum = [0, 0, 0]
  let count = 0
  for (let row = -6; row <= 6; row++) {
    for (let column = -6; column <= 6; column++) {
      const px = Math.round(Math.max(0, Math.min(width - 1, x + (column / 6) * reach)))
      const py = Math.round(Math.max(0, Math.min(height - 1, y + (row / 6) * reach)))
      for (let part = 0; part < 3; part++) sum[part]! += colours[(py * width + px) * 3 + part]!
      count++
    }
  }
  const grey = (sum[0]! + sum[1]! + sum[2]!) / 3 / count
  const dim = 0.52 + Math.min(0.52, grey * 1.05)
  const part = (index: number) => dim * (0.7 + (0.3 * (sum[index]! / count)) / Math.max(0.02, grey))
  return [part(0), part(1), part(2)]
}

function shade({ width, height, colours }: Sheet, x: number, y: number, across: number, down: number): void {
  for (let py = Math.max(0, Math.floor(y - down * 2)); py < Math.min(height, y + down * 2); py++) {
    for (let px = Math.max(0, Math.floor(x - across * 2)); px < Math.min(width, x + across * 2); px++) {
      const dark = 0.62 * Math.exp(-(((px - x) / across) ** 2 + ((py - y) / down) ** 2) * 1.6)
      for (let part = 0; part < 3; part++) colours[(py * width + px) * 3 + part]! *= 1 - dark
    }
  }
}
