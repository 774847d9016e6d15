// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { render, screen } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { expect, test, vi } from 'vitest'
import { directShotKeys } from '@/frontend/lib/films/shots/direct-shot-keys'
import type { Scene } from '@/frontend/lib/records/scene'
import { StoryboardSequenceLoader } from './storyboard-sequence-loader'

// Gives the loader a signed-in session without a real one.
vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))
// The word stands for the whole workspace, so finding it means that the loader has opened the
// sequence.
vi.mock('./sequence-workspace', () => ({ SequenceWorkspace: () => 'Shots' }))

test('a sequence that went with its film shows only until the service has said so', async () => {
  vi.stubGlobal('fetch', async () => Response.json({ success: false }, { status: 404 }))
  // Without default retries the 404 becomes an error without pauses between attempts.
  const client = new QueryClient({ defaultOptions: { queries: { retry: false } } })
  // The list is in the cache before the first render, and its age of nearly the whole epoch makes
  // it stale under any usual limit, so it is fetched again.
  client.setQueryData(directShotKeys.storyboards('u', 'm', 's'), [{ id: 'b', name: 'Harbour' }], {
    updatedAt: 1,
  })
  render(
    <QueryClientProvider client={client}>
      <MemoryRouter>
        <StoryboardSequenceLoader
          scene={{ id: 's' } as Scene}
          address={{ universeId: 'u', projectId: 'm', sceneId: 's' }}
          route={{ id: 'u', projectId: 'm', sceneId: 's' }}
          sequenceId="b"
        />
      </MemoryRouter>
    </QueryClientProvider>,
  )
  // This has to be checked before any waiting, while the cached list still decides.
  expect(screen.queryByText('Shots')).not.toBeNull()
  await screen.findByText('Sequence not found')
})
