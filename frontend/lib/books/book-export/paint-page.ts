/*
 * Draws a normalized page on a canvas: first the background, then the tree of layers from
 * `drawnLayers`, each with its children inside it. For each layer the surface is moved into the
 * layer's own coordinates, so that the helpers can draw from 0, 0 to its width and height. Clips
 * and transforms pile up on the surface on the way down, and the pairs of save and restore take
 * them off again. Pictures have to be loaded beforehand, as nothing here waits.
 */
import { createCanvas, surfaceOf } from '@/frontend/lib/media/canvas'
import type { ChapterPage, LayerOf, PageLayer, PictureSettings } from '@/frontend/lib/records/page'
import { breakoutClip } from '../pages/breakouts'
import { isFrame } from '../pages/frame-outline'
import { isStyled, layerMarks, type Mark, pathOf } from '../pages/layer-marks'
import { type DrawnLayer, drawnLayers } from '../pages/layer-order'
import { measureIn } from '../pages/measure-text'
import { panelLabel, panelMiddle } from '../pages/panel-label'
import {
  getImageFrame,
  getImagePosition,
  getImageZoom,
  pictureAddress,
  pictureFit,
} from '../pages/picture-frame'
import { readableColors } from '../pages/readable-colors'
import { setText, textFont } from '../pages/wrap-text'

type Surface = CanvasRenderingContext2D

/** The pictures of a page by their address, without those that couldn't be loaded. */
export type Pictures = ReadonlyMap<string, HTMLImageElement>

interface Box {
  width: number
  height: number
}

/** Paints a page as the screen shows it. The surface is scaled to pixels of the page. */
export function paintPage(surface: Surface, page: ChapterPage, pictures: Pictures): void {
  const { widthPx, heightPx, background, layers } = page
  const whole = { width: widthPx, height: heightPx }
  const { color = '#ffffff' } = readableColors<{ color?: string }>({ color: background.color })
  // White lies under a background picture as well, and shows wherever the picture is transparent
  // or leaves part of the page bare.
  paintMark(surface, { path: boxPath(whole), fill: background.type === 'color' ? color : '#ffffff' })
  if (background.type === 'image') paintPicture(surface, background, whole, pictures)
  for (const item of drawnLayers(layers)) paintLayer(surface, item, { x: 0, y: 0 }, layers, pictures)
}

function paintLayer(
  surface: Surface,
  { layer, inside }: DrawnLayer,
  holder: { x: number; y: number },
  layers: readonly PageLayer[],
  pictures: Pictures,
): void {
  surface.save()
  const { width, height } = layer
  // Children have page coordinates too, but the surface already starts at the holder's corner, so
  // that is subtracted: a shape at x 10 in a bubble at x 10 begins at 0. The origin goes to the
  // layer's middle for the turn and then back to its corner, or the layer would swing around its
  // corner.
  surface.translate(layer.x - holder.x + width / 2, layer.y - holder.y + height / 2)
  surface.rotate((layer.rotation * Math.PI) / 180)
  surface.translate(-width / 2, -height / 2)
  // The inner `surface` may be a separate sheet. Whatever is drawn in here has to go to that one,
  // or it would escape the fading.
  paintFaded(surface, layer.settings.opacity, (surface) => {
    const { ground, border, frame, sketch } = layerMarks(layer)
    surface.save()
    if (layer.type === 'placeholder' || layer.type === 'image') {
      // Holds until the restore after the frame marks, so it also cuts off the children. The
      // sketch marks come after that restore and may reach beyond the box.
      surface.clip(outlineOf(boxPath(layer)))
    }
    for (const mark of ground) paintMark(surface, mark)
    if (layer.type === 'text') paintText(surface, layer)
    if (layer.type === 'placeholder' && !isStyled(layer)) paintLabel(surface, layer)
    if (isFrame(layer)) {
      const outside = breakoutClip(layer, layers)
      surface.save()
      // With a breakout, the even-odd rule leaves out areas that the path encloses twice. The
      // picture then fills the box exactly, without zoom.
      surface.clip(outlineOf(outside ?? pathOf(layer)), outside ? 'evenodd' : 'nonzero')
      const settings = outside ? { ...layer.settings, fit: 'stretch', imageZoom: 1 } : layer.settings
      paintPicture(surface, settings, layer, pictures)
      surface.restore()
    }
    for (const mark of border) paintMark(surface, mark)
    // Children lie above the border and below the frame. This layer becomes their holder, so its
    // turn, clip and fading apply to them.
    for (const child of inside) paintLayer(surface, child, layer, layers, pictures)
    for (const mark of frame) paintMark(surface, mark)
    surface.restore()
    for (const mark of sketch) paintMark(surface, mark)
  })
  surface.restore()
}

/** What is faded is painted whole on a sheet of its own first, or its parts would shine through each other. */
function paintFaded(surface: Surface, opacity: unknown, paint: (surface: Surface) => void): void {
  // An opacity that is no number counts as opaque. Painting directly also spares a canvas of full
  // size.
  if (typeof opacity !== 'number' || opacity >= 1) return paint(surface)
  const { canvas } = surface
  const sheet = surfaceOf(createCanvas(canvas.width, canvas.height))
  // With the same transform, each pixel of the sheet lies where it belongs on the surface.
  sheet.setTransform(surface.getTransform())
  paint(sheet)
  surface.save()
  // The sheet is in pixels already, and the transform would otherwise apply twice. Clips survive
  // the reset, so a faded child still ends at the edge of its panel, although the sheet itself
  // knows no such clip.
  surface.resetTransform()
  surface.globalAlpha = Math.max(0, opacity)
  surface.drawImage(sheet.canvas, 0, 0)
  surface.restore()
  return undefined
}

