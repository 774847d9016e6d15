// @vitest-environment jsdom
import { cleanup, render, screen } from '@testing-library/react'
import type { ReactNode } from 'react'
import { MemoryRouter, useLocation } from 'react-router'
import { afterEach, expect, test, vi } from 'vitest'
import { DesktopSessionProvider, sessionChangedEvent } from '@/frontend/lib/session/desktop-session'
import { StudioRouteSwitch } from './studio-route-switch'

// Queries on `screen` search the whole body, so the tree of one case must be gone before the next.
afterEach(cleanup)

/**
 * `:id` stands before `new`, yet the router ranks a fixed segment above a parameter, so
 * /studio/universes/new still opens its own screen.
 */
const routes = [
  { path: '/studio/universes/:id', Screen: () => <p>universe</p> },
  { path: '/studio/universes/new', Screen: () => <p>new universe</p> },
  { path: '/studio/universes', Screen: () => <p>universes</p> },
]

function Layout({ children }: { children: ReactNode }) {
  return <section aria-label="layout">{children}</section>
}

/**
 * Rendered beside the switch and not inside it, so the address can be read on the connecting and
 * sign-in screens too.
 */
function Address() {
  return <p data-testid="address">{useLocation().pathname}</p>
}

/** A user's id, "checking" while the check hasn't ended, or nobody. */
let session: string | null

/**
 * The stub reads `session` at each call and not once at the start, so a test can change the user
 * after rendering and have the next check see it.
 */
function openAt(path: string) {
  vi.stubGlobal('fetch', () => {
    // A promise that never settles holds the session in its loading state for the whole case.
    if (session === 'checking') return new Promise(() => {})
    if (session) return Promise.resolve(Response.json({ userId: session, user: {} }))
    return Promise.resolve(new Response(null, { status: 401, headers: { 'x-tembrel-desktop-auth': '1' } }))
  })
  render(
    <MemoryRouter initialEntries={[path]}>
      <DesktopSessionProvider>
        <StudioRouteSwitch
          routes={routes}
          publicPages={{ '/terms': () => <p>the terms</p> }}
          Layout={Layout}
        />
        <Address />
      </DesktopSessionProvider>
    </MemoryRouter>,
  )
}

// `endsAt` falls back to the path, so a row without it also checks that nothing redirected.
// "/terms/" isn't the exact key "/terms", so it counts as a signed-in page and asks for a sign-in.
test.each([
  { path: '/terms', user: 'checking', shows: 'the terms', inLayout: false },
  { path: '/terms', user: 'ada', shows: 'the terms', inLayout: false },
  { path: '/studio', user: 'checking', shows: 'Connecting to Tembrel…', inLayout: false },
  { path: '/studio/universes', user: null, shows: 'Step into your studio.', inLayout: false },
  { path: '/terms/', user: null, shows: 'Step into your studio.', inLayout: false },
  { path: '/', user: 'ada', shows: 'universes', inLayout: true, endsAt: '/studio/universes' },
  { path: '/studio/universes/new', user: 'ada', shows: 'new universe', inLayout: true },
  { path: '/studio/nowhere', user: 'ada', shows: '404 - Page Not Found', inLayout: true },
])('$path for $user shows "$shows"', async ({ path, user, shows, inLayout, endsAt = path }) => {
  session = user
  openAt(path)

  // The session arrives asynchronously, so this waits. The two checks below can then read the
  // document at once.
  expect(await screen.findByText(shows)).toBeTruthy()
  expect(Boolean(screen.queryByLabelText('layout'))).toBe(inLayout)
  expect(screen.getByTestId('address').textContent).toBe(endsAt)
})

test('another user finds nothing of the last one, whose words wait in the window', async () => {
  const replace = vi.fn<(address: string) => void>()
  vi.stubGlobal('location', { replace })
  session = 'ada'
  openAt('/studio/universes')
  await screen.findByText('universes')
  const become = (user: string | null) => {
    session = user
    window.dispatchEvent(new Event(sessionChangedEvent))
  }

  // The same user leaving and coming back must keep the window, so ada, nobody, ada ends with no
  // call of `replace`.
  become(null)
  await screen.findByText('Step into your studio.')
  become('ada')
  await screen.findByText('universes')
  expect(replace).not.toHaveBeenCalled()

  // A different id, with nobody in between this time, must lead to "/" and take the old page off
  // the screen.
  become('grace')
  await vi.waitFor(() => expect(replace).toHaveBeenCalledWith('/'))
  expect(screen.queryByText('universes')).toBeNull()
})
