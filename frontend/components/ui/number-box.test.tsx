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
  // Control and Alt were still held when the arrow went down, so nothing may be reported.
  expect(type).not.toHaveBeenCalled()
  await userEvent.keyboard('{ArrowDown}')
  expect(type).toHaveBeenCalledWith('3.5')
})

// Plain addition makes 0.30000000000000004 of the first row, which rounding to 12 significant
// digits turns into 0.3. The second row shows that a step with six decimals survives that
// rounding.
it.each([
  ['0.2', 0.1, '0.3'],
  ['0.005', 0.000001, '0.005001'],
])('steps from %s by %s to %s', async (value, step, next) => {
  const type = vi.fn()
  render(<NumberBox aria-label={value} value={value} step={step} onType={type} />)
  await userEvent.type(screen.getByLabelText(value), '{ArrowUp}')
  expect(type).toHaveBeenCalledWith(next)
})
