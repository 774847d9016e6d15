// @vitest-environment jsdom
import { cleanup, fireEvent, render, renderHook, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, test, vi } from 'vitest'
import { Select, SelectContent, SelectItem, SelectTrigger } from '@/frontend/components/ui/select'
import { matchesShortcut } from './shortcut-combo'
import { shortcutKeyCaps } from './shortcut-key-caps'
import { singleKeyShortcutsStorageKey } from './single-key-shortcuts'
import { useShortcuts } from './use-shortcuts'

// Unmounting comes first, so that React removes its own nodes and key listeners before the body is
// emptied. Clearing the storage keeps a switched-off preference from reaching the next test.
afterEach(() => {
  cleanup()
  localStorage.clear()
  document.body.innerHTML = ''
})

// Signs match by character or by place and ignore Shift: 'ü' on `BracketLeft` fits '[', and '?' on
// `Slash` fits 'shift+/'. Letters do compare Shift, so 'A' with Shift doesn't fit 'a'. A lone '+'
// splits into no words at all and relies on the parser's fallback.
test.each([
  ['mod+enter', { key: 'Enter', ctrlKey: true }, true],
  ['cmd+enter', { key: 'Enter', metaKey: true }, true],
  ['mod+enter', { key: 'Enter' }, false],
  ['shift+/', { key: '?', code: 'Slash', shiftKey: true }, true],
  ['[', { key: '[', shiftKey: true }, true],
  ['[', { key: 'ü', code: 'BracketLeft' }, true],
  ['a', { key: 'A', shiftKey: true }, false],
  ['Option + Down', { key: 'ArrowDown', altKey: true }, true],
  ['+', { key: '+', shiftKey: true }, true],
  ['space', { key: ' ' }, true],
])('%s and the key press %o', (combo, press, fits) => {
  expect(matchesShortcut(new KeyboardEvent('keydown', press), combo)).toBe(fits)
})

test('keys are shown as the system names them', () => {
  // The modifiers are written out of order on purpose here, since the caps must come out as mod,
  // alt, shift.
  expect(shortcutKeyCaps('shift+mod+alt+down')).toEqual(['⌘', '⌥', '⇧', '↓'])
  expect(shortcutKeyCaps('mod+k', 'other')).toEqual(['Ctrl', 'K'])
})

/** Binds these combos and gives those that a key press on the element runs. */
function bind(...combos: string[]) {
  const run = vi.fn<(combo: string) => void>()
  const shortcuts = combos.map((combo) => ({
    combo,
    allowInFields: combo === 'mod+enter',
    run: () => run(combo),
  }))
  renderHook(() => useShortcuts(shortcuts))
  // The event bubbles from the element to the listener on the document. Clearing the mock first
  // means that each call returns only the combos run by its own press.
  return (press: object, element: Element = document.body) => {
    run.mockClear()
    fireEvent.keyDown(element, press)
    return run.mock.calls.flat()
  }
}

/**
 * Replaces the whole body, so markup from an earlier step no longer counts. Without a `target`
 * attribute in the markup, the press goes to the body itself, as in the dialog cases.
 */
function element(html: string) {
  document.body.innerHTML = html
  return document.body.querySelector('[target]') ?? document.body
}

test('keys belong to the field, the slider, the menu, the dialog or the panel that has them', () => {
  const press = bind('i', 'left', 'esc', 'mod+enter', 'mod+k')
  expect(press({ key: 'i' })).toEqual(['i'])
  expect(press({ key: 'i', isComposing: true })).toEqual([])
  // The combo is bound above, yet `shouldHandleShortcut` refuses it because it belongs to the
  // launcher.
  expect(press({ key: 'k', ctrlKey: true })).toEqual([])

  const field = element('<div contenteditable><b target></b></div>')
  expect(press({ key: 'i' }, field)).toEqual([])
  expect(press({ key: 'Enter', ctrlKey: true }, field)).toEqual(['mod+enter'])
  expect(press({ key: 'ArrowLeft' }, element('<div role="slider" target></div>'))).toEqual([])
  const slider = element('<input type="range" target>')
  expect(press({ key: 'ArrowLeft' }, slider)).toEqual([])
  // A range input takes arrows but no text, so it isn't an editable target and letters still reach
  // the page.
  expect(press({ key: 'i' }, slider)).toEqual(['i'])
  const list = element('<button role="combobox" target></button>')
  expect(press({ key: 'i' }, list)).toEqual([])
  // With Ctrl held, Enter is neither an arrow key nor a plain sign, so the list button doesn't
  // claim it.
  expect(press({ key: 'Enter', ctrlKey: true }, list)).toEqual(['mod+enter'])
  expect(press({ key: 'i' }, element('<div role="menu"><b target></b></div>'))).toEqual([])
  const message = element('<aside data-ravo-panel><textarea target></textarea></aside>')
  // The panel wins even over `allowInFields`, because `usePageKeys` returns before any binding is
  // looked at.
  expect(press({ key: 'Enter', ctrlKey: true }, message)).toEqual([])
  expect(press({ key: 'i' }, element('<div role="dialog" aria-modal="true"></div>'))).toEqual([])
  expect(press({ key: 'i' }, element('<div data-ws-modal="true"></div>'))).toEqual([])
})

test('single keys can be switched off on a device', () => {
  localStorage.setItem(singleKeyShortcutsStorageKey, 'off')
  const press = bind('shift+i', 'mod+i')
  // Shift doesn't save a combo from the switch: only Cmd, Ctrl or Alt take it out of the single
  // keys.
  expect(press({ key: 'i', shiftKey: true })).toEqual([])
  expect(press({ key: 'i', metaKey: true })).toEqual(['mod+i'])
})

test('a list keeps the keys of a workspace only while it is open', async () => {
  const run = vi.fn<() => void>()
  renderHook(() => useShortcuts([{ combo: 'mod+z', run }], { restsForPopups: true }))
  render(
    <Select>
      <SelectTrigger />
      <SelectContent>
        <SelectItem value="a">Auto</SelectItem>
      </SelectContent>
    </Select>,
  )
  await userEvent.click(screen.getByRole('combobox'))
  fireEvent.keyDown(document.body, { key: 'z', ctrlKey: true })
  expect(run).not.toHaveBeenCalled()

  await userEvent.keyboard('{Escape}')
  // The same press now runs the binding. The count of one also confirms that the press during the
  // open list added nothing.
  fireEvent.keyDown(document.body, { key: 'z', ctrlKey: true })
  expect(run).toHaveBeenCalledOnce()
})
