// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { expect, test, vi } from 'vitest'
import { useSecondPressGuard } from './second-press'

const rotate = vi.fn<() => void>()

function Page() {
  useSecondPressGuard()
  const [step, setStep] = useState(0)
  const next = () => setStep(step + 1)
  // The keys 0, 1 and "rotate" differ, so each step puts a new element in the document. The second
  // Next therefore passes the guard by its name, not by being the same button.
  return step < 2 ? (
    <button key={step} onClick={next}>
      Next
    </button>
  ) : (
    <button key="rotate" onClick={rotate}>
      Rotate
    </button>
  )
}

/**
 * `detail` is the click count that a browser gives with each click. The guard stops nothing at 1.
 */
const press = (detail: number) => fireEvent.click(screen.getByRole('button'), { detail })

test('a double-click doesn’t press what its first press has put there', () => {
  render(<Page />)
  press(1)
  press(2)
  // This lands on Rotate while the guard still remembers Next, so both element and name differ.
  press(3)
  expect(rotate).not.toHaveBeenCalled()
  press(1)
  expect(rotate).toHaveBeenCalledOnce()
})
