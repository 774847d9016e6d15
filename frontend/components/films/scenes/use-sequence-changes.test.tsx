/*
 * Checks what useSequenceChanges does when a creation is answered late, for someone who stayed and
 * for someone who left. Leaving unmounts only the component with the hook, while query client and
 * router above it live on. The stubbed fetch holds its answer until the test sends an event, so
 * leaving comes before the answer. Each case also counts the requests after a double click.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { cleanup, render, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { MemoryRouter, useLocation } from 'react-router'
import { afterEach, expect, test, vi } from 'vitest'
import { toast } from '@/frontend/components/ui/toast'
// @vitest-environment jsdom
import { wait } from '@/frontend/lib/values/wait'
import { useSequenceChanges } from './use-sequence-changes'

// Vitest lifts this call above the imports, so the hook's modules already load with the fake
// session.
vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))
vi.spyOn(window, 'scrollTo').mockReturnValue()
afterEach(cleanup)

const route = { id: 'u', projectId: 'm', sceneId: 's' }
const scene = { universeId: 'u', projectId: 'm', sceneId: 's' }

function Sequences() {
  const { create } = useSequenceChanges(route, scene, [])
  return <button onClick={create}>New sequence</button>
}

/**
 * Leave doesn't change the path, so a push that comes afterwards would show in the output.
 */
function Page() {
  const [isOpen, setOpen] = useState(true)
  return (
    <>
      {isOpen && <Sequences />}
      <button onClick={() => setOpen(false)}>Leave</button>
      <output>{useLocation().pathname}</output>
    </>
  )
}

const sequence = '/studio/universes/u/movies/m/scenes/s/storyboards/new'

test.each([
  ['opens for who has waited', false, true, sequence],
  ['pulls nobody away who has left', true, true, '/studio'],
  ['says that it failed, also to who has left', true, false, '/studio'],
])('a new sequence %s', async (_case, hasLeft, isMade, page) => {
  const sayFailure = vi.spyOn(toast, 'error').mockReturnValue('')
  const service = new EventTarget()
  const answered = new Promise((resolve) => service.addEventListener('answer', resolve))
  // A failure here is an ordinary response with status 200 whose body says success: false.
  const answer = () => answered.then(() => Response.json({ success: isMade, data: { id: 'new' } }))
  const asked = vi.fn<typeof fetch>(answer)
  vi.stubGlobal('fetch', asked)
  render(
    <QueryClientProvider client={new QueryClient()}>
      <MemoryRouter initialEntries={['/studio']}>
        <Page />
      </MemoryRouter>
    </QueryClientProvider>,
  )
  // Both presses of a hasty double-click come before the button is drawn again.
  screen.getByText('New sequence').click()
  screen.getByText('New sequence').click()
  if (hasLeft) await userEvent.click(screen.getByText('Leave'))
  service.dispatchEvent(new Event('answer'))
  // For someone who left, '/studio' is right from the start and waitFor would pass at once. The
  // pause gives an unwanted push time to show.
  await wait(20)
  await waitFor(() => {
    expect(screen.getByRole('status').textContent).toBe(page)
    expect(sayFailure).toHaveBeenCalledTimes(isMade ? 0 : 1)
  })
  expect(asked).toHaveBeenCalledTimes(1)
  sayFailure.mockRestore()
})
