/*
 * Tests what the graph works out without being drawn: where labels stand, which cards are kept as
 * they are, and where a preview opens. The label tests run through one helper, which routes all
 * its lines together, because each route depends on the labels that were placed before it, and
 * then turns every route back into a point on its curve. The other tests hand plain objects to
 * their functions and compare the results.
 */
import { expect, test } from 'vitest'
import { keepView } from '@/frontend/components/canvas-surface/canvas-view'
import { graphCard } from '@/frontend/lib/worlds/relationships/graph-positions'
import type { RelationshipEdge } from '@/frontend/lib/worlds/relationships/relationship-edges'
import type { GraphNode } from './graph-elements'
import { placePreview } from './preview-place'
import { pointOn, relationshipCurve } from './relationship-curve'
import { routeRelationships } from './relationship-routes'

/**
 * Three cards in a row, so that a line from a to c has b in its way. The gap between neighbours
 * leaves room for a straight line with a short label.
 */
const places = { a: { x: 0, y: 0 }, b: { x: 300, y: 0 }, c: { x: 600, y: 0 } }

/** Where the labels of lines such as "a c" stand. */
function labels(...lines: string[]) {
  const edges = lines.map((line, index) => {
    const [source = '', target = ''] = line.split(' ')
    // The index serves as id, since lines with the same two ends would otherwise share one entry
    // in the map of routes.
    return { id: `${index}`, source, target, label: 'Friend' } as RelationshipEdge
  })
  const routes = routeRelationships(edges, places)
  return edges.map(({ id, source, target }) => {
    const { bow, labelAt } = routes.get(id) ?? { bow: NaN, labelAt: 0 }
    const [from, to] = [source, target].map((name) => places[name as keyof typeof places])
    return pointOn(relationshipCurve(from ?? places.a, to ?? places.a, bow), labelAt)
  })
}

test('a line between neighbours is straight, and one to somebody further away passes them by', () => {
  const [near, far] = labels('a b', 'a c')
  // The middle of the gap: with cards 220 wide the centres lie at 110 and 410, and halfway between
  // them is 260.
  expect(near).toEqual({ x: 260, y: graphCard.height / 2 })
  // A precision of -2 takes anything nearer than 50 as close, so the label must stand at least 50
  // above or below the middle of the row. Straight on, four of the six points at which a line is
  // sampled would fall on b.
  expect(far?.y).not.toBeCloseTo(graphCard.height / 2, -2)
})

test('every label can be pressed, however many lines join the same two', () => {
  // Both directions are mixed on purpose. A bow counts from a line's own direction, so "a b" by 24
  // and "b a" by -24 run the same way and must still part. The tie of a to itself has length 0 and
  // is therefore routed first.
  const all = labels('a b', 'b a', 'a b', 'a b', 'a c', 'c a', 'a a')
  for (const [index, { x, y }] of all.entries()) {
    const onCard = Object.values(places).some(
      (place) =>
        x > place.x && x < place.x + graphCard.width && y > place.y && y < place.y + graphCard.height,
    )
    // Each label is compared with those before it, which covers every pair once. Two collide only
    // when they are close both across and down.
    const onLabel = all
      .slice(0, index)
      .some((other) => Math.abs(other.x - x) < 40 && Math.abs(other.y - y) < 20)
    expect({ index, onCard, onLabel }).toEqual({ index, onCard: false, onLabel: false })
  }
})

const card = (id: string, x: number, name = id) =>
  ({ id, position: { x, y: 0 }, data: { entity: name } }) as unknown as GraphNode

test('only what has changed is drawn anew, and a card in the hand stays there', () => {
  const held = { ...card('held', 5), dragging: true, selected: true }
  const shown = [card('same', 0), card('renamed', 0), held]
  const [same, renamed, dragged, added] = keepView(shown, [
    card('same', 0),
    card('renamed', 0, 'New'),
    card('held', 300, 'New'),
    card('added', 600),
  ])
  // toBe asks for the very same object, not merely an equal one.
  expect(same).toBe(shown[0])
  expect(renamed).toEqual(card('renamed', 0, 'New'))
  // The held card takes the new data but keeps its x of 5 instead of 300, along with its marks for
  // dragging and selection.
  expect(dragged).toEqual({ ...held, data: { entity: 'New' } })
  expect(added).toEqual(card('added', 600))
})

const screen = { width: 1160, height: 820 }
// The places fit a preview of 340 by 400 that keeps 8 away from the card and the window. On the
// left that gives 900 - 8 - 340 = 552, and the top is held at 820 - 8 - 400 = 412. In the narrow
// windows neither side has room, so it is centred on the card: 300 - 170 = 130, or 8 where that
// would be negative.
test.each([
  ['right of the card', { left: 100, top: 200, right: 300, bottom: 248 }, screen, { left: 308, top: 200 }],
  [
    'left where the window ends',
    { left: 900, top: 600, right: 1100, bottom: 648 },
    screen,
    { left: 552, top: 412 },
  ],
  [
    'below in a narrow window',
    { left: 200, top: 50, right: 400, bottom: 98 },
    { width: 600, height: 820 },
    { left: 130, top: 106 },
  ],
  [
    'above near its bottom',
    { left: 0, top: 700, right: 200, bottom: 748 },
    { width: 500, height: 820 },
    { left: 8, top: 292 },
  ],
])('a preview stands %s', (_where, area, window, place) => {
  expect(placePreview(area, window)).toEqual(place)
})
