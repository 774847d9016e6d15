// @vitest-environment jsdom
import { QueryClientProvider } from '@tanstack/react-query'
import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { MemoryRouter } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { queryClient } from '@/frontend/lib/cache/query-client'
import { normalizeTimeline } from '@/frontend/lib/films/cut-document/normalize-timeline'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { CutTimeline } from './cut-timeline'

// Gives the components a signed-in session without a real one.
vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))
vi.mock('@/frontend/components/ui/use-is-studio-wide', () => ({ useIsStudioWide: () => true }))

const { keyboard, click } = userEvent.setup()
/**
 * Reads the store at each call, as an edit may replace the timeline that an earlier call has seen.
 */
const clips = () => readCutEditor().project?.timeline.tracks[0]?.clips

beforeEach(() => {
  // jsdom has no scrollTo on elements, and the playhead scrolls the timeline.
  Element.prototype.scrollTo = () => undefined
  const timeline = normalizeTimeline({
    tracks: [{ id: 'film', kind: 'video', clips: [{ id: 'a', mediaId: 'lamp', start: 0, in: 0, out: 4 }] }],
  })
  // The store outlives a test, so the project and its history are set anew before each one.
  readCutEditor().setProject({ id: 'movie', timeline, media: [] }, { resetHistory: true })
  render(
    <QueryClientProvider client={queryClient}>
      <MemoryRouter>
        <CutTimeline timeline={timeline} target={{ universeId: 'u', projectId: 'movie', cutId: 'cut' }} />
      </MemoryRouter>
    </QueryClientProvider>,
  )
})
// Takes the timeline out of the page; with two of them, getByRole would find each button twice and
// throw.
afterEach(cleanup)

// Whether Space played the Cut or pressed the button shows in the store: the first changes
// isPlaying, the second the zoom.
test('Space plays the Cut after a click on a button, and presses one that was reached by key', async () => {
  await click(screen.getByRole('button', { name: 'Next frame (→)' }))
  await keyboard(' ')
  expect(readCutEditor()).toMatchObject({ isPlaying: true })
  // Without this pause, isPlaying being false at the end could also come from Space stopping the
  // Cut.
  readCutEditor().pause()

  screen.getByRole('button', { name: 'Zoom in' }).focus()
  await keyboard(' ')
  expect(readCutEditor()).toMatchObject({ isPlaying: false, zoom: 120 })
})

// The clip began at 0 and must come back at 2 with its length of 4 s. Its id isn't checked.
test('clips that were cut are pasted at the playhead', async () => {
  readCutEditor().selectClip('a')
  await keyboard('{Control>}x{/Control}')
  expect(clips()).toEqual([])
  readCutEditor().setCurrentTime(2)
  await keyboard('{Control>}v{/Control}')
  expect(clips()).toMatchObject([{ mediaId: 'lamp', start: 2, duration: 4 }])
})
