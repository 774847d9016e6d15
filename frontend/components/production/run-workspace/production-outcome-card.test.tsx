// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { afterEach, expect, it } from 'vitest'
import type { OutcomeAction } from '@/frontend/lib/production/run-outcome'
import { ProductionOutcomeCard } from './production-outcome-card'

// Takes the rendered card away again, as getByRole throws when it finds two buttons.
afterEach(cleanup)

const steps: OutcomeAction[] = [
  { kind: 'command', id: 'publish', label: 'Publish plan' },
  { kind: 'command', id: 'start', label: 'Start production' },
]

/**
 * Shows one step at a time and moves on with each command: 0 done gives Publish plan, 1 gives
 * Start production, and 2 leaves no button.
 */
function Run() {
  const [done, setDone] = useState(0)
  const outcome = { state: 'draft', tone: 'neutral', kicker: '', title: '', detail: '' } as const
  const actions = steps.slice(done, done + 1)
  return (
    <ProductionOutcomeCard
      outcome={{ ...outcome, actions }}
      busy={false}
      onCommand={() => setDone(done + 1)}
    />
  )
}

/**
 * Looked up anew on each call, because the next step brings a new button with another key.
 */
const button = () => screen.getByRole('button')

// Enter carries out the first step and removes the focused button, so focus must land on the card.
// The click with detail 2 is the second half of a double-click; if it counted, no step would be
// left and the last lookup would throw.
it('takes the second press of a double-click for no further step, and keeps the keys at hand', async () => {
  render(<Run />)
  await userEvent.tab()
  await userEvent.keyboard('{Enter}')
  expect(button().textContent).toBe('Start production')
  expect(document.activeElement).toBe(screen.getByRole('region'))
  fireEvent.click(button(), { detail: 2 })
  expect(button().textContent).toBe('Start production')
})
