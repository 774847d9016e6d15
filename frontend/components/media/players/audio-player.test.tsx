// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { AudioPlayer } from './audio-player'
import { useSoundTurns } from './use-sound-turns'

vi.mock('@/frontend/lib/media/audio-waveform', () => ({
  // The only source of a length in these tests, as jsdom loads no media: the 20 seconds appear as
  // `0:20`.
  loadAudioWaveform: async () => ({ waveform: [1, 1], duration: 20 }),
}))

beforeEach(() => {
  // jsdom has no IntersectionObserver. This one reports the player as in view as soon as it is
  // observed, and the loading of the waveform is tied to that.
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(private report: (entries: object[]) => void) {}
      observe() {
        this.report([{ isIntersecting: true }])
      }
      disconnect() {}
    },
  )
})
afterEach(cleanup)

const shown = () => document.querySelector('audio') as HTMLAudioElement

test('a recording that doesn’t tell its length can be wound all the same', async () => {
  render(<AudioPlayer src="/audios/recorded.ogg" />)
  // A plain writable property covers the element's own, so the test can read back exactly what the
  // player sets.
  const sound = Object.defineProperty(shown(), 'currentTime', { value: 0, writable: true })
  await screen.findByText('0:00 / 0:20')
  fireEvent.keyDown(screen.getByRole('slider', { name: 'Audio progress' }), { key: 'ArrowRight' })
  // One key press moves by the slider's step: 0 + 5 seconds, within the waveform's 20.
  expect(sound.currentTime).toBe(5)
})

test('a sound whose file is gone or broken says so', () => {
  render(<AudioPlayer src="/audios/gone.mp3" />)
  const sound = shown()
  // Has to be in place before the event, because the player reads its state off the element when
  // the event arrives.
  Object.defineProperty(sound, 'error', { value: { code: 4 } })
  fireEvent.error(sound)
  expect(screen.getByText('Preview unavailable')).toBeTruthy()
})

function Sounds() {
  const turnOf = useSoundTurns()
  return ['rain', 'bell'].map((id) => <AudioPlayer key={id} src={`/audios/${id}.mp3`} {...turnOf(id)} />)
}

test('a sound that starts silences the one beside it', () => {
  // jsdom doesn't implement `pause`. The spy also records on which element it was called.
  const pause = vi.spyOn(HTMLMediaElement.prototype, 'pause').mockReturnValue()
  const [rain, bell] = render(<Sounds />).container.querySelectorAll('audio')
  for (const sound of [rain, bell, rain]) if (sound) fireEvent.play(sound)
  // Each start pauses the other sound: rain stops bell, bell stops rain, rain stops bell again.
  expect(pause.mock.contexts).toEqual([bell, rain, bell])
})
