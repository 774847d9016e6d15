/*
 * Checks where the card and its badge land for subjects in different parts of the window, and in
 * windows too narrow or too low for the full card.
 */
import { expect, test } from 'vitest'
import { placeGuideCard } from './guide-placement'

/** For a card that is 284 px high, or as high as the window lets it. */
const place = (top: number, height: number, window = { width: 1160, height: 820 }, left = 500) =>
  placeGuideCard({ left, top, width: 100, height }, Math.min(284, window.height - 32), window)

// In the first case the card starts at 100 + 40 + 26 = 166. Its subject's middle is 550, so a card
// 420 wide starts at 340, and the badge of 34 is centred at 533 and 149.
test.each([
  [
    'below where there is room',
    place(100, 40),
    { left: 340, top: 166, isBelow: true, connector: { left: 533, top: 149 } },
  ],
  [
    'above at the bottom of the window',
    place(700, 40),
    { top: 390, isBelow: false, connector: { left: 533, top: 657 } },
  ],
  ['below, over the end of what fills the window', place(-500, 2000), { top: 520, isBelow: true }],
  [
    'inside the window’s edges',
    place(100, 40, undefined, 1100),
    { left: 724, connector: { left: 1092, top: 149 } },
  ],
  ['as narrow as the window', place(100, 40, { width: 400, height: 820 }, 0), { left: 16, width: 368 }],
  [
    'over its subject in a low window, without its badge',
    place(20, 40, { width: 1160, height: 300 }),
    { top: 16, connector: undefined },
  ],
])('the card stands %s', (_where, card, expected) => {
  // Only the fields named in a case are compared; a connector of undefined does demand that there
  // is none.
  expect(card).toMatchObject(expected)
})
