// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, renderHook } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { useLastFrame } from './use-last-frame'

vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))

test('a clip goes on from its own last frame, whatever was asked for before', async () => {
  // Each request leaves its resolver here in the order of the calls, so the test can answer them
  // late and one by one.
  const answers: ((answer: Response) => void)[] = []
  const service = vi.fn<typeof fetch>(() => new Promise((resolve) => answers.push(resolve)))
  vi.stubGlobal('fetch', service)
  const answer = (index: number, body: object) => act(async () => answers[index]?.(Response.json(body)))
  const client = new QueryClient()
  const gallery = { universeId: 'u', entityId: 'ada', entityType: 'character' }
  const { result, rerender } = renderHook(({ clip }) => useLastFrame(clip, gallery, vi.fn()), {
    initialProps: { clip: '/videos/a.mp4' },
    // The same client serves every render, so the change of clip happens within one cache.
    wrapper: ({ children }) => <QueryClientProvider client={client}>{children}</QueryClientProvider>,
  })
  // Lets the effect and its pending promises run, so that the request has gone out before its body
  // is read.
  await act(async () => undefined)
  expect(JSON.parse(service.mock.calls[0]?.[1]?.body as string)).toMatchObject({ lastFrame: true })

  // The dialog is closed, and opened for another clip.
  rerender({ clip: '' })
  // The second request starts while the first is still unanswered.
  rerender({ clip: '/videos/b.mp4' })
  await act(async () => undefined)
  // The answer for the first clip arrives late. Its effect was cleaned up when the address
  // changed, so the frame stays empty.
  await answer(0, { frameUrl: '/images/a.png' })
  expect(result.current).toBe('')
  // This answer brings the picture as data and not as an address. A third request follows, and the
  // address in its answer is what the hook gives.
  await answer(1, { frameData: btoa('picture'), format: 'jpg' })
  await answer(2, { url: '/temp/b.jpg' })
  expect(result.current).toBe('/temp/b.jpg')
})
