/*
 * Checks where a picture that steps out of a panel is first put, and how it follows when the panel
 * is moved, stretched, turned, zoomed or removed. Each following case hands over a page before and
 * after a change, as an edit would. Results are compared with toBeCloseTo, since turning and
 * scaling leave small rounding errors.
 */
import { expect, test } from 'vitest'
import type { LayerOf, PageLayer } from '@/frontend/lib/records/page'
import { createBreakoutLayer } from './create-breakout'
import { createPage } from './create-page'
import { followBreakoutLayers } from './follow-breakouts'
import { normalizeLayer } from './normalize-chapter-page'
import { moveLayerRelative } from './stack-layers'

const panel = normalizeLayer({
  id: 'panel',
  type: 'placeholder',
  x: 100,
  y: 100,
  width: 400,
  height: 400,
}) as LayerOf<'placeholder'>
const page = { ...createPage(), layers: [panel] as PageLayer[] }
/**
 * The left half of a picture of 1000 by 500. To cover the panel of 400 by 400 the picture is
 * scaled by 0.8 to 800 by 400 and centred, so it starts at x = -100, and its half is 400 wide.
 */
const half = { left: 0, top: 0, width: 500, height: 500, sourceWidth: 1000, sourceHeight: 500 }

// Turned by 90 degrees about the panel's centre at 300, 300, the cut-out's centre goes from 100,
// 300 to 300, 100. Without a crop the scale is the smaller of 360 / 200 and 330 / 400, so 0.825,
// and the top lies 0.08 of 300 above the panel.
test.each([
  ['where it came from', panel, half, { x: -100, y: 100, width: 400, height: 400 }],
  ['there also in a turned panel', { ...panel, rotation: 90 }, half, { x: 100, y: -100, rotation: 90 }],
  ['out at the top', { ...panel, height: 300 }, undefined, { x: 217.5, y: 76, width: 165, height: 330 }],
])('a picture that steps out of its panel lies %s', (_where, panel, crop, place) => {
  const breakout = createBreakoutLayer(page, panel, 'figure.png', { width: 200, height: 400 }, crop)
  for (const [field, value] of Object.entries(place)) {
    expect(breakout[field as keyof typeof place]).toBeCloseTo(value)
  }
})

const figure = normalizeLayer({
  id: 'figure',
  type: 'image',
  x: 400,
  y: 250,
  width: 100,
  height: 100,
  settings: { breakoutPanelId: 'panel', breakoutStackVersion: 1 },
})

// The figure begins at three quarters of the panel's width, so a width of 800 puts it at 100 + 600
// = 700 and doubles its own. When the change has moved the figure as well, it must end at 450 and
// not be shifted twice.
test.each([
  ['moved', { x: 150 }, {}, { x: 450, y: 250 }],
  ['moved together with it', { x: 150 }, { x: 450 }, { x: 450, y: 250 }],
  ['widened', { width: 800 }, {}, { x: 700, width: 200 }],
  ['turned', { rotation: 90 }, {}, { x: 250, y: 400, rotation: 90 }],
])('it follows a panel that is %s', (_how, ofPanel, ofFigure, place) => {
  const before = { ...page, layers: [panel, figure] }
  const after = {
    ...page,
    layers: [
      { ...panel, ...ofPanel },
      { ...figure, ...ofFigure },
    ] as PageLayer[],
  }
  const followed = followBreakoutLayers(before, after).layers[1]
  for (const [field, value] of Object.entries(place)) {
    expect(followed?.[field as keyof typeof place]).toBeCloseTo(value)
  }
})

test('it goes with its panel, and leaves the words on it. The panel never comes to lie in it', () => {
  const words = normalizeLayer({ id: 'words', type: 'bubble', parentId: 'figure' })
  const comic = { ...page, layers: [panel, figure, words] }
  const { parentId: _figure, ...onPage } = words
  expect(followBreakoutLayers(comic, { ...page, layers: [figure, words] }).layers).toEqual([onPage])
  // The words lie in the figure, so moving the panel next to them would put it inside its own
  // breakout. The move is refused by returning the very same page, hence toBe.
  expect(moveLayerRelative(comic, 'panel', 'words', 'above')).toBe(comic)
})

/**
 * With the whole picture cut out, the cut-out's box equals that of the panel's picture, so the
 * expected places can be read as the picture's own.
 */
const whole = { left: 0, top: 0, width: 1000, height: 500, sourceWidth: 1000, sourceHeight: 500 }

// The narrower panel still needs a scale of 0.8 for its height, so the picture keeps its size and
// only its centre moves, to x = 200. At a height of 800 the scale becomes 1.6, which gives 1600 by
// 800.
test.each([
  ['narrower', { width: 200 }, { x: -200, y: 100, width: 800, height: 400 }],
  ['higher', { height: 800 }, { x: -500, y: 100, width: 1600, height: 800 }],
  [
    'turned and lower',
    { rotation: 90, height: 200 },
    { x: 100, y: 100, width: 400, height: 200, rotation: 90 },
  ],
  [
    'zoomed',
    { settings: { ...panel.settings, imageZoom: 2 } },
    { x: -500, y: -100, width: 1600, height: 800 },
  ],
])('what was cut out of a panel’s picture stays on it in a panel that is %s', (_how, change, place) => {
  const cutOut = createBreakoutLayer(page, panel, 'figure.png', whole, whole)
  const before = { ...page, layers: [panel, cutOut] }
  const after = { ...page, layers: [{ ...panel, ...change }, cutOut] as PageLayer[] }
  const followed = followBreakoutLayers(before, after).layers[1]
  for (const [field, value] of Object.entries(place)) {
    expect(followed?.[field as keyof typeof place]).toBeCloseTo(value)
  }
})
