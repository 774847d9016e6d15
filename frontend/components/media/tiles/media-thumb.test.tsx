// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { MediaThumb, VideoThumb } from './media-thumb'

test('a thumbnail opens its picture and not the row behind it, until the file is gone', () => {
  const [open, openRow] = [vi.fn(), vi.fn()]
  render(
    <div role="presentation" onClick={openRow}>
      <MediaThumb src="/a.png" alt="Mira" onClick={open} />
    </div>,
  )
  fireEvent.click(screen.getByRole('button', { name: 'Mira' }))
  // One call for the picture and none for the row, because the tile's button stops the click from
  // bubbling.
  expect([open, openRow].map((call) => call.mock.calls.length)).toEqual([1, 0])
  fireEvent.error(screen.getByRole('img', { name: 'Mira' }))
  // The name changes from the picture's own to that of the placeholder, which shows that the tile
  // was replaced.
  screen.getByRole('img', { name: 'Deleted image' })
})

test('a clip loads only once it comes near the window', () => {
  let report: IntersectionObserverCallback | undefined
  const disconnect = vi.fn()
  // jsdom has no IntersectionObserver. This one keeps the callback, so the test decides when the
  // clip comes into view.
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      observe = vi.fn()
      disconnect = disconnect
      constructor(callback: IntersectionObserverCallback) {
        report = callback
      }
    },
  )
  const { container } = render(<VideoThumb src="/a.mp4" alt="Dusk" />)
  const address = () => container.querySelector('video')?.getAttribute('src')
  const comes = (isIntersecting: boolean) =>
    act(() => report?.([{ isIntersecting }] as IntersectionObserverEntry[], {} as IntersectionObserver))
  comes(false)
  // The attribute is absent altogether, so the browser has nothing to fetch.
  expect(address()).toBeNull()
  comes(true)
  expect(address()).toBe('/a.mp4#t=0.001')
  // One sighting is enough, and the observer is let go.
  expect(disconnect).toHaveBeenCalled()
})
