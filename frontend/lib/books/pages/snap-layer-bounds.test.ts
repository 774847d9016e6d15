/*
 * Runs a table of boxes through the snapping on a page of 1000 × 1500 and compares the box that
 * comes out and its guide lines. Rows leave out what they don't need: no others, a move, and a box
 * that must stay on the page.
 */
import { expect, test } from 'vitest'
import type { Box } from '@/frontend/lib/records/page'
import { type SnapMode, snapLayerBounds } from './snap-layer-bounds'

const box = (x: number, y: number, width = 100, height = 100): Box => ({ x, y, width, height })
/**
 * The gap is 430 − 400 = 30, so a third box repeats it at 530 + 30 = 560.
 */
const sideBySide = [box(300, 800), box(430, 800)]

const cases: {
  what: string
  from: Box
  to: Partial<Box>
  guides: string[]
  others?: Box[]
  mode?: SnapMode
  outside?: boolean
}[] = [
  { what: 'edge of the page', from: box(3, 333), to: box(0, 333), guides: ['x 0'] },
  { what: 'nothing near', from: box(13, 333), to: box(13, 333), guides: [] },
  { what: 'middle of the page', from: box(442, 708), to: box(450, 700), guides: ['x 500', 'y 750'] },
  {
    what: 'the nearer of two lines',
    from: box(205, 333),
    to: { x: 201 },
    guides: ['x 251'],
    others: [box(100, 1000), box(251, 1200, 900, 7)],
  },
  {
    what: 'the gap of two neighbours',
    from: box(569, 830),
    to: { x: 560 },
    guides: ['x 560'],
    others: sideBySide,
  },
  {
    what: 'far edges alone',
    from: box(2, 2, 296, 95),
    to: box(2, 2, 298, 95),
    guides: ['x 300'],
    others: sideBySide,
    mode: 'resize',
  },
  {
    what: 'no smaller than by hand',
    from: box(305, 333, 4, 60),
    to: { x: 305, width: 20 },
    guides: ['x 300'],
    others: sideBySide,
    mode: 'resize',
  },
  { what: 'stays on the page', from: box(-30, 333), to: { x: 0 }, guides: [] },
  { what: 'may leave the page', from: box(-30, 333), to: { x: -30 }, guides: [], outside: true },
]

test.each(cases)('$what', ({ from, to, guides, others = [], mode, outside }) => {
  const snapped = snapLayerBounds(from, others, 1000, 1500, undefined, mode, outside)
  // Matches only the sides a row names, so `to` may be partial; the guides must agree in full, x
  // before y.
  expect(snapped.bounds).toMatchObject(to)
  expect(snapped.guides.map(({ axis, position }) => `${axis} ${position}`)).toEqual(guides)
})
