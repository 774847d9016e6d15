// @vitest-environment jsdom
import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, it, vi } from 'vitest'
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from './select'

afterEach(cleanup)

/**
 * The names begin with different letters, so a single typed letter picks out one row.
 */
const names: Record<string, string> = { u1: 'Halcyon Drift', u2: 'Lantern Bay' }

function universes(ids: string[], onValueChange: (id: string) => void, value?: string) {
  return (
    <Select value={value} onValueChange={onValueChange}>
      <SelectTrigger>
        <SelectValue placeholder="Select Universe" />
      </SelectTrigger>
      <SelectContent>
        {ids.map((id) => (
          <SelectItem key={id} value={id}>
            {names[id]}
          </SelectItem>
        ))}
      </SelectContent>
    </Select>
  )
}

// The list is closed, so the text can only come from the rows that are rendered unseen. `.peer` is
// the span they draw into.
it('shows the text of the chosen row before the list was ever open', () => {
  render(universes(['u1', 'u2'], vi.fn(), 'u2'))
  expect(screen.getByRole('combobox').querySelector('.peer')?.textContent).toBe('Lantern Bay')
})

it('keeps the choice while its list reloads, and is chosen from by typing', async () => {
  const choose = vi.fn()
  const { rerender } = render(universes(['u1', 'u2'], choose, 'u1'))
  await userEvent.click(screen.getByRole('combobox'))
  await userEvent.keyboard('{Escape}')
  rerender(universes(['u1', 'u2'], choose, 'u2'))
  // The chosen `u2` leaves the list while the value stays `u2`. That must not be reported as a
  // choice.
  rerender(universes(['u1'], choose, 'u2'))
  expect(choose).not.toHaveBeenCalled()

  rerender(universes(['u1', 'u2'], choose, 'u1'))
  // The trigger is focused without a click, so the letter is typed at a closed list. `l` matches
  // Lantern Bay, which is `u2`.
  screen.getByRole('combobox').focus()
  await userEvent.keyboard('l')
  expect(choose).toHaveBeenCalledExactlyOnceWith('u2')
})
