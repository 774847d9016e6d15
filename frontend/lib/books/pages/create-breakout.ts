import type { Box, ChapterPage, LayerOf } from '@/frontend/lib/records/page'
import { createLayer } from './create-layer'
import type { Frame } from './frame-outline'
import { nextZIndex } from './layer-order'
import { pictureBox } from './picture-frame'
import { turnedWith } from './turned-boxes'

/** The part of a panel's picture that was cut out, and the size of that picture. */
export interface BreakoutCrop {
  left: number
  top: number
  width: number
  height: number
  sourceWidth: number
  sourceHeight: number
}

/**
 * A picture that steps out of its panel. Cut out of the panel's own picture, it lies where it came from; any other one
 * stands in the middle of the panel and looks out at the top.
 */
export function createBreakoutLayer(
  page: ChapterPage,
  panel: Frame,
  imageUrl: string,
  imageSize: Pick<Box, 'width' | 'height'>,
  crop?: BreakoutCrop,
): LayerOf<'image'> {
  const { x, y, width, height } = crop ? cutOutBox(panel, crop) : standingBox(panel, imageSize)
  const box = { x, y, width: Math.max(1, width), height: Math.max(1, height) }
  const { rotation, ...place } = turnedWith(box, panel)
  return {
    ...createLayer('image', page.layers.length, place, {
      imageUrl,
      fit: 'stretch',
      breakoutPanelId: panel.id,
      breakoutExteriorOnly: false,
      breakoutStackVersion: 1,
      opacity: 1,
      ...(crop && { breakoutSourceWidth: crop.sourceWidth, breakoutSourceHeight: crop.sourceHeight }),
    }),
    name: `${panel.name || 'Panel'} breakout`,
    rotation,
    zIndex: nextZIndex(page),
  }
}

function cutOutBox(panel: Frame, crop: BreakoutCrop): Box {
  const picture = pictureBox(panel, { width: crop.sourceWidth, height: crop.sourceHeight })
  const [scaleX, scaleY] = [picture.width / crop.sourceWidth, picture.height / crop.sourceHeight]
  return {
    x: picture.x + crop.left * scaleX,
    y: picture.y + crop.top * scaleY,
    width: crop.width * scaleX,
    height: crop.height * scaleY,
  }
}

function standingBox(panel: Frame, image: Pick<Box, 'width' | 'height'>): Box {
  const scale = Math.min((panel.width * 0.9) / image.width, (panel.height * 1.1) / image.height)
  const [width, height] = [image.width * scale, image.height * scale]
  return { x: panel.x + (panel.width - width) / 2, y: panel.y - panel.height * 0.08, width, height }
}
