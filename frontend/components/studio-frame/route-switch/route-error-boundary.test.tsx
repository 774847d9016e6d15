// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { RouteErrorBoundary } from './route-error-boundary'

/**
 * The pages that throw when drawn. Each test sets it first, and can mend a page by changing it.
 */
let broken: string[]

function Page({ name }: { name: string }) {
  if (broken.includes(name)) throw new Error(`${name} is broken`)
  return <p>{name}</p>
}

const at = (name: string) => (
  <RouteErrorBoundary location={name}>
    <Page name={name} />
  </RouteErrorBoundary>
)

// React and the boundary report caught errors here. The spy keeps the output quiet and lets a test
// read them.
beforeEach(() => vi.spyOn(console, 'error').mockImplementation(() => {}))
afterEach(cleanup)

test('another address leaves the error view, unless its page is broken too', () => {
  broken = ['/a', '/b']
  const { rerender } = render(at('/a'))
  expect(screen.getByText('Something went wrong here')).toBeTruthy()

  // The new address clears the error of '/a', then '/b' throws its own. Both views look the same,
  // so the log has to show which error it is.
  rerender(at('/b'))
  expect(screen.getByText('Something went wrong here')).toBeTruthy()
  expect(console.error).toHaveBeenCalledWith('[studio] segment error', {
    message: '/b is broken',
    digest: undefined,
  })

  rerender(at('/c'))
  expect(screen.getByText('/c')).toBeTruthy()
})

test('"Try again" shows the page once it works', () => {
  broken = ['/a']
  render(at('/a'))
  // The page is still broken, so drawing it again brings the error view back.
  fireEvent.click(screen.getByText('Try again'))
  expect(screen.getByText('Something went wrong here')).toBeTruthy()

  broken = []
  fireEvent.click(screen.getByText('Try again'))
  expect(screen.getByText('/a')).toBeTruthy()
})
