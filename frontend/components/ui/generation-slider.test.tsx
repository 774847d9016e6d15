// @vitest-environment jsdom
import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { expect, test, vi } from 'vitest'
import { GenerationSlider } from './generation-slider'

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
  expect([box.value, screen.getByRole<HTMLInputElement>('slider').value]).toEqual(['9', '6'])

  const type = async (text: string) => {
    heard.mockClear()
    await userEvent.clear(box)
    await userEvent.type(box, text)
    return [box.value, heard.mock.calls.flat()]
  }
  expect(await type('1.')).toEqual(['1.', [1]])
  expect(await type('2.50')).toEqual(['2.50', [2, 2.5]])
  expect(await type('7')).toEqual(['7', []])
  await userEvent.tab()
  expect([box.value, heard.mock.calls.flat()]).toEqual(['6', [6]])
  await type('x')
  await userEvent.tab()
  expect(box.value).toBe('6')
})