const boxPath = ({ width, height }: Box) => `M 0 0 H ${width} V ${height} H 0 Z`
const outlineOf = (path: string) => new Path2D(path)

function paintMark(
  surface: Surface,
  { path, fill, stroke, strokeWidth = 0, dashes = [], isRound = false, opacity = 1 }: Mark,
): void {
  const outline = outlineOf(path)
  surface.save()
  // This replaces the alpha instead of multiplying it. The fading of a whole layer isn't lost by
  // that, since it is applied later, to the finished sheet.
  surface.globalAlpha = opacity
  if (fill) {
    surface.fillStyle = fill
    surface.fill(outline)
  }
  // Canvas ignores a line width of 0 and would stroke with the width set before.
  if (stroke && strokeWidth > 0) {
    surface.strokeStyle = stroke
    surface.lineWidth = strokeWidth
    surface.lineCap = isRound ? 'round' : 'butt'
    surface.lineJoin = isRound ? 'round' : 'miter'
    // The default of SVG; canvas has 10, which gives sharp corners longer points.
    surface.miterLimit = 4
    surface.setLineDash(dashes)
    surface.stroke(outline)
  }
  surface.restore()
}

function paintPicture(surface: Surface, settings: PictureSettings, box: Box, pictures: Pictures): void {
  const address = pictureAddress(settings)
  if (!address) return
  const picture = pictures.get(address)
  // A picture that is missing from the map leaves a grey box, and the rest of the page is still
  // painted.
  if (!picture) {
    paintMark(surface, { path: boxPath(box), fill: '#f3f4f6' })
    return
  }
  const { x, y, width, height } = getImageFrame({
    fit: pictureFit(settings),
    zoom: getImageZoom(settings),
    position: getImagePosition(settings),
    naturalWidth: picture.naturalWidth,
    naturalHeight: picture.naturalHeight,
    boxWidth: box.width,
    boxHeight: box.height,
  })
  surface.save()
  // A zoomed or cropped picture is larger than its box, and would cover what lies beside it.
  surface.clip(outlineOf(boxPath(box)))
  surface.imageSmoothingQuality = 'high'
  surface.drawImage(picture, x, y, width, height)
  surface.restore()
}

/** An empty panel keeps the name that somebody gave it. "Drop image" means nothing on paper. */
function paintLabel(surface: Surface, panel: LayerOf<'placeholder'>): void {
  const label = panelLabel(panel)
  if (!label || label.isOurs) return
  const { width, height } = panel
  const { x, y } = panelMiddle(panel)
  surface.save()
  // 5.5% of the shorter side, but at least 18: a panel of 600 by 400 gets 22, one of 200 by 200
  // would get 11 and is raised to 18.
  surface.font = `400 ${Math.max(18, 0.055 * Math.min(width, height))}px sans-serif`
  surface.fillStyle = '#6b7280'
  surface.textAlign = 'center'
  surface.textBaseline = 'middle'
  // The middle comes as fractions of the panel's size. Words wider than 80% of the panel are
  // squeezed to fit.
  surface.fillText(label.words, x * width, y * height, width * 0.8)
  surface.restore()
}

/**
 * Sets font, alignment and colours without a save of its own, and relies on paintLayer to restore
 * them.
 */
function paintText(surface: Surface, { settings, width, height }: LayerOf<'text'>): void {
  const {
    backgroundColor,
    align,
    color = '#111827',
    strokeWidth = 0,
    strokeColor = '#000000',
  } = readableColors(settings)
  if (backgroundColor) {
    paintMark(surface, { path: boxPath({ width, height }), fill: backgroundColor })
  }
  const { lines, fontSize, lineHeight, top } = setText(settings, { width, height }, measureIn)
  surface.font = textFont(settings, fontSize)
  const side = align === 'center' || align === 'right' ? align : 'left'
  surface.textAlign = side
  const x = { left: 0, center: width / 2, right: width }[side]
  // The letters stand in the middle of their line, as in the window.
  const { fontBoundingBoxAscent: ascent, fontBoundingBoxDescent: descent } = surface.measureText('')
  // The font has to be set before this is measured; its box doesn't depend on the words, so an
  // empty text will do. With a line of 30, an ascent of 18 and a descent of 6, the baseline lies
  // at 3 + 18 = 21.
  const baseline = (lineHeight - ascent - descent) / 2 + ascent
  surface.fillStyle = color
  surface.strokeStyle = strokeColor
  surface.lineWidth = strokeWidth
  for (const [index, line] of lines.entries()) {
    const y = top + index * lineHeight + baseline
    // The fill comes second and covers the inner half of the stroke, so that thick outlines don't
    // eat into the letters.
    if (strokeWidth > 0) surface.strokeText(line, x, y)
    surface.fillText(line, x, y)
  }
}
