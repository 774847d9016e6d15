/*
 * Turns a layout's id and a page size into panels of unequal size, some with slanted edges. The
 * area inside the margins and the gutter come first; a layout's shape then gives boxes and corners
 * in page pixels. Last, the corners become shares of each panel's box and the panels are created.
 * An id that no layout has yields an empty list, not an error, so isDynamicLayout is the way to
 * tell such an id beforehand.
 */
import { text } from '@/frontend/lib/language/text'
import type { CornerPoints, Point } from '@/frontend/lib/records/page'
import { clamp } from '@/frontend/lib/values/clamp'
import { createPanel, innerPage, type LayoutOptions, type Panel, type PanelLayout } from './panel-layouts'
import { panelLook } from './panel-styles'

/** The part of a page that panels fill. */
interface Inner {
  left: number
  top: number
  right: number
  bottom: number
  width: number
  height: number
  gutter: number
}

/** Where a panel lies, and those of its corners that lie elsewhere than in the corners of that box. */
interface Shape {
  /**
   * Edges are absolute page pixels, not sizes. The box has to enclose the corners, because
   * cornerPoints clamps whatever lies outside and would bend the slanted edge.
   */
  left: number
  top: number
  right: number
  bottom: number
  corners?: Partial<CornerPoints>
}

interface Layout {
  id: string
  label: string
  /**
   * The order of the shapes counts: a shape's position becomes the index of its panel.
   */
  shape: (inner: Inner) => Shape[]
}

const at = (x: number, y: number): Point => ({ x, y })

/**
 * Length of the first of two panels with a gutter between them. The second one takes what is left,
 * so rounding never opens a gap at the far edge: 1691 with a gutter of 50 gives 821, and 820
 * remain.
 */
const half = (length: number, gutter: number) => Math.round((length - gutter) / 2)

/** Panels beside a slanted edge share it; the gutter only lies between straight ones. */
const layouts: readonly Layout[] = [
  {
    id: 'dynamic-diagonal-halves',
    label: text('Diagonal split'),
    // Both boxes cover the whole inner area and overlap fully; only the corners part them. At a
    // height of 1000 the shared edge runs from 340 on the left to 660 on the right.
    shape({ left, top, right, bottom, height }) {
      const from = at(left, top + 0.34 * height)
      const to = at(right, top + 0.66 * height)
      return [
        { left, top, right, bottom, corners: { bottomLeft: from, bottomRight: to } },
        { left, top, right, bottom, corners: { topLeft: from, topRight: to } },
      ]
    },
  },
  {
    id: 'dynamic-big-angled-base',
    label: text('Big top, angled base'),
    shape({ left, top, right, bottom, width, height, gutter }) {
      const upper = top + 0.495 * height
      const lower = top + 0.545 * height
      // Height of the slanted edge at a given x. From 0 to 1000 with upper at 495 and lower at
      // 545, the middle at 500 gives 520. All three panels read their corners from this one line,
      // which keeps them flush where the gutter splits the lower two.
      const edge = (x: number) => at(x, upper + ((lower - upper) * (x - left)) / width)
      const middle = left + half(width, gutter)
      return [
        { left, top, right, bottom: lower, corners: { bottomLeft: edge(left), bottomRight: edge(right) } },
        { left, top: upper, right: middle, bottom, corners: { topLeft: edge(left), topRight: edge(middle) } },
        {
          left: middle + gutter,
          top: upper,
          right,
          bottom,
          corners: { topLeft: edge(middle + gutter), topRight: edge(right) },
        },
      ]
    },
  },
  {
    id: 'dynamic-staggered-thirds',
    label: text('Staggered thirds'),
    // The two edges slope in opposite directions, so the middle panel narrows to the right. At a
    // height of 1000 it spans 257.5 to 642.5 on the left and 302.5 to 597.5 on the right.
    // Neighbouring boxes overlap by twice the slant, 45, to enclose the corners of both.
    shape({ left, top, right, bottom, height }) {
      const slant = 0.0225 * height
      const first = top + 0.28 * height
      const second = top + 0.62 * height
      const firstEdge = [at(left, first - slant), at(right, first + slant)] as const
      const secondEdge = [at(left, second + slant), at(right, second - slant)] as const
      return [
        {
          left,
          top,
          right,
          bottom: first + slant,
          corners: { bottomLeft: firstEdge[0], bottomRight: firstEdge[1] },
        },
        {
          left,
          top: first - slant,
          right,
          bottom: second + slant,
          corners: {
            topLeft: firstEdge[0],
            topRight: firstEdge[1],
            bottomRight: secondEdge[1],
            bottomLeft: secondEdge[0],
          },
        },
        {
          left,
          top: second - slant,
          right,
          bottom,
          corners: { topLeft: secondEdge[0], topRight: secondEdge[1] },
        },
      ]
    },
  },
  {
    id: 'dynamic-side-diagonal',
    label: text('Side diagonal'),
    shape({ left, top, right, bottom, width, height, gutter }) {
      const leftmost = left + 0.5575 * width
      const rightmost = left + 0.6025 * width
      // Here the edge is steep, so it gives x for a y. The right-hand panels read it on either
      // side of the gutter, at middle and at middle + gutter, so that both keep to the same line.
      const edge = (y: number) => at(leftmost + ((rightmost - leftmost) * (y - top)) / height, y)
      const middle = top + half(height, gutter)
      return [
        { left, top, right: rightmost, bottom, corners: { topRight: edge(top), bottomRight: edge(bottom) } },
        {
          left: leftmost,
          top,
          right,
          bottom: middle,
          corners: { topLeft: edge(top), bottomLeft: edge(middle) },
        },
        {
          left: leftmost,
          top: middle + gutter,
          right,
          bottom,
          corners: { topLeft: edge(middle + gutter), bottomLeft: edge(bottom) },
        },
      ]
    },
  },
  {
    id: 'dynamic-wide-top',
    label: text('Wide top, two below'),
    shape({ left, top, right, bottom, width, height, gutter }) {
      // The wide panel takes 0.52 of the full height and the gutter comes out of the lower row. Of
      // 2758 with a gutter of 50, that is 1434 above and 1274 below.
      const split = top + Math.round(0.52 * height)
      const middle = left + half(width, gutter)
      return [
        { left, top, right, bottom: split },
        { left, top: split + gutter, right: middle, bottom },
        { left: middle + gutter, top: split + gutter, right, bottom },
      ]
    },
  },
  {
    id: 'dynamic-wide-bottom',
    label: text('Wide bottom, two above'),
    shape({ left, top, right, bottom, width, height, gutter }) {
      // Measured from the bottom, so that the wide panel keeps its 0.52 and the upper row gives up
      // the gutter.
      const split = bottom - Math.round(0.52 * height)
      const middle = left + half(width, gutter)
      return [
        { left, top, right: middle, bottom: split - gutter },
        { left: middle + gutter, top, right, bottom: split - gutter },
        { left, top: split, right, bottom },
      ]
    },
  },
  {
    id: 'dynamic-big-left',
    label: text('Big left, two stacked'),
    shape({ left, top, right, bottom, width, height, gutter }) {
      const split = left + Math.round(0.58 * width)
      const middle = top + half(height, gutter)
      return [
        { left, top, right: split, bottom },
        { left: split + gutter, top, right, bottom: middle },
        { left: split + gutter, top: middle + gutter, right, bottom },
      ]
    },
  },
  {
    id: 'dynamic-big-right',
    label: text('Big right, two stacked'),
    shape({ left, top, right, bottom, width, height, gutter }) {
      // Counted from the right edge: of a width of 1690 the big panel gets 980, and the left
      // column 1690 - 980 - 50 = 660.
      const split = right - Math.round(0.58 * width)
      const middle = top + half(height, gutter)
      return [
        { left, top, right: split - gutter, bottom: middle },
        { left, top: middle + gutter, right: split - gutter, bottom },
        { left: split, top, right, bottom },
      ]
    },
  },
]

