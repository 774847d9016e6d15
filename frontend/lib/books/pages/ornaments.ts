import { text } from '@/frontend/lib/language/text'
import type { BookDesign } from '@/frontend/lib/records/book-design'
import type { Box, ChapterPage, PageLayer } from '@/frontend/lib/records/page'
import { createLayer } from './create-layer'

/** Left, top, width and height, in fractions of the page. */
export type Place = readonly [number, number, number, number]

export const boxOn = ({ widthPx, heightPx }: ChapterPage, [x, y, width, height]: Place): Box => ({
  x: x * widthPx,
  y: y * heightPx,
  width: width * widthPx,
  height: height * heightPx,
})

/** The same each time, so that what a design has added is known again. */
export const ornamentId = (page: ChapterPage, name: string) =>
  `${page.id}-${name.toLowerCase().replace(/\s+/g, '-')}`

/** Ornaments lie below all else. */
const ownFields = (page: ChapterPage, name: string) => ({ id: ornamentId(page, name), name, zIndex: 0 })

export function ruleLine(page: ChapterPage, design: BookDesign, name: string, place: Place): PageLayer {
  const settings = { shape: 'rectangle', fill: design.accentColor, strokeWidth: 0 }
  return { ...createLayer('shape', 0, boxOn(page, place), settings), ...ownFields(page, name) }
}

export const emptyFrame = text('Add an illustration')

/** A frame that waits for a picture, and says so only to whoever lays out the page. */
export function artFrame(
  page: ChapterPage,
  design: BookDesign,
  name: string,
  place: Place,
  label = emptyFrame,
): PageLayer {
  const settings = {
    label,
    fit: 'cover',
    fill: design.paperColor,
    stroke: design.accentColor,
    strokeWidth: Math.max(2, page.widthPx * 0.001),
    hideLabelWhenReadonly: true,
    bookArtPlaceholder: true,
  }
  return { ...createLayer('placeholder', 0, boxOn(page, place), settings), ...ownFields(page, name) }
}
