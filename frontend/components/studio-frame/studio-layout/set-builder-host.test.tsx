// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { requestBuildSet } from '@/frontend/lib/sets/building/build-set-request'
import { SetBuilderHost } from './set-builder-host'

// The mock shows the prompt it gets and offers one button for each way in which the workspace can
// end a request.
vi.mock('@/frontend/components/sets/workspace/place-set-workspace', () => ({
  PlaceSetWorkspace: (props: {
    isOpen: boolean
    initialPrompt: string
    onUseSet: (url: string) => Promise<unknown>
    onClose: () => void
  }) =>
    props.isOpen && (
      <>
        {props.initialPrompt}
        <button type="button" onClick={() => void props.onUseSet('/set.spz')}>
          Use
        </button>
        <button type="button" onClick={props.onClose}>
          Close
        </button>
      </>
    ),
}))
afterEach(cleanup)

/**
 * Turns a rejection into its message, so a test can await either outcome as a plain value.
 */
const ask = (prompt: string) =>
  requestBuildSet({ universe_id: 'u', entity_type: 'place', entity_id: 'p' }, prompt).catch(
    ({ message }: Error) => message,
  )

test('a page gets the set that was built for it, or hears why there is none', async () => {
  // No host is mounted yet, so nothing accepts the request.
  expect(await ask('nobody hears')).toMatch('Open this workflow in Studio')
  const { unmount } = render(<SetBuilderHost />)
  const first = ask('a mill')
  // The workspace loads lazily, so its buttons can be clicked only after the prompt has appeared.
  await screen.findByText(/a mill/)
  // The first request is still open: this one is refused, and the first must go on undisturbed.
  expect(await ask('a port')).toMatch('Finish or close')
  fireEvent.click(screen.getByText('Use'))
  expect(await first).toBe('/set.spz')

  const second = ask('a port')
  await screen.findByText(/a port/)
  fireEvent.click(screen.getByText('Close'))
  expect(await second).toMatch('cancelled')

  const third = ask('a room')
  await screen.findByText(/a room/)
  // Nobody has answered the third request, so unmounting the host has to settle it.
  unmount()
  expect(await third).toMatch('stopped')
})
