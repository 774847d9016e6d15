// @vitest-environment jsdom
import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { expect, it } from 'vitest'
import { StudioSegmentedControl } from './segmented-control'

/**
 * The disabled option stands between the other two, so an arrow key has to step over it.
 */
const options = ['left', 'middle', 'right'].map((value) => ({
  value,
  label: value,
  disabled: value === 'middle',
}))

function Side() {
  const [side, setSide] = useState('left')
  return (
    <>
      <StudioSegmentedControl value={side} options={options} onChange={setSide} />
      <button type="button">after</button>
    </>
  )
}

// Tab lands on `left`, which is checked. The first arrow skips `middle` and chooses `right`; the
// second wraps round to `left`. One more Tab must leave the group.
it('the arrow keys choose, and Tab passes all options as one', async () => {
  render(<Side />)
  await userEvent.tab()
  await userEvent.keyboard('{ArrowRight}')
  const right = screen.getByRole('radio', { name: 'right', checked: true })
  expect(document.activeElement).toBe(right)
  await userEvent.keyboard('{ArrowRight}')
  screen.getByRole('radio', { name: 'left', checked: true })
  await userEvent.tab()
  expect(document.activeElement).toBe(screen.getByText('after'))
})
