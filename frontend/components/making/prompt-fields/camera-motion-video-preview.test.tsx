// @vitest-environment jsdom
import { act, cleanup, render } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import CameraMotionPreview from './camera-motion-video-preview'

// Unmounts the preview, which also runs its effect and listener cleanups.
afterEach(cleanup)

it('plays while it is wanted, seen and motion is welcome, each time from the start', () => {
  // Holds the callback of every observer created, so that the test can report visibility itself.
  const seen: ((entries: { intersectionRatio: number }[]) => void)[] = []
  const observe = vi.fn()
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      observe = observe
      disconnect = vi.fn()
      constructor(onChange: (typeof seen)[number]) {
        seen.push(onChange)
      }
    },
  )
  // One object answers every matchMedia call, so changing matches and sending the event reaches
  // both the component's listener and its next reading.
  const preference = Object.assign(new EventTarget(), { matches: false })
  vi.stubGlobal('matchMedia', () => preference)
  // Rejecting also shows that the component handles a clip that can't play.
  const play = vi.spyOn(HTMLMediaElement.prototype, 'play').mockRejectedValue(new Error('No clip'))
  const pause = vi.spyOn(HTMLMediaElement.prototype, 'pause').mockReturnValue()

  const { rerender, container } = render(<CameraMotionPreview motion="zoom" active />)
  const video = container.querySelector('video') as HTMLVideoElement
  // Returns the plays, the pauses and the position since the last call. It then moves the position
  // to 3, so that a later 0 proves a rewind and a 3 proves there was none.
  const changed = () => {
    const happened = [play.mock.calls.length, pause.mock.calls.length, video.currentTime]
    play.mockClear()
    pause.mockClear()
    video.currentTime = 3
    return happened
  }
  const show = (intersectionRatio: number) => act(() => seen.at(-1)?.([{ intersectionRatio }]))
  const welcome = (isWelcome: boolean) =>
    act(() => {
      preference.matches = !isWelcome
      preference.dispatchEvent(new Event('change'))
    })

  // Nothing has been reported as visible yet, so the first effect pauses and rewinds.
  expect(changed()).toEqual([0, 1, 0])
  show(0.2)
  expect(changed()).toEqual([1, 0, 3])
  show(0.1)
  expect(changed()).toEqual([0, 1, 0])
  // Brings the clip back into view and discards those counts, so the next check sees only the
  // change of preference.
  show(1)
  changed()
  welcome(false)
  expect(changed()).toEqual([0, 1, 0])
  welcome(true)
  expect(changed()).toEqual([1, 0, 3])
  rerender(<CameraMotionPreview motion="zoom" active={false} />)
  expect(changed()).toEqual([0, 1, 0])
})
