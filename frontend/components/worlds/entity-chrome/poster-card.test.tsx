// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { beforeEach, expect, test, vi } from 'vitest'
import { PosterCard, type PosterCardProps } from './poster-card'

/**
 * jsdom doesn't play media, so these take the place of the element's own methods.
 */
const play = vi.fn<() => Promise<void>>()
const pause = vi.fn<() => void>()
beforeEach(() => {
  // The reset drops a rejection set by an earlier test. `play` has to return a promise, because
  // the card calls `catch` on it.
  play.mockReset().mockResolvedValue()
  Object.assign(HTMLMediaElement.prototype, { play, pause })
})

/**
 * `film` is a function because the video comes and goes with the pointer; each call looks it up
 * anew.
 */
function show(card: Partial<PosterCardProps>) {
  const { container } = render(
    <MemoryRouter>
      <PosterCard title="Mira" href="/studio/mira" {...card} />
    </MemoryRouter>,
  )
  return { card: container.firstElementChild as Element, film: () => container.querySelector('video') }
}

test('a card plays its clip over the picture, and does without one that fails until the next visit', () => {
  const { card, film } = show({ imageUrl: 'images/a.png', videoUrl: 'videos/a.mp4' })
  expect(film()).toBeNull()
  fireEvent.pointerEnter(card)
  expect(film()?.getAttribute('src')).toBe('/api/videos/a.mp4')
  fireEvent.error(film() as Element)
  expect(film()).toBeNull()
  fireEvent.pointerLeave(card)
  fireEvent.pointerEnter(card)
  expect(film()).not.toBeNull()
})

test('a card with only a clip plays it and takes it back to the start', () => {
  // Stands for a start that was interrupted. The card has to swallow it, or the run would report
  // an unhandled rejection.
  play.mockRejectedValue(new Error('The pointer left.'))
  const { card, film } = show({ videoUrl: 'videos/a.mp4' })
  const clip = film() as HTMLVideoElement
  // The card rewinds only when `readyState` is above 0. Nothing loads in jsdom, so the element
  // gets a value of its own.
  Object.defineProperty(clip, 'readyState', { value: 4 })
  fireEvent.pointerEnter(card)
  expect(play).toHaveBeenCalledOnce()
  clip.currentTime = 3
  fireEvent.pointerLeave(card)
  expect(clip.currentTime).toBe(0)
})

test('a card says what it shows, and its menu stands beside the link', () => {
  show({ descriptor: 'Pilot', menu: <button type="button">Delete</button> })
  const link = screen.getByRole('link', { name: 'Mira. Pilot' })
  expect(link.contains(screen.getByRole('button', { name: 'Delete' }))).toBe(false)
})
