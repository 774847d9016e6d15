// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { VideoPreviewModal } from './video-preview-modal'

// Each case looks for one dialog by its role, so the one before must be gone.
afterEach(cleanup)

// The counter starts at one, so index 2 of 5 reads 3 / 5. A lone video and an index of -1 both
// leave the counter empty and the button out.
test.each([
  { itemCount: 5, index: 2, counter: 'Video 3 / 5', turns: 1 },
  { itemCount: 1, index: 0, counter: '', turns: 0 },
  { itemCount: 5, index: -1, counter: '', turns: 0 },
])('video $index of $itemCount turns $turns times', ({ itemCount, index, counter, turns }) => {
  vi.stubGlobal('fetch', () => Promise.resolve(Response.json({ resolved: {} })))
  vi.stubGlobal(
    'ResizeObserver',
    class {
      observe = vi.fn()
      disconnect = vi.fn()
    },
  )
  // jsdom has no playback of its own, so a promise that is already fulfilled stands in.
  HTMLMediaElement.prototype.play = () => Promise.resolve()
  const [onNext, onClose] = [vi.fn(), vi.fn()]
  render(
    <QueryClientProvider client={new QueryClient()}>
      <VideoPreviewModal
        previewVideo="/videos/dusk.mp4"
        previewVideoIndex={index}
        itemCount={itemCount}
        onPrevious={vi.fn()}
        {...{ onNext, onClose }}
      />
    </QueryClientProvider>,
  )
  const viewer = screen.getByRole('dialog', { name: 'Video preview' })
  expect(viewer.querySelector('header p')?.textContent).toBe(counter)
  expect(screen.queryAllByRole('button', { name: 'Next video' })).toHaveLength(turns)
  fireEvent.keyDown(viewer, { key: 'ArrowRight' })
  fireEvent.keyDown(viewer, { key: 'Escape' })
  // The arrow key must turn exactly as often as there is a button for it, while Escape closes once
  // in every case.
  expect([onNext, onClose].map((call) => call.mock.calls.length)).toEqual([turns, 1])
})
