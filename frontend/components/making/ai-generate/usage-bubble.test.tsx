// @vitest-environment jsdom
import { fireEvent, render } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { UsageBubble } from './usage-bubble'

test('Escape is left to the dialog before it', () => {
  const anchor = { current: document.body }
  render(<UsageBubble usage={{ timestamp: 1 } as never} anchor={anchor} onHide={vi.fn()} />)
  const heard = vi.fn()
  window.addEventListener('keydown', heard)
  // fireEvent returns false once a listener has prevented the default, so true means untouched;
  // the listener on window shows that the event also travelled all the way up.
  expect(fireEvent.keyDown(document.body, { key: 'Escape' })).toBe(true)
  expect(heard).toHaveBeenCalledOnce()
})
