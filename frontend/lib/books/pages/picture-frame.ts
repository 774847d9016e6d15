import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import type { Box, PictureSettings, Point } from '@/frontend/lib/records/page'
import { clamp } from '@/frontend/lib/values/clamp'
import { finiteWithin } from '@/frontend/lib/values/document-values'

/** Where the picture of a layer is loaded from; empty if it has none. */
export const pictureAddress = ({ imageUrl }: PictureSettings): string =>
  normalizeMediaUrl(typeof imageUrl === 'string' ? imageUrl : '')

export type PictureFit = 'cover' | 'contain' | 'stretch'

export const pictureFit = ({ fit }: PictureSettings): PictureFit =>
  fit === 'contain' || fit === 'stretch' ? fit : 'cover'

/** The point of a picture that stays in view, in percent. */
export const getImagePosition = ({ imagePositionX, imagePositionY }: PictureSettings): Point => ({
  x: finiteWithin(imagePositionX, 50, 0, 100),
  y: finiteWithin(imagePositionY, 50, 0, 100),
})

export const getImageZoom = ({ imageZoom }: PictureSettings): number => finiteWithin(imageZoom, 1, 1, 4)

/** As `object-position` takes it. */
export function imagePositionCss(settings: PictureSettings): string {
  const { x, y } = getImagePosition(settings)
  return `${x}% ${y}%`
}

interface FramedPicture {
  fit: PictureFit
  zoom: number
  position: Point
  naturalWidth: number
  naturalHeight: number
  boxWidth: number
  boxHeight: number
}

/** Where a picture lies in its box. What reaches beyond the box is cut off. */
export function getImageFrame({ position, boxWidth, boxHeight, ...picture }: FramedPicture) {
  const { width, height } = pictureSize({ boxWidth, boxHeight, ...picture })
  return {
    x: ((boxWidth - width) * position.x) / 100,
    y: ((boxHeight - height) * position.y) / 100,
    width,
    height,
  }
}

/** Where the picture of a layer lies on the page, as long as the layer isn't turned. */
export function pictureBox(
  layer: Box & { settings: PictureSettings },
  { width, height }: Pick<Box, 'width' | 'height'>,
): Box {
  const { x, y, ...size } = getImageFrame({
    fit: pictureFit(layer.settings),
    zoom: getImageZoom(layer.settings),
    position: getImagePosition(layer.settings),
    naturalWidth: width,
    naturalHeight: height,
    boxWidth: layer.width,
    boxHeight: layer.height,
  })
  return { x: layer.x + x, y: layer.y + y, ...size }
}

/** The point that stays in view once a picture was dragged in its box: the picture goes with the pointer. */
export function dragImagePosition({
  startPosition,
  dx,
  dy,
  ...picture
}: Omit<FramedPicture, 'position'> & { startPosition: Point; dx: number; dy: number }): Point {
  const { width, height } = pictureSize(picture)
  return {
    x: dragged(startPosition.x, dx, picture.boxWidth - width),
    y: dragged(startPosition.y, dy, picture.boxHeight - height),
  }
}

const dragged = (start: number, way: number, slack: number) =>
  Math.abs(slack) > 0.5 ? clamp(start + (way / slack) * 100, 0, 100) : start

function pictureSize({
  fit,
  zoom,
  naturalWidth,
  naturalHeight,
  boxWidth,
  boxHeight,
}: Omit<FramedPicture, 'position'>) {
  if (Math.min(naturalWidth, naturalHeight, boxWidth, boxHeight) <= 0) {
    return { width: boxWidth, height: boxHeight }
  }
  if (fit === 'stretch') return { width: boxWidth * zoom, height: boxHeight * zoom }
  const pick = fit === 'contain' ? Math.min : Math.max
  const scale = zoom * pick(boxWidth / naturalWidth, boxHeight / naturalHeight)
  return { width: naturalWidth * scale, height: naturalHeight * scale }
}
