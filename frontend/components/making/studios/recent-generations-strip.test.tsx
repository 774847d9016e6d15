// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { render, screen } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { expect, test, vi } from 'vitest'
import { GenerationProvider } from '@/frontend/lib/making/generations/generation-context'
import { RecentGenerationsStrip } from './recent-generations-strip'

// Replaces the session, so that the strip renders as for someone who is signed in.
vi.mock('@/frontend/lib/session/session-gate', () => ({
  useSessionGate: () => ({ isSignedIn: true, requireSignedIn() {} }),
}))

test('a picture that was just made stands among the earlier ones', async () => {
  // The picture strip starts open from a height of 900, and jsdom's own 768 would leave it closed.
  window.innerHeight = 1000
  const made = { id: '1', model: 'google/nano-banana-3', result_urls: ['/a.png'], created_at: '2026-01-01' }
  // The stubbed fetch reads this same array at each call, so a push between two renders changes
  // the next answer.
  const history: object[] = []
  vi.stubGlobal('fetch', async () => Response.json({ generations: history }))
  const client = new QueryClient()
  const strip = (isGenerating: boolean) => (
    <QueryClientProvider client={client}>
      <MemoryRouter>
        <GenerationProvider
          {...({ type: 'image', isGenerating } as Parameters<typeof GenerationProvider>[0])}
        >
          <RecentGenerationsStrip onOpenHistory={() => undefined} />
        </GenerationProvider>
      </MemoryRouter>
    </QueryClientProvider>
  )
  const { rerender } = render(strip(true))
  // The first, empty answer has to land before the push, or the record could come with that first
  // request and the refetch would go untested.
  await screen.findByText('No recent results here.')
  history.push(made)
  // Going from true to false makes the strip's effect ask again.
  rerender(strip(false))
  expect(await screen.findByRole('button', { name: /^Nano Banana 3/ })).toBeTruthy()
})
