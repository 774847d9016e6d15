// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { afterEach, expect, it, vi } from 'vitest'
import { Combobox } from './combobox'

// Each test renders into the same document, so without this a field left by the last one would
// make the lookup by role find two.
afterEach(cleanup)

/**
 * "Hopeful" stands here twice so that a case can show repetitions collapsing; "d" fits just Dark
 * and Dreamlike, in that order.
 */
const moods = ['Hopeful', 'Mysterious', 'Hopeful', 'Dark', 'Dreamlike']
const field = () => screen.getByRole<HTMLInputElement>('combobox')
const listed = () => screen.queryAllByRole('option').map((option) => option.textContent)
/**
 * The focus stays in the field, so the highlight is found through the id it points to. An
 * attribute selector takes that id as it is, with no escaping.
 */
const highlighted = () =>
  document.querySelector(`[id="${field().getAttribute('aria-activedescendant')}"]`)?.textContent

/**
 * Reports whether the combobox had already prevented a key's default by the time its owner heard
 * of it.
 */
function Mood({ onKey }: { onKey?: (isUsedUp: boolean) => void }) {
  const [mood, setMood] = useState('')
  return (
    <Combobox
      options={moods}
      value={mood}
      onChange={(event) => setMood(event.target.value)}
      onKeyDown={(event) => onKey?.(event.defaultPrevented)}
    />
  )
}

it.each([
  ['keeps any text', 'Dark and wet', [], 'Dark and wet'],
  ['chooses the first match with Enter', 'hop{Enter}', [], 'Hopeful'],
  ['keeps a text that matches in part once the list is closed', 'hop{Escape}{Enter}', [], 'hop'],
  ['narrows the list, without repetitions', 'O', ['Hopeful', 'Mysterious'], 'O'],
  ['moves the choice, and stops at the last', 'd{ArrowDown}{ArrowDown}{ArrowDown}{Enter}', [], 'Dreamlike'],
  ['opens again with an arrow, on the first match', '{Escape}{ArrowUp}{Enter}', [], 'Hopeful'],
])('%s', async (_rule, keys, shown, text) => {
  render(<Mood />)
  await userEvent.type(field(), keys)
  expect(listed()).toEqual(shown)
  expect(field().value).toBe(text)
})

it('leaves the keys of a Japanese composition alone', async () => {
  render(<Mood />)
  await userEvent.type(field(), 'd')
  // If these keys counted, the arrow would move the highlight to Dreamlike and Enter would write
  // it into the field.
  for (const key of ['ArrowDown', 'Enter']) fireEvent.keyDown(field(), { key, isComposing: true })
  expect([field().value, highlighted()]).toEqual(['d', 'Dark'])
})

it('uses up Escape only while its list is open, and tells its owner of every key afterwards', async () => {
  const onKey = vi.fn()
  render(<Mood onKey={onKey} />)
  await userEvent.click(field())
  await userEvent.keyboard('{Escape}{Escape}')
  expect(onKey.mock.calls).toEqual([[true], [false]])
})

it('shows a chosen suggestion also without an owner, and never opens while disabled', async () => {
  const { rerender } = render(<Combobox options={moods} defaultValue="Da" />)
  await userEvent.click(field())
  await userEvent.click(screen.getByRole('option', { name: 'Dark' }))
  expect(field().value).toBe('Dark')
  expect(document.activeElement).toBe(field())
  await userEvent.click(screen.getByRole('button', { name: 'Toggle options' }))
  // The chosen text is now the filter, so the reopened list has one row left.
  expect(listed()).toEqual(['Dark'])
  // The list is still open here, so this also covers disabling under an open popup.
  rerender(<Combobox options={moods} disabled />)
  expect(listed()).toEqual([])
})
