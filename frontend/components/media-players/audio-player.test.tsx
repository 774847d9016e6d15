// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { AudioPlayer } from './audio-player'

// The player is judged by its message alone: once its audio element reports an error, the text
// must be there.
test('a sound whose file is gone or broken says so', () => {
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      observe() {}
      disconnect() {}
    },
  )
  render(<AudioPlayer src="/audios/gone.mp3" />)
  const sound = document.querySelector('audio') as HTMLAudioElement
  // The own property hides jsdom's getter, so it must be in place before the event fires.
  Object.defineProperty(sound, 'error', { value: { code: 4 } })
  fireEvent.error(sound)
  expect(screen.getByText('Preview unavailable')).toBeTruthy()
})
