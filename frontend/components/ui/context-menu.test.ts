/*
 * Checks that `placeContextMenu` keeps a menu 8 pixels inside a window of 1000 by 800.
 */
import { expect, it } from 'vitest'
import { placeContextMenu } from './context-menu'

it.each([
  ['at the pointer', { x: 100, y: 100 }, 200, { left: 100, top: 100 }],
  ['away from the right edge', { x: 995, y: 100 }, 200, { left: 768, top: 100 }],
  ['away from the left edge', { x: 3, y: 2 }, 200, { left: 8, top: 8 }],
  ['at the top when it is taller than the window', { x: 100, y: 500 }, 900, { left: 100, top: 8 }],
])('stands %s', (_name, point, height, place) => {
  // For x 995 the limit is 1000 - 224 - 8 = 768.
  expect(placeContextMenu(point, { width: 224, height }, { width: 1000, height: 800 })).toEqual(place)
})
