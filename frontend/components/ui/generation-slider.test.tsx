// @vitest-environment jsdom
import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { expect, test, vi } from 'vitest'
import { GenerationSlider } from './generation-slider'

/**
 * Stands in for an owner that keeps whole numbers only, so the value that comes back differs from
 * the one typed: after "3,7" the slider is handed 4.
 */
function WholeWidth() {
  const [value, setValue] = useState(9)
  return <GenerationSlider aria-label="Width" value={value} onChange={(next) => setValue(Math.round(next))} />
}

test('digits are typed behind a comma also where only whole numbers are kept', async () => {
  render(<WholeWidth />)
  const box = screen.getByRole<HTMLInputElement>('textbox', { name: 'Width' })
  await userEvent.clear(box)
  await userEvent.type(box, '3,75')
  // At "3,7" the owner answers 4, which is neither the typed 3.7 nor the 3 it was typed over; only
  // the comparison with the rounded number keeps the text from turning into "4" before the 5
  // arrives.
  expect(box.value).toBe('3,75')
  await userEvent.tab()
  expect(box.value).toBe('4')
})

test('a typed number counts as soon as it lies within the range, and at the latest when it is left', async () => {
  const heard = vi.fn()
  function Owner() {
    const [value, setValue] = useState(9)
    const hear = (next: number) => {
      heard(next)
      setValue(next)
    }
    return <GenerationSlider aria-label="Size" min={1} max={6} value={value} onChange={hear} />
  }
  render(<Owner />)
  const box = screen.getByRole<HTMLInputElement>('textbox', { name: 'Size' })
  // The value 9 lies above the range: the box shows it as it is, while the slider is held at its
  // maximum of 6.
  expect([box.value, screen.getByRole<HTMLInputElement>('slider', { name: 'Size' }).value]).toEqual([
    '9',
    '6',
  ])

  // Forgets earlier calls first, so that what it returns holds only the numbers heard during this
  // typing.
  const type = async (text: string) => {
    heard.mockClear()
    await userEvent.clear(box)
    await userEvent.type(box, text)
    return [box.value, heard.mock.calls.flat()]
  }
  expect(await type('1.')).toEqual(['1.', [1]])
  // "2" and "2.5" are told; "2." is held back for its trailing point, and "2.50" is the number
  // that the owner already has.
  expect(await type('2.50')).toEqual(['2.50', [2, 2.5]])
  expect(await type('7')).toEqual(['7', []])
  await userEvent.tab()
  // 7 was held back while typing, and leaving the box brings it down to 6.
  expect([box.value, heard.mock.calls.flat()]).toEqual(['6', [6]])
  // Neither text may count as a number: blanks read as 0 would be raised to 1 on leaving, in place
  // of keeping 6.
  for (const noNumber of ['x', '  ']) {
    await type(noNumber)
    await userEvent.tab()
    expect(box.value).toBe('6')
  }
})
