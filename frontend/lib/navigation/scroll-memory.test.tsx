// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { BrowserRouter } from 'react-router'
import { beforeEach, expect, test, vi } from 'vitest'
import { useScrollMemory } from './scroll-memory'

const scrollTo = vi.fn<typeof window.scrollTo>()

beforeEach(() => {
  vi.stubGlobal('scrollTo', scrollTo)
  vi.stubGlobal(
    'ResizeObserver',
    class {
      constructor(private grow: () => void) {}
      observe = () => this.grow()
      disconnect = () => {}
    },
  )
})

const popped = () => new Promise((resolve) => addEventListener('popstate', resolve, { once: true }))

test('only a return brings an old position back, not a link to a place on the page', async () => {
  renderHook(() => useScrollMemory(() => {}), { wrapper: BrowserRouter })
  await act(async () => {
    const arrived = popped()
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
