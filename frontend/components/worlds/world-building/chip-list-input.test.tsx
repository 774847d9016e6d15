// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, expect, test, vi } from 'vitest'
import { ColorPaletteInput } from './color-palette-input'
import { TagListInput } from './tag-list-input'

const hear = vi.fn()
afterEach(() => {
  cleanup()
  // The reset has to follow the cleanup: unmounting commits text left in the field, which may call
  // `hear` once more.
  hear.mockReset()
})

/**
 * The list keeps no entries itself, so a small parent holds them. Without its state, a second
 * addition would start from the first entries again.
 */
function open(List: typeof TagListInput, entries: string[]) {
  function Held() {
    const [value, setValue] = useState(entries)
    return (
      <List
        label="Words"
        value={value}
        onChange={(next) => {
          hear(next)
          setValue(next)
        }}
      />
    )
  }
  render(<Held />)
  return screen.getByLabelText<HTMLInputElement>('Words')
}

test('words join the list once, however they are entered', () => {
  const field = open(TagListInput, ['loyal'])
  fireEvent.change(field, { target: { value: ' LOYAL ' } })
  fireEvent.keyDown(field, { key: 'Enter' })
  // Trimmed and compared without regard to case, ` LOYAL ` equals `loyal`, so the list doesn't
  // change and nobody is told.
  expect(hear).not.toHaveBeenCalled()
  fireEvent.change(field, { target: { value: 'brave, quick' } })
  fireEvent.keyDown(field, { key: ',' })
  expect(hear).toHaveBeenLastCalledWith(['loyal', 'brave', 'quick'])
  fireEvent.change(field, { target: { value: 'calm' } })
  fireEvent.blur(field)
  expect(hear).toHaveBeenLastCalledWith(['loyal', 'brave', 'quick', 'calm'])
  expect(field.value).toBe('')
  fireEvent.change(field, { target: { value: 'late' } })
  // The sheet is closed from within the field.
  cleanup()
  // No blur came before the unmounting, so this word can have arrived through the effect's cleanup
  // alone.
  expect(hear.mock.lastCall?.[0]).toContain('late')
})

test('keys of a composition, and a backspace held down, leave the entries alone', () => {
  const field = open(TagListInput, ['誠実'])
  fireEvent.change(field, { target: { value: 'ゆうかん' } })
  fireEvent.keyDown(field, { key: 'Enter', isComposing: true })
  fireEvent.change(field, { target: { value: '' } })
  fireEvent.keyDown(field, { key: 'Backspace', repeat: true })
  expect(hear).not.toHaveBeenCalled()
  fireEvent.keyDown(field, { key: 'Backspace' })
  // A fresh press in the empty field removes the last entry, here the sole one.
  expect(hear).toHaveBeenLastCalledWith([])
})

test('a color keeps the commas within its brackets', () => {
  // A chip without blanks, such as `rust`, makes the swatch ask `CSS.supports`; the stub answers
  // for it.
  vi.stubGlobal('CSS', { supports: () => true })
  const field = open(ColorPaletteInput, [])
  fireEvent.change(field, { target: { value: 'rgb(1' } })
  fireEvent.keyDown(field, { key: ',' })
  // The bracket in `rgb(1` is still open, so the comma counts as typed text and commits nothing.
  expect(hear).not.toHaveBeenCalled()
  fireEvent.change(field, { target: { value: 'rgb(1, 2, 3), rust' } })
  fireEvent.keyDown(field, { key: 'Enter' })
  // Of the three commas, just the one after the closing bracket parts entries, which leaves two.
  expect(hear).toHaveBeenLastCalledWith(['rgb(1, 2, 3)', 'rust'])
})
