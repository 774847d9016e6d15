// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, it, vi } from 'vitest'
import { nextChoice } from './next-choice'
import { VisualChoicePicker } from './visual-choice-picker'

afterEach(cleanup)

const onChange = vi.fn()
// The tests compare the full list of calls, so calls from an earlier test must not remain.
afterEach(() => onChange.mockClear())

/** The list is built anew at each drawing, as callers do. */
const picker = (value: string, layout?: 'inline') => (
  <VisualChoicePicker
    label="Camera movement"
    description=""
    placeholder="Choose movement"
    value={value}
    options={[
      { value: 'Truck left', description: '' },
      { value: 'Pan left', description: '', previewKey: 'pan' },
      { value: 'Tilt up', description: '', previewKey: 'tilt' },
    ]}
    onChange={onChange}
    renderPreview={(option, isActive) => isActive && <b>Shows {option.previewKey}</b>}
    layout={layout}
  />
)

const button = (name: string) => screen.getByRole('button', { name })
/**
 * Cards tell a finger from a mouse by `pointerType` on the native event. A plain `MouseEvent` has
 * none, so it is added by hand.
 */
const tap = (name: RegExp) => {
  const tapped = new MouseEvent('click', { bubbles: true })
  fireEvent(screen.getByRole('button', { name }), Object.assign(tapped, { pointerType: 'touch' }))
}
/**
 * Undefined when there is no text field at all, which differs from a field that is empty.
 */
const words = () => screen.queryByRole<HTMLInputElement>('textbox')?.value

// Indexes run from 0 to 15, and the last row holds only 15. Down from 13 would be 16 and stops at
// 15; up from 1 would be -2 and stops at 0. A letter gives undefined, so its key press is left
// alone.
it.each([
  ['ArrowDown', 0, 3],
  ['ArrowDown', 13, 15],
  ['ArrowUp', 1, 0],
  ['ArrowLeft', 0, 0],
  ['End', 2, 15],
  ['Home', 9, 0],
  ['a', 2, undefined],
])('%s leads from choice %i of 16 in rows of 3 to %s', (key, from, to) => {
  expect(nextChoice(key, from, 16, 3)).toBe(to)
})

it('shows a card at the first tap and chooses it at the second', () => {
  render(picker('', 'inline'))
  tap(/Pan left/)
  // Moves the preview to another card. Had any second tap been enough, this one would already
  // choose.
  tap(/Tilt up/)
  expect(screen.getByText('Shows tilt')).toBeTruthy()
  expect(onChange).not.toHaveBeenCalled()
  tap(/Tilt up/)
  expect(onChange.mock.calls).toEqual([['Tilt up']])
})

it('keeps what is being typed, until another value is chosen', async () => {
  const { rerender } = render(picker('Spiral down', 'inline'))
  expect(words()).toBe('Spiral down')
  await userEvent.type(screen.getByRole('textbox'), ' slowly')
  // Same value but a new options array: the draft must survive a drawing that changes nothing.
  rerender(picker('Spiral down', 'inline'))
  expect(words()).toBe('Spiral down slowly')
  await userEvent.keyboard('{Enter}')
  expect(onChange.mock.calls).toEqual([['Spiral down slowly']])
  // This value has a card, so the field for other words is gone.
  rerender(picker('Pan left', 'inline'))
  expect(words()).toBeUndefined()
})

it('opens at the chosen value, and takes an empty line for none', async () => {
  render(picker('Tilt up'))
  // The button's name joins its label and the value it shows.
  button('Camera movement Tilt up').focus()
  await userEvent.keyboard('{ArrowDown}')
  // Focus arrives some time after the key press, hence the wait. It must land on the chosen card,
  // not on the first one, Pan left.
  await vi.waitFor(() => expect(document.activeElement?.textContent).toContain('Tilt up'))
  expect(document.activeElement?.getAttribute('aria-pressed')).toBe('true')
  await userEvent.clear(screen.getByRole('textbox'))
  await userEvent.click(button('Apply'))
  expect(onChange.mock.calls).toEqual([['']])
  // The test never passes the new value back, so the button still reads Tilt up when focus returns
  // to it.
  await vi.waitFor(() => expect(document.activeElement).toBe(button('Camera movement Tilt up')))
})
