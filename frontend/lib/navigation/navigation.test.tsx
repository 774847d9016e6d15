// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, renderHook, screen } from '@testing-library/react'
import { BrowserRouter, MemoryRouter } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Link, usePathname, useRouter, useSearchParams } from './navigation'

const scrollTo = vi.fn<typeof window.scrollTo>()

// mockReset clears the calls and returns the mock itself, so each test counts from zero.
beforeEach(() => vi.stubGlobal('scrollTo', scrollTo.mockReset()))
afterEach(cleanup)

test('a page opens at its top, unless the caller keeps the place', () => {
  const { result } = renderHook(
    () => ({ router: useRouter(), path: usePathname(), query: useSearchParams() }),
    { wrapper: MemoryRouter },
  )
  act(() => result.current.router.push('/studio?tab=media'))
  expect(scrollTo).toHaveBeenCalledTimes(1)

  const { query } = result.current
  act(() => result.current.router.replace('/studio/universes?tab=media', { scroll: false }))
  expect(result.current.path).toBe('/studio/universes')
  // The path has changed but the query text hasn't, so this must be the very same object, or
  // effects that depend on it would run again.
  expect(result.current.query).toBe(query)
  // Still the one call from the push: `scroll: false` left the window where it was.
  expect(scrollTo).toHaveBeenCalledTimes(1)
})

test('a link moves this window only when it is the one to move', () => {
  render(
    <MemoryRouter>
      <Link href="/studio">Home</Link>
    </MemoryRouter>,
  )
  const link = screen.getByRole('link')
  // The test's document can't open the other window.
  document.addEventListener('click', (event) => event.preventDefault(), { once: true })
  // React listens on its root container, below the document, so the link's own handler has run
  // before the listener above prevents the click.
  fireEvent.click(link, { ctrlKey: true })
  expect(scrollTo).not.toHaveBeenCalled()
  fireEvent.click(link)
  expect(scrollTo).toHaveBeenCalledWith(0, 0)
})

test('a double-click adds its page to the history once', () => {
  render(
    <BrowserRouter>
      <Link href="/studio/universes">Universes</Link>
    </BrowserRouter>,
  )
  // This is a second router, but both work on the same window history.
  const { result } = renderHook(useRouter, { wrapper: BrowserRouter })
  // The history carries over from one test to the next, so only the difference counts.
  const before = history.length
  // Both presses come before the new page is shown.
  act(() => {
    fireEvent.click(screen.getByRole('link'), { detail: 1 })
    // The first press has already changed the window's address. A detail above 1 together with an
    // open address makes the link prevent this press.
    fireEvent.click(screen.getByRole('link'), { detail: 2 })
  })
  expect(history.length).toBe(before + 1)
  act(() => {
    result.current.push('/studio/library')
    result.current.push('/studio/library')
  })
  // The second push finds its address open and replaces the entry, so the two calls add one.
  expect(history.length).toBe(before + 2)
})
