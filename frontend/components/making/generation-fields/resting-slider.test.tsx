// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { RestingSlider } from './resting-slider'

/**
 * Passes the slider's 50 ms of rest, with the state updates applied before the next line.
 */
const rest = () => act(() => void vi.advanceTimersByTime(50))

test('a slider follows the hand, and tells where that rests or lets go', () => {
  vi.useFakeTimers()
  const heard = vi.fn()
  render(<RestingSlider aria-label="Volume" max={10} step={0.01} value={1} onChange={heard} />)
  const slider = screen.getByRole<HTMLInputElement>('slider')
  const drag = (...values: number[]) =>
    values.forEach((value) => fireEvent.change(slider, { target: { value } }))

  drag(1.5, 2.2, 3)
  expect([slider.value, heard.mock.calls]).toEqual(['3', []])
  rest()
  drag(4, 5)
  // Letting go tells 5 at once and cancels the waiting timer, so the rest that follows adds no
  // second call.
  fireEvent.pointerUp(slider)
  rest()
  expect(heard.mock.calls).toEqual([[3], [5]])
  vi.useRealTimers()
})
