/*
 * Checks whether a panel's prompt comes from its own words or from the script, and which picture
 * format comes nearest to the size of a layer.
 */
import { expect, test } from 'vitest'
import { parsePanelScript } from '@/frontend/lib/writing/texts/panel-script'
import { nearestImageAspectRatio, resolvePanelPromptSource } from './panel-prompt'

const script = parsePanelScript('# Panel 1: Dusk\n\nMilo waits.\n\n# Panel 2\n\nA lamp goes out.')

test.each([
  ['the same place in the script', {}, ['a', 'b'], { prompt: 'A lamp goes out.', panelIndex: 1 }],
  ['no place where the script has other panels', {}, ['a', 'b', 'c'], { prompt: '' }],
  [
    'the panel that it was linked to',
    { sourcePanelIndex: 0 },
    ['b'],
    { prompt: 'Dusk\n\nMilo waits.', panelIndex: 0 },
  ],
  ['nothing once it was unlinked', { sourcePanelIndex: null }, ['a', 'b'], { prompt: '' }],
  [
    'what its part of the script says by now',
    { sourcePanelIndex: 1, panelScript: 'A lamp burns.' },
    ['b'],
    { prompt: 'A lamp goes out.', panelIndex: 1 },
  ],
  ['its own words first', { panelScript: ' Fog. ' }, ['a', 'b'], { prompt: 'Fog.', panelIndex: 1 }],
])('a panel takes its prompt from %s', (_from, settings, panelIds, source) => {
  // The panel is 'b' in each case: `['a', 'b']` puts it at index 1, while `['b']` has fewer panels
  // than the script, so only a link can find its part.
  expect(resolvePanelPromptSource({ id: 'b', settings }, script, panelIds)).toEqual(source)
})

// 1000 by 1900 is about 0.53, nearer to 9:16 (0.56) than to 2:3 (0.67).
test.each([
  [1200, 800, '3:2'],
  [700, 700, '1:1'],
  [1000, 1900, '9:16'],
  [0, 900, '1:1'],
])('a layer of %d by %d pixels gets a picture of %s', (width, height, ratio) => {
  expect(nearestImageAspectRatio(width, height)).toBe(ratio)
})
