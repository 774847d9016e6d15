/*
 * Checks what a saved style takes from a bubble and what it changes when it is put on another. The
 * first test covers the settings alone, the second a page of layers in which one text belongs to
 * the bubble and another doesn't.
 */
import { expect, test } from 'vitest'
import type { TextSettings } from '@/frontend/lib/records/page'
import { createLayer } from '../pages/create-layer'
import { applyBubbleStyle, styleBubble, toBubbleStyleSettings } from './bubble-styles'

const box = { x: 0, y: 0, width: 100, height: 100 }

test('a style keeps how a bubble looks, and nothing of what it says or where it belongs', () => {
  // A null counts as not set, so stroke is dropped like a missing key.
  const stored = { shape: 'cloudBubble', fill: 'red', stroke: null, sourcePanelIndex: 3 } as never
  expect(toBubbleStyleSettings(stored)).toEqual({ shape: 'cloudBubble', fill: 'red' })
  expect(toBubbleStyleSettings({ shape: 'blob' }, { text: 'Hi', fontWeight: 700 as never })).toEqual({
    shape: 'speechBubble',
    textStyle: { fontWeight: '700' },
  })
  // Both contourPoints and outlineStyle are style keys, so they go although the new style doesn't
  // mention them.
  const shaped = { contourPoints: [{ x: 1, y: 2 }], outlineStyle: 'double' as const, sourcePanelIndex: 3 }
  expect(applyBubbleStyle(shaped, { shape: 'ovalBubble' })).toEqual({
    shape: 'ovalBubble',
    sourcePanelIndex: 3,
  })
})

test('a saved style dresses a bubble with its words, and leaves words alone of which it says nothing', () => {
  const bubble = createLayer('bubble', 0, box, { fill: 'red' })
  const words = { ...createLayer('text', 1, box, { text: 'Hi', color: 'red' }), parentId: bubble.id }
  const other = createLayer('text', 2, box, { text: 'Away' })
  const dressed = (textStyle?: TextSettings) =>
    styleBubble([bubble, words, other], bubble.id, { shape: 'boxBubble', textStyle }).map(
      ({ settings }) => settings,
    )
  // The red fill is gone, while the words merely get another colour.
  expect(dressed({ color: 'blue' })).toEqual([
    { shape: 'boxBubble' },
    { text: 'Hi', color: 'blue' },
    { text: 'Away' },
  ])
  expect(dressed()[1]).toEqual({ text: 'Hi', color: 'red' })
})
