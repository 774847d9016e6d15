// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { AdminConsolePage } from './page'

vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))
afterEach(cleanup)

/**
 * Only `generated_at` has a real value, because the page itself formats it for the header; the
 * empty groups just fill out the answer.
 */
const stats = {
  generated_at: '2027-01-02T03:04:05Z',
  economics: {},
  subscriptions: {},
  generations: {},
  users: {},
}

// After a good first load, a 500 must leave the console standing, while a 403 must replace it with
// the notice.
test.each([
  [500, true],
  [403, false],
])('whether the console stays open when a refresh ends in %i: %s', async (status, isOpen) => {
  const client = new QueryClient()
  // All other reads fail, of which each panel tells in its own place.
  const service = vi.fn(async (address: string) =>
    address.includes('/admin/stats') ? Response.json(stats) : Response.json({}, { status: 500 }),
  )
  vi.stubGlobal('fetch', service)
  render(
    <QueryClientProvider client={client}>
      <AdminConsolePage />
    </QueryClientProvider>,
  )
  // Leaves the default tab on purpose: a console that was taken down and mounted again would be
  // back on Analytics, and the check below would notice.
  fireEvent.click(await screen.findByRole('tab', { name: 'Operations' }))

  // Switched only after the first load, so the failing refresh meets stats that are already
  // cached.
  service.mockImplementation(async () => Response.json({}, { status }))
  void client.invalidateQueries({ queryKey: ['admin', 'stats'] })
  // A failed refetch turns the status to 'error' only once its retries are used up.
  await vi.waitFor(() => expect(client.getQueryState(['admin', 'stats'])?.status).toBe('error'), 5000)
  expect(screen.queryByRole('tab', { name: 'Operations', selected: true }) !== null).toBe(isOpen)
  expect(screen.queryByText('Admin access unavailable') === null).toBe(isOpen)
})
