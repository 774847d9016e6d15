import type { Mask, Rectangle } from '@/frontend/lib/making/masks/mask'
import type { View } from '@/frontend/lib/making/masks/uncovered-pixels'
import { createCanvas, surfaceOf } from '@/frontend/lib/media/canvas'
import { applyMask } from './mask-picture'

/** Drawn beside what can be seen, so that a little scrolling finds it there. */
const reserve = 160

/** What the canvas shows, and how that looks without the mask: large pictures take long to be drawn smaller. */
export interface ShownPart extends View {
  picture: HTMLCanvasElement
}

/**
 * Lays the canvas over the part of the picture that can be seen, and draws it as finely as the screen shows it. `seen` is
 * in pixels of the screen, of which the picture has `shownWidth`.
 */
export function showVisiblePart(
  canvas: HTMLCanvasElement,
  picture: ImageBitmap,
  mask: Mask | undefined,
  shownWidth: number,
  seen: Rectangle,
  last?: ShownPart,
): ShownPart {
  const onScreen = shownWidth / picture.width
  const scale = Math.min(1, onScreen * devicePixelRatio)
  const across = visibleSpan(seen.x, seen.width, onScreen, picture.width)
  const down = visibleSpan(seen.y, seen.height, onScreen, picture.height)
  const [x, y] = [across.start, down.start]
  const width = Math.ceil(across.length * scale)
  const height = Math.ceil(down.length * scale)
  const isMoved = !last || last.x !== x || last.y !== y || last.scale !== scale
  const isSame = !isMoved && canvas.width === width && canvas.height === height
  if (!isSame) {
    Object.assign(canvas, { width, height })
    Object.assign(canvas.style, {
      left: `${x * onScreen}px`,
      top: `${y * onScreen}px`,
      width: `${(width / scale) * onScreen}px`,
      height: `${(height / scale) * onScreen}px`,
    })
  }
  const part = {
    x,
    y,
    scale,
    picture: isSame ? last.picture : drawnPart(picture, { x, y, scale }, width, height),
  }
  drawArea(canvas, mask, part, { x: 0, y: 0, width, height })
  return part
}

function drawnPart(picture: ImageBitmap, { x, y, scale }: View, width: number, height: number) {
  const canvas = createCanvas(width, height)
  const surface = surfaceOf(canvas)
  surface.imageSmoothingQuality = 'medium'
  surface.drawImage(picture, x, y, width / scale, height / scale, 0, 0, width, height)
  return canvas
}

/** In pixels of the picture. */
function visibleSpan(from: number, length: number, onScreen: number, side: number) {
  const start = Math.min(side - 1, Math.max(0, Math.floor((from - reserve) / onScreen)))
  const end = Math.min(side, Math.ceil((from + length + reserve) / onScreen))
  return { start, length: Math.max(1, end - start) }
}

/** Draws anew what a stroke has changed. */
export function showChange(canvas: HTMLCanvasElement, mask: Mask, part: ShownPart, changed: Rectangle) {
  const { scale } = part
  const x = Math.max(0, Math.floor((changed.x - part.x) * scale))
  const y = Math.max(0, Math.floor((changed.y - part.y) * scale))
  const right = Math.min(canvas.width, Math.ceil((changed.x + changed.width - part.x) * scale))
  const bottom = Math.min(canvas.height, Math.ceil((changed.y + changed.height - part.y) * scale))
  drawArea(canvas, mask, part, { x, y, width: right - x, height: bottom - y })
}

function drawArea(canvas: HTMLCanvasElement, mask: Mask | undefined, part: ShownPart, area: Rectangle) {
  const { x, y, width, height } = area
  if (width <= 0 || height <= 0) return
  const surface = surfaceOf(canvas)
  surface.clearRect(x, y, width, height)
  surface.drawImage(part.picture, x, y, width, height, x, y, width, height)
  if (mask) applyMask(surface, mask, part, area)
}
