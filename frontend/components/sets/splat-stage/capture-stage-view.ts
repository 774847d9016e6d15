import type { SplatView } from '@/frontend/components/media/viewers-3d/splat-view'
import { createCanvas, surfaceOf } from '@/frontend/lib/media/canvas'
import type { View } from '@/frontend/lib/space/view-ray'

/** Pixels. What AI is shown needs no more. */
const longestSide = 1280

/** A picture of the stage, with the camera that took it. */
export interface StageCapture {
  /** In pixels of the picture. */
  view: View
  imageDataUrl: string
}

export const captureStageView = (from: SplatView): Promise<StageCapture> =>
  from.takePicture((canvas) => {
    const ratio = Math.min(1, longestSide / Math.max(canvas.width, canvas.height))
    const [width, height] = [canvas.width, canvas.height].map((side) => Math.max(1, Math.round(side * ratio)))
    const picture = createCanvas(width ?? 1, height ?? 1)
    surfaceOf(picture).drawImage(canvas, 0, 0, picture.width, picture.height)
    return {
      view: { ...from.readView(), width: picture.width, height: picture.height },
      imageDataUrl: picture.toDataURL('image/jpeg', 0.82),
    }
  })
