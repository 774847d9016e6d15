// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { ShotName } from './shot-name'

// Clears the document after each test, so a field left behind can't be found by the next.
afterEach(cleanup)

test('a name is kept when its page is left in the middle of it, and not when Escape ends it', () => {
  const onEnd = vi.fn()
  // Leaves a field with half a name in it and without a blur, as when somebody is interrupted.
  const write = () => {
    const { unmount } = render(<ShotName name="The lane" isRenaming onEnd={onEnd} />)
    const field = screen.getByRole('textbox')
    fireEvent.change(field, { target: { value: 'The do' } })
    return { field, unmount }
  }
  write().unmount()
  const { field, unmount } = write()
  // Escape ends the edit without a name; the unmount after it must not report a second end.
  fireEvent.keyDown(field, { key: 'Escape' })
  unmount()
  expect(onEnd.mock.calls).toEqual([['The do'], [undefined]])
})
