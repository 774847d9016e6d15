// @vitest-environment jsdom
import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, it, vi } from 'vitest'
import { StudioButton } from './studio-button'

afterEach(cleanup)

// Goes through a whole cycle: the button is pressed, switched off while it has the focus, pressed
// again, then left.
it('keeps the focus while it works, and takes no second press', async () => {
  const submit = vi.fn((event: React.FormEvent) => event.preventDefault())
  const form = (isBusy: boolean) => (
    <form onSubmit={submit}>
      <StudioButton type="submit" disabled={isBusy}>
        Save
      </StudioButton>
      <a href="#next">Next</a>
    </form>
  )
  const { rerender } = render(form(false))
  await userEvent.tab()
  await userEvent.keyboard('{Enter}')
  // Switched off under the focus, it must stay where Tab left it and swallow the next Enter, which
  // would otherwise submit the form.
  rerender(form(true))
  await userEvent.keyboard('{Enter}')
  expect(submit).toHaveBeenCalledTimes(1)
  const button = screen.getByRole('button')
  expect(document.activeElement).toBe(button)
  await userEvent.tab()
  expect(document.activeElement).toBe(screen.getByRole('link'))
  // The real attribute comes once the focus has moved on, not before.
  expect(button.hasAttribute('disabled')).toBe(true)
})
