import { join } from 'node:path'
import sharp from 'sharp'
import type { PictureSize } from './picture-size'
import { joinedShapes, shapesOfPart } from './pictures/references/kept-shapes'
import { finishOne, type Place } from './place'
import { upscalePicture } from './upscale-picture'

/** Equal panels in rows, with lines between them that show where each ends. All in pixels. */
export interface SheetGrid {
  columns: number
  rows: number
  panel: PictureSize
  gutter: number
}

interface PicturePart {
  x: number
  y: number
  w: number
  h: number
}

export function sheetSize({ columns, rows, panel, gutter }: SheetGrid): PictureSize {
  return {
    width: columns * panel.width + (columns - 1) * gutter,
    height: rows * panel.height + (rows - 1) * gutter,
  }
}

const placeOf = ({ columns, panel, gutter }: SheetGrid, index: number) => ({
  left: (index % columns) * (panel.width + gutter),
  top: Math.floor(index / columns) * (panel.height + gutter),
})

/** Where a panel lies, in parts of the sheet. */
export function panelOnSheet(grid: SheetGrid, index: number): PicturePart {
  const { width, height } = sheetSize(grid)
  const { left, top } = placeOf(grid, index)
  return { x: left / width, y: top / height, w: grid.panel.width / width, h: grid.panel.height / height }
}

export interface SheetPicture {
  path: string
  /** Shows only its middle, as if the camera had moved. */
  isNearer?: boolean
}

/** Path of one picture that shows the given ones side by side. */
export function joinPanels(
  { panels, ...grid }: SheetGrid & { panels: readonly SheetPicture[] },
  place: Place,
): Promise<string> {
  return finishOne(place, async (folder) => {
    const size = sheetSize(grid)
    const pictures = panels.map(({ path, isNearer }, index) => ({
      path,
      from: isNearer ? middleOf(grid.panel) : { left: 0, top: 0, ...grid.panel },
      to: { ...placeOf(grid, index), ...grid.panel },
    }))
    const inputs = pictures.map(async ({ path, from, to }) => ({
      input: await sharp(path)
        .extract(from)
        .resize({ ...grid.panel, fit: 'fill', kernel: 'lanczos3' })
        .png()
        .toBuffer(),
      left: to.left,
      top: to.top,
    }))
    await sharp({ create: { ...size, channels: 3, background: '#f4f4f2' } })
      .composite(await Promise.all(inputs))
      .withXmp(await joinedShapes(pictures, size))
      .png()
      .toFile(join(folder, 'sheet.png'))
    return 'sheet.png'
  })
}

function middleOf(picture: PictureSize) {
  const [width, height] = [Math.round(picture.width * 0.86), Math.round(picture.height * 0.86)]
  const left = Math.round((picture.width - width) / 2)
  return { left, top: Math.round((picture.height - height) / 2), width, height }
}

/** Path of a part of a picture, in exactly the given size. */
export function cutFrame(
  { picture, part, size }: { picture: string; part: PicturePart; size: PictureSize },
  place: Place,
): Promise<string> {
  return finishOne(place, async (folder) => {
    const { width, height } = await sharp(picture).metadata()
    const left = Math.round(part.x * width)
    const top = Math.round(part.y * height)
    const cut = {
      left,
      top,
      width: Math.max(1, Math.min(width - left, Math.round(part.w * width))),
      height: Math.max(1, Math.min(height - top, Math.round(part.h * height))),
    }
    const small = join(folder, 'cut.png')
    await sharp(picture).extract(cut).toFile(small)
    const factor = enlargement(cut, size)
    const large = factor > 1 ? await upscalePicture({ picture: small, factor }, { ...place, folder }) : small
    const frame = sharp(large).resize({ ...size, fit: 'cover' })
    // So a clip can still move through it.
    const shapes = await shapesOfPart(picture, cut)
    await (shapes ? frame.withXmp(shapes) : frame).png().toFile(join(folder, 'frame.png'))
    return 'frame.png'
  })
}

/** How much larger a picture must be to fill a size. */
export const enlargement = (picture: PictureSize, size: PictureSize) =>
  Math.max(1, size.width / picture.width, size.height / picture.height)
