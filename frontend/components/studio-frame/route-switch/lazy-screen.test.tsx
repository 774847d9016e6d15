// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { use } from 'react'
import { MemoryRouter, Route, Routes } from 'react-router'
import { afterEach, expect, test, vi } from 'vitest'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { lazyRouteScreen, type RouteScreenProps } from './lazy-route-screen'
import { RouteErrorBoundary } from './route-error-boundary'

// The tests share one document, so a page left behind by one could be found by the queries of the
// next.
afterEach(cleanup)

test('a screen that failed to load is fetched again on "Try again"', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // Fails once and works from then on. A screen that held on to its first, rejected promise would
  // never get to the page.
  const load = vi
    .fn()
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValue({ Page: () => <p>page</p> })
  const Screen = lazyScreen(load, 'Page')
  render(
    <RouteErrorBoundary location="/">
      <Screen />
    </RouteErrorBoundary>,
  )
  // No text for the wait was passed to lazyScreen, so its own one shows.
  expect(screen.getByText('Opening page…')).toBeTruthy()

  fireEvent.click(await screen.findByText('Try again'))
  expect(await screen.findByText('page')).toBeTruthy()
})

function ShownParams({ params, searchParams }: RouteScreenProps) {
  return <p>{JSON.stringify([use(params), use(searchParams)])}</p>
}

test('a route screen unwraps its parameters and query', async () => {
  const Screen = lazyRouteScreen(() => Promise.resolve({ ShownParams }), 'ShownParams')
  render(
    <MemoryRouter initialEntries={['/the-mill?tag=a&tag=b&q=x']}>
      <Routes>
        <Route path="/:id" element={<Screen />} />
      </Routes>
    </MemoryRouter>,
  )
  // A name that comes twice in the query turns into a list, while a single one stays a string.
  expect(await screen.findByText('[{"id":"the-mill"},{"tag":["a","b"],"q":"x"}]')).toBeTruthy()
})
