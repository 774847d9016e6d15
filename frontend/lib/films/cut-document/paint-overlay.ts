/*
 * Draws the plan made by `planOverlay` onto a canvas, layer by layer, so later layers cover
 * earlier ones. Each layer moves the origin to its own anchor, and the painting functions then
 * work with positions relative to it. Pictures are looked up through a callback, so their type and
 * loading are left to the caller.
 */
import type { PlannedLayer, PlannedPicture, PlannedText } from './overlay-plan'

/** What the drawing needs of a two-dimensional canvas: the page's and the renderer's both have it. */
export interface OverlayCanvas<Picture> extends Pick<
  CanvasRenderingContext2D,
  | 'save'
  | 'restore'
  | 'translate'
  | 'globalAlpha'
  | 'font'
  | 'textAlign'
  | 'textBaseline'
  | 'measureText'
  | 'fillStyle'
  | 'fillRect'
  | 'fillText'
  | 'strokeStyle'
  | 'strokeText'
  | 'lineWidth'
  | 'lineJoin'
  | 'shadowColor'
  | 'shadowBlur'
  | 'shadowOffsetX'
  | 'shadowOffsetY'
> {
  getTransform(): { a: number }
  drawImage(picture: Picture, x: number, y: number, width: number, height: number): void
}

/**
 * The size is the picture's own and gives only the ratio of its sides; the drawn width comes from
 * the plan.
 */
export interface LoadedPicture<Picture> {
  picture: Picture
  width: number
  height: number
}

/** Paints a plan over what the canvas shows. A picture that is not there yet is left out. */
export function paintOverlay<Picture>(
  canvas: OverlayCanvas<Picture>,
  plan: readonly PlannedLayer[],
  findPicture: (planned: PlannedPicture) => LoadedPicture<Picture> | undefined,
): void {
  for (const layer of plan) {
    // Saved and restored for each layer, or its origin, opacity and shadow would carry over to the
    // next.
    canvas.save()
    canvas.globalAlpha = layer.opacity
    canvas.translate(layer.x, layer.y)
    if (layer.kind === 'text') paintText(canvas, layer)
    else paintPicture(canvas, layer, findPicture(layer))
    canvas.restore()
  }
}

function paintPicture<Picture>(
  canvas: OverlayCanvas<Picture>,
  { width }: PlannedPicture,
  loaded: LoadedPicture<Picture> | undefined,
): void {
  // A width of 0 or NaN would leave no usable height.
  if (!loaded || !(loaded.width > 0)) return
  // A picture of 1600 × 900 drawn 320 wide is 180 high, and its corner lies at -160, -90 from the
  // centre.
  const height = (width * loaded.height) / loaded.width
  canvas.drawImage(loaded.picture, -width / 2, -height / 2, width, height)
}

function paintText<Picture>(canvas: OverlayCanvas<Picture>, text: PlannedText): void {
  // Set before the background is painted, which measures the lines in this font.
  canvas.font = text.font
  canvas.textAlign = text.align
  canvas.textBaseline = 'middle'
  if (text.background) paintBackground(canvas, text, text.background)
  if (text.shadow) {
    // A canvas scales text by its transform, but never shadows: on a dense screen they would come out too small.
    const density = canvas.getTransform().a
    canvas.shadowColor = text.shadow.color
    canvas.shadowBlur = text.shadow.blur * density
    canvas.shadowOffsetX = text.shadow.x * density
    canvas.shadowOffsetY = text.shadow.y * density
  }
  const { outline, lines, lineHeight, maxWidth } = text
  const top = (-(lines.length - 1) * lineHeight) / 2
  // The outline comes first, so the filling covers its inner half and the letters keep their
  // shape.
  if (outline) {
    canvas.lineWidth = outline.width
    canvas.lineJoin = 'round'
    canvas.strokeStyle = outline.color
    for (const [index, line] of lines.entries())
      canvas.strokeText(line, 0, top + index * lineHeight, maxWidth)
  }
  canvas.fillStyle = text.color
  for (const [index, line] of lines.entries()) canvas.fillText(line, 0, top + index * lineHeight, maxWidth)
}

/** Painted before the shadow is set, so the box casts none. */
function paintBackground<Picture>(canvas: OverlayCanvas<Picture>, text: PlannedText, color: string): void {
  const { align, fontSize, lines, lineHeight, maxWidth } = text
  const measured = lines.map((line) => canvas.measureText(line))
  // Held to the width to which `fillText` compresses longer lines, so the box fits the text as
  // drawn.
  const width = Math.min(maxWidth, Math.max(...measured.map((line) => line.width)))
  const [first] = measured
  // A single line gets a box as high as its letters really are. Several lines, or one without a
  // measured height, use the line height.
  const ink = first && lines.length === 1 ? first.actualBoundingBoxAscent + first.actualBoundingBoxDescent : 0
  const height = ink > 0 ? ink : lines.length * lineHeight
  // The box starts where the alignment puts the text: centred text 100 wide starts at -50. With a
  // font size of 40 the margin is 10, so the box runs from -60 to 60.
  const left = { left: 0, center: -width / 2, right: -width }[align]
  const margin = fontSize / 4
  canvas.fillStyle = color
  canvas.fillRect(left - margin, -height / 2 - margin, width + 2 * margin, height + 2 * margin)
}
