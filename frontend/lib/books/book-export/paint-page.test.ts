/*
 * Paints a small page on a real canvas and reads single pixels back, to check how paintPage turns,
 * nests and clips layers. Green tells the colours apart: it is 0 in the red shapes and 255 in
 * white.
 */
import { createCanvas, Path2D } from '@napi-rs/canvas'
import { expect, test, vi } from 'vitest'
import { normalizePage } from '../pages/normalize-chapter-page'
import { paintPage } from './paint-page'

const red = { shape: 'rectangle', fill: '#ff0000', strokeWidth: 0 }

test('what lies in a bubble turns with it, and ends at the edge of its panel', () => {
  vi.stubGlobal('Path2D', Path2D)
  const page = normalizePage({
    widthPx: 100,
    heightPx: 100,
    layers: [
      { id: 'panel', type: 'placeholder', x: 0, y: 0, width: 50, height: 100, settings: { fill: '#ffffff' } },
      // Turned a quarter, its left half comes to lie above.
      { id: 'bubble', type: 'bubble', parentId: 'panel', x: 10, y: 40, width: 40, height: 20, rotation: 90 },
      { type: 'shape', parentId: 'bubble', x: 10, y: 40, width: 20, height: 20, settings: red },
      { type: 'shape', parentId: 'panel', x: 30, y: 80, width: 60, height: 20, settings: red },
    ],
  })
  const surface = createCanvas(100, 100).getContext('2d')
  paintPage(surface as unknown as CanvasRenderingContext2D, page, new Map())

  const isRed = (x: number, y: number) => surface.getImageData(x, y, 1, 1).data[1] === 0
  // The bubble turns about (30, 50), which takes the shape from x 10–30, y 40–60 to x 20–40, y
  // 30–50. Only the first point lies in that.
  expect([isRed(30, 35), isRed(15, 50), isRed(30, 60)]).toEqual([true, false, false])
  // The shape reaches from x 30 to 90, but its panel ends at 50.
  expect([isRed(40, 90), isRed(70, 90)]).toEqual([true, false])
})
