/*
 * Draws a cropped picture and an optional headline onto a canvas and encodes it as a JPEG. Calls
 * are chained through one shared promise, so each drawing starts only when the one before it has
 * ended. Within a drawing the order is fixed: load the picture, paint it, write the headline over
 * it, encode, then release the canvas.
 */
import { text } from '@/frontend/lib/language/text'
import { createCanvas, encodeCanvas, loadImageElement, surfaceOf } from '@/frontend/lib/media/canvas'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { cropSourceRect, type ThumbnailCrop, thumbnailFormatOf } from './thumbnail-crop'
import {
  headlineLineHeight,
  headlineShadow,
  lengthOnThumbnail,
  type ThumbnailHeadline,
  wrapHeadline,
} from './thumbnail-headline'

/** Each takes 33 megabytes while it is drawn, so they take turns. */
let lastThumbnail: Promise<unknown> = Promise.resolve()

/** The thumbnail as a JPEG, in the full size of its format. */
export function composeThumbnail(
  address: string,
  crop: ThumbnailCrop,
  headline?: ThumbnailHeadline,
): Promise<Blob> {
  const thumbnail = lastThumbnail.then(() => draw(address, crop, headline))
  // The chain keeps a version that cannot fail, so one broken picture does not block those after
  // it. The caller gets the original promise and still sees the error.
  lastThumbnail = thumbnail.catch(() => undefined)
  return thumbnail
}

async function draw(address: string, crop: ThumbnailCrop, headline?: ThumbnailHeadline): Promise<Blob> {
  // Loaded before the canvas exists, so a failure here leaves nothing to release. The original
  // error stays attached as the cause.
  const picture = await loadImageElement(normalizeMediaUrl(address)).catch((cause: unknown) => {
    throw new Error(text('Failed to load image'), { cause })
  })
  const { width, height } = thumbnailFormatOf(crop)
  const canvas = createCanvas(width, height)
  try {
    const surface = surfaceOf(canvas)
    // The crop is worked out in the picture's natural pixels, and that part is then scaled to fill
    // the whole canvas.
    const shown = cropSourceRect(picture.naturalWidth, picture.naturalHeight, crop)
    surface.drawImage(picture, shown.x, shown.y, shown.width, shown.height, 0, 0, width, height)
    if (headline?.content.trim()) await drawHeadline(surface, headline, canvas)
    // The await is needed: without it the finally block would shrink the canvas while it was still
    // being encoded.
    return await encodeCanvas(canvas, text('Could not generate image blob'), 'image/jpeg', 0.9)
  } finally {
    // Its memory is free at once, not when somebody tidies up.
    canvas.width = 0
  }
}

async function drawHeadline(
  surface: CanvasRenderingContext2D,
  headline: ThumbnailHeadline,
  { width, height }: { width: number; height: number },
): Promise<void> {
  const { content, fontFamily, bold, italic, color, x, y } = headline
  // The headline's font size is converted to the width of this canvas, as are the blur and offset
  // of its shadow, so all keep their proportions in any format.
  const size = lengthOnThumbnail(headline.fontSize, width)
  const style = `${italic ? 'italic ' : ''}${bold ? 700 : 400}`
  // A font that nothing on the page uses yet would be drawn as another.
  await document.fonts.load(`${style} ${Math.ceil(size)}px ${fontFamily}`, content).catch(() => undefined)

  // Set after the picture is painted, so the shadow falls on the text alone, and before the
  // wrapping, because measureText uses the font that is set at that moment.
  Object.assign(surface, {
    font: `${style} ${size}px ${fontFamily}`,
    fillStyle: color,
    textAlign: 'center',
    textBaseline: 'middle',
    shadowColor: headlineShadow.color,
    shadowBlur: lengthOnThumbnail(headlineShadow.blur, width),
    shadowOffsetY: lengthOnThumbnail(headlineShadow.down, width),
  })
  // Lines may fill 98 percent of the width, which leaves a narrow margin at the sides.
  const lines = wrapHeadline(content, width * 0.98, (line) => surface.measureText(line).width)
  const lineHeight = size * headlineLineHeight
  const first = (y / 100) * height - ((lines.length - 1) * lineHeight) / 2
  for (const [number, line] of lines.entries()) {
    surface.fillText(line, (x / 100) * width, first + number * lineHeight)
  }
}
