// @vitest-environment jsdom
import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, it, vi } from 'vitest'
import { NumberBox } from './number-box'

it('steps with the arrow keys, and leaves shortcuts with them to the page', async () => {
  const type = vi.fn()
  render(<NumberBox value="4" step={0.5} onType={type} />)
  await userEvent.click(screen.getByRole('textbox'))
  await userEvent.keyboard('{Control>}{Alt>}{ArrowDown}{/Alt}{/Control}')
  expect(type).not.toHaveBeenCalled()
  await userEvent.keyboard('{ArrowDown}')
  expect(type).toHaveBeenCalledWith('3.5')
})
