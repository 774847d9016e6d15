// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { AdminConsolePage } from './page'

vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))
afterEach(cleanup)

const stats = {
  generated_at: '2027-01-02T03:04:05Z',
  economics: {},
  subscriptions: {},
  generations: {},
  users: {},
}

test.each([
  [500, 'Operations'],
  [403, 'Admin access unavailable'],
])('once the console is open, a refresh that ends in %i leaves “%s”', async (status, shown) => {
  const client = new QueryClient()
  const service = vi.fn<typeof fetch>(async () => Response.json(stats))
  vi.stubGlobal('fetch', service)
  render(
    <QueryClientProvider client={client}>
      <AdminConsolePage />
    </QueryClientProvider>,
  )
  fireEvent.click(await screen.findByRole('tab', { name: 'Operations' }))

  service.mockImplementation(async () => Response.json({}, { status }))
  void client.invalidateQueries({ queryKey: ['admin', 'stats'] })
  await vi.waitFor(() => expect(client.getQueryState(['admin', 'stats'])?.status).toBe('error'), 5000)
  expect(screen.getByText(shown)).toBeTruthy()
  expect(screen.queryByRole('tab', { name: 'Operations', selected: true }) !== null).toBe(status === 500)
})
