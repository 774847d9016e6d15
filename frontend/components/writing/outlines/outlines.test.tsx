// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, expect, test, vi } from 'vitest'
import { ScriptOutline } from './script-outline'
import { placeAfterDrop } from './use-outline-reorder'

afterEach(cleanup)

// Each case holds the dragged row, the row under it, the half it was dropped on and the resulting
// place. In the first, the gap below row 2 is 3, less one for the place row 0 gives up.
test.each([
  [0, 2, 'bottom', 2],
  [0, 1, 'top', 0],
  [2, 0, 'top', 0],
  [2, 0, 'bottom', 1],
  [1, 1, 'bottom', 1],
] as const)('row %i dropped on row %i at its %s takes place %i', (from, over, side, place) => {
  expect(placeAfterDrop(from, over, side)).toBe(place)
})

test('the arrow keys move a row, but not out of the list', () => {
  const onReorder = vi.fn()
  const rows = ['Dawn', 'Noon'].map((title, index) => ({
    id: title,
    number: index + 1,
    title,
    href: '/',
    status: 'Draft',
    stats: [],
  }))
  render(<ScriptOutline rows={rows} kind="scene" onReorder={onReorder} />, { wrapper: MemoryRouter })
  const handle = screen.getByRole('button', { name: /Dawn/ })
  // Up from the first row would be place -1 and is refused, so only the step down is reported.
  for (const key of ['ArrowUp', 'ArrowDown']) fireEvent.keyDown(handle, { key })
  expect(onReorder.mock.calls).toEqual([[0, 1]])
})
