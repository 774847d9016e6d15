// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import type { LiveStep } from '@/frontend/lib/ravo/chat/agent-records'
import { ActionSteps } from './action-steps'

/**
 * The overrides are spread last, so they win over these defaults.
 */
const step = (index: number, more: Partial<LiveStep> = {}): LiveStep => ({
  index,
  status: 'running',
  label: `Step ${index}`,
  type: 'create',
  entity: 'place',
  ...more,
})
const thinking = step(-1, { label: 'Thinking…', type: '', entity: '' })

/**
 * Looked up afresh on each call; `getByRole` throws unless exactly one button has such a name.
 */
const header = () => screen.getByRole('button', { name: /^(?:Thinking|Working|\d)/ })
/**
 * A closed list is not rendered and counts as 0, since `queryAll` gives an empty array where
 * `getAll` would throw.
 */
const shown = () => screen.queryAllByRole('listitem').length

test('steps open while Ravo works, and stay closed for whoever has closed them until something happens', () => {
  const { rerender } = render(<ActionSteps live items={[thinking]} />)
  expect([header().hasAttribute('disabled'), shown()]).toEqual([true, 0])

  rerender(<ActionSteps live items={[step(0)]} />)
  expect(shown()).toBe(1)
  fireEvent.click(header())
  // A step joins but nothing has failed, so the list stays closed as clicked.
  rerender(<ActionSteps live items={[step(0, { status: 'done' }), step(1)]} />)
  expect(shown()).toBe(0)
  // The first failure is something new and opens the list again.
  rerender(<ActionSteps live items={[step(0, { status: 'done' }), step(1, { status: 'failed' })]} />)
  expect(shown()).toBe(2)
})
