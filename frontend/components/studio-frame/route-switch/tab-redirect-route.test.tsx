// @vitest-environment jsdom
import { cleanup, render, screen } from '@testing-library/react'
import { MemoryRouter, Route, Routes, useLocation } from 'react-router'
import { afterEach, expect, test } from 'vitest'
import { tabRedirectRoute } from './tab-redirect-route'

afterEach(cleanup)

/**
 * An `output` element has the implicit role `status`, by which the test finds it.
 */
function Address() {
  const { pathname, search } = useLocation()
  return <output>{pathname + search}</output>
}

const universe = '/studio/universes/:id'
const movie = `${universe}/movies/:projectId`

// The third row holds the edge cases: `a%2Fb` must come out encoded again and not as two segments,
// the repeated `x` must keep both values, and the address's own `tab=y` must give way to
// `edition`.
test.each([
  [
    `${universe}/books`,
    tabRedirectRoute('universe', 'books'),
    '/studio/universes/u/books',
    '/studio/universes/u?tab=books',
  ],
  [
    `${universe}/books/:projectId/chapters`,
    tabRedirectRoute('book', 'chapters'),
    '/studio/universes/u/books/b/chapters',
    '/studio/universes/u/books/b?tab=chapters',
  ],
  [
    `${movie}/cuts`,
    tabRedirectRoute('movie', 'edition'),
    '/studio/universes/a%2Fb/movies/m/cuts?x=1&x=2&tab=y',
    '/studio/universes/a%2Fb/movies/m?tab=edition&x=1&x=2',
  ],
  [
    `${movie}/scenes/:sceneId/storyboards`,
    tabRedirectRoute('scene', 'storyboard'),
    '/studio/universes/u/movies/m/scenes/s/storyboards',
    '/studio/universes/u/movies/m/scenes/s?tab=storyboard',
  ],
])('%s', (path, Redirect, from, to) => {
  // The address is drawn only by the catch-all route, so it appears once the redirect has left the
  // path under test.
  render(
    <MemoryRouter initialEntries={[from]}>
      <Routes>
        <Route path={path} element={<Redirect />} />
        <Route path="*" element={<Address />} />
      </Routes>
    </MemoryRouter>,
  )
  expect(screen.getByRole('status').textContent).toBe(to)
})
