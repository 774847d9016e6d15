/*
 * Pins down which key presses resolve to which shortcut. Each row gives a press, its meaning on
 * the page and its meaning where somebody types, and the single test body resolves the press both
 * ways to compare the two at once.
 */
import { expect, test } from 'vitest'
import { resolveEditorShortcut } from './editor-shortcuts'

test.each([
  [{ key: 'z', metaKey: true }, 'undo', 'undo'],
  [{ key: 'Z', ctrlKey: true, shiftKey: true }, 'redo', 'redo'],
  [{ key: 'y', ctrlKey: true }, 'redo', 'redo'],
  [{ key: 'z', ctrlKey: true, altKey: true }, undefined, undefined],
  [{ key: 'a', ctrlKey: true }, 'select all', undefined],
  [{ key: 'Escape' }, 'clear selection', 'clear selection'],
  [{ key: 'g' }, 'generate', undefined],
  [{ key: 'G', shiftKey: true }, undefined, undefined],
  [{ key: 'g', metaKey: true }, 'group', undefined],
  [{ key: 'G', metaKey: true, shiftKey: true }, 'ungroup', undefined],
  [{ key: 'V', metaKey: true, shiftKey: true }, 'paste', undefined],
  [{ key: 'Backspace', metaKey: true }, 'delete', undefined],
  [{ key: 'ArrowRight', shiftKey: true }, { nudge: [10, 0] }, undefined],
  [{ key: 'Up' }, { nudge: [0, -1] }, undefined],
  [{ key: 'ArrowUp', altKey: true }, undefined, undefined],
])('%o means %o on the page and %o where somebody types', (press, onPage, inField) => {
  // The row is spread last, so its keys win over the modifiers, which are up unless a row says
  // otherwise.
  const event = { metaKey: false, ctrlKey: false, altKey: false, shiftKey: false, ...press }
  expect([resolveEditorShortcut(event, false), resolveEditorShortcut(event, true)]).toEqual([onPage, inField])
})
