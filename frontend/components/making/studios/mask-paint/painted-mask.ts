/*
 * Holds the drawing side of mask painting. On the visible canvas a mask is white paint whose alpha
 * says how much is covered; as a picture it is white on black. `drawMask` turns the picture into
 * paint, `paintStroke` adds or removes paint, and `maskOf` turns the result back into a picture.
 */
import { readMask } from '@/frontend/components/making/cut-out/mask-picture'
import { text } from '@/frontend/lib/language/text'
import { boundsOf } from '@/frontend/lib/making/masks/mask'
import type { Point } from '@/frontend/lib/making/masks/paint-stroke'
import { createCanvas, surfaceOf } from '@/frontend/lib/media/canvas'

export const MASK_DRAW_MODES = [
  { value: 'paint', label: text('Paint') },
  { value: 'erase', label: text('Erase') },
] as const

export type MaskDrawMode = (typeof MASK_DRAW_MODES)[number]['value']

/** Paints on a canvas for as long as the pointer stays down, then calls `done`. The size is one of the screen. */
export function paintStroke(
  canvas: HTMLCanvasElement,
  press: PointerEvent,
  brush: { mode: MaskDrawMode; size: number },
  done: () => void,
) {
  const box = canvas.getBoundingClientRect()
  // A canvas without width would make the factor below infinite. No stroke starts then, and `done`
  // is not called.
  if (box.width === 0) return
  const pixels = canvas.width / box.width
  const surface = surfaceOf(canvas)
  surface.lineCap = surface.lineJoin = 'round'
  surface.lineWidth = brush.size * pixels
  surface.strokeStyle = 'white'
  // Erasing takes alpha away, so the white stroke color does not matter there.
  surface.globalCompositeOperation = brush.mode === 'erase' ? 'destination-out' : 'source-over'

  const at = ({ clientX, clientY }: PointerEvent): Point => ({
    x: (clientX - box.left) * pixels,
    y: (clientY - box.top) * pixels,
  })
  let from = at(press)
  const follow = (move: PointerEvent) => {
    const to = at(move)
    surface.beginPath()
    surface.moveTo(from.x, from.y)
    surface.lineTo(to.x, to.y)
    surface.stroke()
    from = to
  }
  // A line from the press to itself has no length, but its round caps leave a dot, so a plain
  // click paints too.
  follow(press)
  // Capture keeps the moves coming when the pointer leaves the canvas. Its loss ends the stroke,
  // whether the pointer was lifted or cancelled.
  canvas.setPointerCapture(press.pointerId)
  canvas.addEventListener('pointermove', follow)
  const letGo = () => {
    canvas.removeEventListener('pointermove', follow)
    done()
  }
  canvas.addEventListener('lostpointercapture', letGo, { once: true })
}

/** Shows the white parts of a mask. On the screen, black lets the picture through. */
export function drawMask(canvas: HTMLCanvasElement, mask?: HTMLImageElement) {
  const { width, height } = canvas
  const surface = surfaceOf(canvas)
  // The last stroke may have left the surface in erasing mode, in which drawing the mask would
  // remove paint.
  surface.globalCompositeOperation = 'source-over'
  surface.clearRect(0, 0, width, height)
  if (!mask) return
  const copy = surfaceOf(createCanvas(width, height), { willReadFrequently: true })
  copy.drawImage(mask, 0, 0, width, height)
  const pixels = copy.getImageData(0, 0, width, height)
  const { data } = pixels
  for (let place = 0; place < data.length; place += 4) {
    // Alpha becomes red times alpha over 255: opaque white gives 255, opaque grey of 128 gives
    // 128, black gives 0. This has to come before the next line, which overwrites the red value
    // with white.
    data[place + 3] = ((data[place] ?? 0) * (data[place + 3] ?? 0)) / 255
    data.fill(255, place, place + 3)
  }
  copy.putImageData(pixels, 0, 0)
  surface.drawImage(copy.canvas, 0, 0)
}

/** White on black, as a data address. Where all is erased again, there is no mask. */
export function maskOf(canvas: HTMLCanvasElement): string {
  if (!boundsOf(readMask(canvas, 'alpha'))) return ''
  const mask = createCanvas(canvas.width, canvas.height)
  const surface = surfaceOf(mask)
  // The fill is black by default and lies under the paint, so soft edges become grey, which
  // `drawMask` reads back as partial alpha.
  surface.fillRect(0, 0, mask.width, mask.height)
  surface.drawImage(canvas, 0, 0)
  return mask.toDataURL('image/png')
}
