// @vitest-environment jsdom
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react'
import { useRef } from 'react'
import { BrowserRouter } from 'react-router'
import { beforeEach, expect, test, vi } from 'vitest'
import { useColumnScrollMemory, useScrollMemory } from './scroll-memory'

const scrollTo = vi.fn<typeof window.scrollTo>()

beforeEach(() => {
  vi.stubGlobal('scrollTo', scrollTo)
  vi.stubGlobal(
    'ResizeObserver',
    class {
      constructor(private grow: () => void) {}
      /**
       * Reports a size as soon as it observes, since jsdom has no layout that could ever grow.
       */
      observe = () => this.grow()
      disconnect = () => {}
    },
  )
})

/**
 * The promise has to exist before the move it waits for, or the event could pass unheard. That's
 * why each step makes it first and awaits it last.
 */
const popped = () => new Promise((resolve) => addEventListener('popstate', resolve, { once: true }))

test('only a return brings an old position back, not a link to a place on the page', async () => {
  renderHook(() => useScrollMemory(() => {}), { wrapper: BrowserRouter })
  await act(async () => {
    const arrived = popped()
    // A new fragment fires popstate just as a return does, so the event alone doesn't tell the two
    // apart.
    location.hash = 'rules'
    await arrived
  })
  expect(scrollTo).not.toHaveBeenCalled()
  await act(async () => {
    const returned = popped()
    history.back()
    await returned
  })
  expect(scrollTo).toHaveBeenCalledWith(0, 0)
})

function Column() {
  // The ref sits on the content, while the element that scrolls is the section around it.
  const content = useRef<HTMLDivElement>(null)
  useColumnScrollMemory(content)
  return (
    <section aria-label="Article">
      <div ref={content} />
    </section>
  )
}

test('a column that scrolls in place of its page comes back where it was', async () => {
  render(<Column />, { wrapper: BrowserRouter })
  const column = screen.getByRole('region')
  const scrollColumn = vi.fn()
  // The column gets a scrollTo of its own, so that its calls are told apart from the window's.
  column.scrollTo = scrollColumn
  column.scrollTop = 300
  // Setting scrollTop in jsdom fires no event, so the test sends it.
  fireEvent.scroll(column)
  await act(async () => {
    const arrived = popped()
    location.hash = 'next'
    await arrived
  })
  // The second entry is left at 0, so the 300 expected at the end can only come from the first.
  column.scrollTop = 0
  fireEvent.scroll(column)
  expect(scrollColumn).not.toHaveBeenCalled()
  await act(async () => {
    const returned = popped()
    history.back()
    await returned
  })
  expect(scrollColumn).toHaveBeenCalledWith(0, 300)
})
