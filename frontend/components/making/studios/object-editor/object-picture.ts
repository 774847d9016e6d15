import { cutOut, readMaskPicture } from '@/frontend/components/making/cut-out/mask-picture'
import { text } from '@/frontend/lib/language/text'
import { boundsOf, type Mask, type Rectangle } from '@/frontend/lib/making/masks/mask'
import type { SegmentImageResult } from '@/frontend/lib/making/masks/segment-image'
import { createCanvas, surfaceOf } from '@/frontend/lib/media/canvas'
import { isPoseChanged, type ObjectPose, rectCorners, transformObjectBounds } from './object-pose'

export interface ObjectSelection {
  /** With soft edges. */
  mask: Mask
  /** Around what is more selected than not. */
  bounds: Rectangle
}

/** The part of a picture that a mask covers, and where it stood. */
export interface CutOutPart {
  canvas: HTMLCanvasElement
  x: number
  y: number
}

export interface EditedObject {
  selection: ObjectSelection
  original: CutOutPart
  edited?: CutOutPart
  /** What stands behind it. Without, the object can't be moved. */
  background?: CutOutPart
}

export async function readSegmentationMask(
  result: SegmentImageResult,
  width: number,
  height: number,
): Promise<ObjectSelection> {
  const mask = await readMaskPicture(result, width, height)
  const bounds = boundsOf(mask)
  if (!bounds) throw new Error(text('No object was selected. Try a point inside the subject.'))
  return { mask, bounds }
}

export function maskImageWithSelection(picture: CanvasImageSource, mask: Mask): CutOutPart {
  const area = boundsOf(mask, 0) ?? { x: 0, y: 0, width: 1, height: 1 }
  return { canvas: cutOut(picture, mask, area), x: area.x, y: area.y }
}

/** Draws the picture with its changed object, as large as the canvas is. */
export function drawObjectComposite(
  canvas: HTMLCanvasElement,
  picture: ImageBitmap,
  object: EditedObject | undefined,
  pose: ObjectPose,
) {
  const { width, height } = picture
  const surface = surfaceOf(canvas)
  surface.setTransform(canvas.width / width, 0, 0, canvas.height / height, 0, 0)
  surface.imageSmoothingQuality = canvas.width < width ? 'medium' : 'high'
  surface.clearRect(0, 0, width, height)
  surface.drawImage(picture, 0, 0)
  if (!object) return
  const { selection, original, edited, background } = object
  if (!background || !isPoseChanged(pose)) {
    if (edited) surface.drawImage(edited.canvas, edited.x, edited.y)
    return
  }
  surface.drawImage(background.canvas, background.x, background.y)
  const { canvas: shown, x, y } = edited ?? original
  const { bounds } = selection
  const [middle, centre] = [bounds.x + bounds.width / 2, bounds.y + bounds.height / 2]
  surface.save()
  surface.translate(middle + pose.x, centre + pose.y)
  surface.scale(pose.scale, pose.scale)
  surface.drawImage(shown, x - middle, y - centre)
  surface.restore()
}

/** Shows where the object is, and in move mode its corners. `pixel` is one of the screen in pixels of the picture. */
export function drawOutline(
  canvas: HTMLCanvasElement,
  object: EditedObject,
  pose: ObjectPose,
  pixel: number,
) {
  const frame = transformObjectBounds(object.selection.bounds, pose)
  const surface = surfaceOf(canvas)
  surface.save()
  surface.lineWidth = 1.5 * pixel
  // Shadows alone are measured in pixels of the canvas.
  surface.shadowBlur = surface.lineWidth * surface.getTransform().a
  surface.shadowColor = 'black'
  surface.strokeStyle = surface.fillStyle = 'white'
  surface.strokeRect(frame.x, frame.y, frame.width, frame.height)
  if (object.background) {
    for (const { x, y } of rectCorners(frame)) {
      surface.fillRect(x - 4 * pixel, y - 4 * pixel, 8 * pixel, 8 * pixel)
    }
  }
  surface.restore()
}

/** A small picture of the object alone, as a data address. */
export function objectThumbnail({ selection, original, edited }: EditedObject): string {
  const { x, y, width, height } = selection.bounds
  const shown = edited ?? original
  const scale = 72 / Math.max(width, height)
  const canvas = createCanvas(80, 80)
  const surface = surfaceOf(canvas)
  surface.imageSmoothingQuality = 'high'
  surface.drawImage(
    shown.canvas,
    x - shown.x,
    y - shown.y,
    width,
    height,
    40 - (width * scale) / 2,
    40 - (height * scale) / 2,
    width * scale,
    height * scale,
  )
  return canvas.toDataURL()
}
