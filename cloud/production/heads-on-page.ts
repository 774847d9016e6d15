/*
 * Finds heads in a panel's picture and converts them to page coordinates. The picture is measured
 * first, since its natural size decides how it lies in the panel.
 */
import type { Box, ChapterPage } from '@/frontend/lib/pages/page'
import type { Panel } from '@/frontend/lib/pages/panel-layouts'
import {
  getImageFrame,
  getImagePosition,
  getImageZoom,
  pictureAddress,
  pictureFit,
} from '@/frontend/lib/pages/picture-frame'
import { observe } from '../making/observe'
import { measurePicture } from '../media/describe-media'
import { pictureFiles } from './paint-pages'
import type { StepWork } from './step-maker'

/** Where those whom a panel shows have their heads on the page, from left to right. */
export async function headsOnPage(panel: Panel, page: ChapterPage, work: StepWork): Promise<Box[]> {
  const { settings, width, height } = panel
  const picture = pictureFiles([page], work)[pictureAddress(settings)]
  const size = picture && (await measurePicture(picture))
  // Without a picture or its size, nothing is observed and the list is empty.
  if (!picture || !size) return []
  const frame = getImageFrame({
    fit: pictureFit(settings),
    zoom: getImageZoom(settings),
    position: getImagePosition(settings),
    naturalWidth: size.width,
    naturalHeight: size.height,
    boxWidth: width,
    boxHeight: height,
  })
  const heads = await observe('findHeads', { picture }, work.signal)
  // Heads are fractions of the picture, and the frame is relative to the panel. With panel.x 100,
  // frame.x -20, frame.width 400 and head.x 0.5, x is 280. Nothing is clipped to the panel.
  return heads.map((head) => ({
    x: panel.x + frame.x + head.x * frame.width,
    y: panel.y + frame.y + head.y * frame.height,
    width: head.width * frame.width,
    height: head.height * frame.height,
  }))
}
