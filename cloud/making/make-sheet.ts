import { join } from 'node:path'
import sharp from 'sharp'
import type { PictureSize } from './picture-size'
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
    const background = { ...sheetSize(grid), channels: 3, background: '#f4f4f2' } as const
    const inputs = panels.map(async ({ path, isNearer }, index) => ({
      input: isNearer ? await nearer(path, grid.panel) : path,
      ...placeOf(grid, index),
    }))
    await sharp({ create: background })
      .composite(await Promise.all(inputs))
      .png()
      .toFile(join(folder, 'sheet.png'))
    return 'sheet.png'
  })
}

const shownWhenNearer = 0.86

function nearer(path: string, { width, height }: PictureSize): Promise<Buffer> {
  const cut = { width: Math.round(width * shownWhenNearer), height: Math.round(height * shownWhenNearer) }
  const left = Math.round((width - cut.width) / 2)
  const top = Math.round((height - cut.height) / 2)
  return sharp(path)
    .extract({ left, top, ...cut })
    .resize({ width, height, fit: 'fill', kernel: 'lanczos3' })
    .png()
    .toBuffer()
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
    await sharp(large)
      .resize({ ...size, fit: 'cover' })
      .png()
      .toFile(join(folder, 'frame.png'))
    return 'frame.png'
  })
}

/** How much larger a picture must be to fill a size. */
export const enlargement = (picture: PictureSize, size: PictureSize) =>
  Math.max(1, size.width / picture.width, size.height / picture.height)
