// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { VideoPreviewModal, type VideoPreviewModalProps } from './video-preview-modal'

// jsdom can't play media, so both methods are replaced. The lookup of summaries finds no record.
beforeEach(() => {
  vi.stubGlobal('fetch', () => Promise.resolve(Response.json({ resolved: {} })))
  HTMLMediaElement.prototype.play = () => Promise.resolve()
  HTMLMediaElement.prototype.pause = vi.fn()
})
afterEach(cleanup)

const client = new QueryClient()
const viewer = (props: Partial<VideoPreviewModalProps>) => (
  <QueryClientProvider client={client}>
    <VideoPreviewModal previewVideo="/videos/dusk.mp4" onClose={vi.fn()} {...props} />
  </QueryClientProvider>
)

// Turning needs several videos and a known place among them. Index 2 of 5 reads "Video 3 / 5", as
// the counter starts at 1; a single video or an index of -1 has no counter, no button and no use
// for the arrow key. Escape closes the viewer in each case.
test.each([
  { itemCount: 5, index: 2, counter: 'Video 3 / 5', turns: 1 },
  { itemCount: 1, index: 0, counter: '', turns: 0 },
  { itemCount: 5, index: -1, counter: '', turns: 0 },
])('video $index of $itemCount turns $turns times', ({ itemCount, index, counter, turns }) => {
  const [onNext, onClose] = [vi.fn(), vi.fn()]
  render(viewer({ previewVideoIndex: index, itemCount, onPrevious: vi.fn(), onNext, onClose }))
  const dialog = screen.getByRole('dialog', { name: 'Video preview' })
  expect(dialog.querySelector('header p')?.textContent).toBe(counter)
  expect(screen.queryAllByRole('button', { name: 'Next video' })).toHaveLength(turns)
  fireEvent.keyDown(dialog, { key: 'ArrowRight' })
  fireEvent.keyDown(dialog, { key: 'Escape' })
  expect([onNext, onClose].map((call) => call.mock.calls.length)).toEqual([turns, 1])
})

test('a video plays on when something else of its owner changes', () => {
  const owner = { entityType: 'character', entityId: 'mira' }
  const { rerender } = render(viewer({ ...owner, updatedAt: '2020-01-01' }))
  const video = document.querySelector('video') as HTMLVideoElement
  const address = video.src
  // Only the time of the owner's last change differs here. A new address would make the element
  // load again and start from the beginning.
  rerender(viewer({ ...owner, updatedAt: new Date().toISOString() }))
  expect(video.src).toBe(address)
})

test('the clip of a tile stops when the viewer opens, which then plays its own', () => {
  // Holds the elements that are playing, as the two mocks add and remove them. These are plain
  // functions, since an arrow function would not get the element as its "this".
  const playing = new Set<HTMLMediaElement>()
  vi.spyOn(HTMLMediaElement.prototype, 'play').mockImplementation(async function play(
    this: HTMLMediaElement,
  ) {
    playing.add(this)
  })
  vi.spyOn(HTMLMediaElement.prototype, 'pause').mockImplementation(function pause(this: HTMLMediaElement) {
    playing.delete(this)
  })
  const { container } = render(<video src="/videos/dusk.mp4" />)
  // The tile's clip has to play first, so that the viewer has something to stop. In the end the
  // set may hold nothing but the video inside the dialog.
  void container.querySelector('video')?.play()
  render(viewer({}))
  expect([...playing]).toEqual([screen.getByRole('dialog').querySelector('video')])
})
