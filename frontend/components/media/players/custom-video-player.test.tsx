// @vitest-environment jsdom
import { fireEvent, render, screen, waitFor } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { CustomVideoPlayer } from './custom-video-player'

const play = vi.fn<() => Promise<void>>()

beforeEach(() => {
  // Drops the counted calls and any refusal a test queued but didn't use up.
  play.mockReset().mockResolvedValue()
  HTMLMediaElement.prototype.play = play
})

const shown = () => document.querySelector('video') as HTMLVideoElement

/** The keys that the video takes. */
function pressAll(target: Element) {
  const presses = [
    ...['Space', 'KeyM', 'KeyF', 'ArrowUp'].map((code) => ({ code })),
    { code: 'KeyM', ctrlKey: true },
  ]
  // `fireEvent` gives false when a handler prevented the default, so what remains are the keys the
  // player took. Were Ctrl+M taken too, KeyM would be listed twice.
  return presses.filter((press) => !fireEvent.keyDown(target, press)).map(({ code }) => code)
}

test('the keys of the video under the pointer leave a note alone, also in a dialog', () => {
  render(
    <WorkspaceDialog open onClose={vi.fn()} title="Take 1">
      <textarea />
      <CustomVideoPlayer src="/a.mp4" />
    </WorkspaceDialog>,
  )
  const player = shown().parentElement as HTMLElement
  expect(pressAll(document.body)).toEqual([])
  // There is no real pointer in jsdom, so the box is made to answer yes when asked for `:hover`.
  vi.spyOn(player, 'matches').mockReturnValue(true)
  // KeyF calls this, and the refusal has to be swallowed by the player instead of failing the
  // test.
  player.requestFullscreen = () => Promise.reject(new Error('refused'))
  // Space and letters belong to the text being typed; arrows go to the video even from a text
  // field.
  expect(pressAll(screen.getByRole('textbox'))).toEqual(['ArrowUp'])
  expect(pressAll(document.body)).toEqual(['Space', 'KeyM', 'KeyF', 'ArrowUp'])
})

test('a video that may not start with sound starts without', async () => {
  const onPlayError = vi.fn()
  const refusal = Object.assign(new Error('no'), { name: 'NotAllowedError' })
  play.mockRejectedValueOnce(refusal)
  const { rerender } = render(<CustomVideoPlayer autoPlay src="/a.mp4" onPlayError={onPlayError} />)
  await screen.findByRole('button', { name: 'Unmute' })
  // The first call was refused and the second came after muting, so the caller hears of no
  // failure.
  expect([play.mock.calls.length, onPlayError.mock.calls.length]).toEqual([2, 0])

  // Muted, it has no second chance.
  play.mockRejectedValueOnce(refusal)
  // The same element stays and is still muted, and the new source starts it again.
  rerender(<CustomVideoPlayer autoPlay src="/b.mp4" onPlayError={onPlayError} />)
  await waitFor(() => expect(onPlayError).toHaveBeenCalledExactlyOnceWith(refusal))
})

test('a film says when the browser knows nothing of it, or its sound alone', () => {
  const { container } = render(<CustomVideoPlayer src="/a.mp4" />)
  const video = container.querySelector('video') as HTMLVideoElement
  for (const videoWidth of [320, 0]) {
    // No file is loaded here, so the element's answers are set by hand. `configurable` lets the
    // second round replace them.
    Object.defineProperties(video, {
      readyState: { value: 1, configurable: true },
      videoWidth: { value: videoWidth, configurable: true },
    })
    fireEvent.loadedMetadata(video)
    expect(screen.queryAllByText(/^No picture can be shown here/)).toHaveLength(videoWidth ? 0 : 1)
  }

  for (const [message, said] of [
    ['DEMUXER_ERROR_NO_SUPPORTED_STREAMS', /^No picture can be shown here/],
    ['Format error', 'Preview unavailable'],
  ] as const) {
    // Width 0 still stands from the loop above, yet once there is an error its message alone picks
    // the notice.
    Object.defineProperty(video, 'error', { value: { message }, configurable: true })
    fireEvent.error(video)
    screen.getByText(said)
  }
})