/**
 * Columns and rows are 0 because a shape function, not a grid, decides where these panels lie.
 */
export const DYNAMIC_PANEL_LAYOUTS: readonly PanelLayout[] = layouts.map(({ id, label }) => ({
  id,
  label,
  columns: 0,
  rows: 0,
}))

export const isDynamicLayout = (id: string): boolean => layouts.some((layout) => layout.id === id)

/** No panels for any other id. */
export function buildDynamicLayout(
  layoutId: string,
  widthPx: number,
  heightPx: number,
  options: LayoutOptions = {},
): Panel[] {
  const { x, y, width, height, gutter } = innerPage(widthPx, heightPx, options)
  const inner = { left: x, top: y, right: x + width, bottom: y + height, width, height, gutter }
  const look = panelLook(widthPx, heightPx, options.stylePresetId)
  const shapes = layouts.find(({ id }) => id === layoutId)?.shape(inner) ?? []
  return shapes.map((shape, index) => {
    const { left, top, right, bottom, corners } = shape
    const box = { x: left, y: top, width: right - left, height: bottom - top }
    // A shape without corners gets no cornerPoints field at all.
    return createPanel(index, box, {
      ...look,
      ...(corners && { cornerPoints: cornerPoints(shape, corners) }),
    })
  })
}

/**
 * Shares of the box, from 0 to 1, stay valid when the panel is moved or resized. In a box from 495
 * to 1000, a corner at 520 becomes 25 / 505, about 0.05. Corners that the shape leaves out fall on
 * those of the box.
 */
function cornerPoints({ left, top, right, bottom }: Shape, corners: Partial<CornerPoints>): CornerPoints {
  // The divisor of at least 1 keeps a box without width or height from giving NaN or Infinity.
  const inBox = ({ x, y }: Point) => ({
    x: clamp((x - left) / Math.max(1, right - left), 0, 1),
    y: clamp((y - top) / Math.max(1, bottom - top), 0, 1),
  })
  return {
    topLeft: inBox(corners.topLeft ?? at(left, top)),
    topRight: inBox(corners.topRight ?? at(right, top)),
    bottomRight: inBox(corners.bottomRight ?? at(right, bottom)),
    bottomLeft: inBox(corners.bottomLeft ?? at(left, bottom)),
  }
}
