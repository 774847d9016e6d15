// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { act, waitFor } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import type { FinalCut } from '@/frontend/lib/films/cuts/use-final-cuts'
import { useFinalCutSharing } from './use-final-cut-sharing'

// The hooks under test see a signed-in user, with no real session behind it.
vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))

/**
 * Only the fields these tests need, hence the cast.
 */
const film = (id: string) =>
  ({ id, name: id, file_url: `/videos/u/${id}.mp4`, export_settings: {} }) as FinalCut

test('the answer for one film leaves the dialog and the button of another alone', async () => {
  const [first, second] = [film('first'), film('second')]
  const films = [first, second]
  // Each request hangs until the test calls its entry here, so both posts are on their way
  // together and can be answered in a chosen order.
  const answers: ((answer: Response) => void)[] = []
  const service = vi.fn<typeof fetch>(() => new Promise((answer) => answers.push(answer)))
  vi.stubGlobal('fetch', service)
  // Shared by both pages below, because posts under way are found in the client's mutation cache.
  const client = new QueryClient()
  const openPage = () =>
    renderQueryHook(client, () => useFinalCutSharing({ universeId: 'u', projectId: 'm' }, films))
  const sharing = openPage()
  for (const finalCut of films) {
    // Opening and submitting need an `act` each: `submit` reads the film shown in the latest
    // render, so `sharing.current` must be fetched anew after `open`.
    act(() => sharing.current.open(finalCut, 'youtube'))
    act(() => sharing.current.submit('account'))
  }
  // A second press publishes nothing twice.
  act(() => sharing.current.submit('account'))
  // Three presses, two requests.
  await waitFor(() => expect(service).toHaveBeenCalledTimes(2))
  act(() => sharing.current.change({ description: 'Of the second.' }))

  // Whoever left meanwhile finds their words, and no free button.
  const later = openPage()
  // This page has a state of its own, so the words can come only from the kept draft, and the busy
  // button only from the shared cache.
  act(() => later.current.open(second, 'youtube'))
  expect(later.current.postData?.description).toBe('Of the second.')
  expect(later.current.isSharing(second, 'youtube')).toBe(true)

  // The first film is answered while the dialog shows the second: the status changes, the dialog
  // doesn't.
  act(() => answers[0]?.(Response.json({ youtube: { success: true, post_url: 'https://a.example/1' } })))
  await waitFor(() => expect(sharing.current.status?.address).toBe('https://a.example/1'))
  expect(sharing.current.shown?.finalCut).toBe(second)
  expect(sharing.current.isSharing(second, 'youtube')).toBe(true)

  // A refusal frees the button but leaves the form filled for another try.
  act(() => answers[1]?.(Response.json({ message: 'No channel.' }, { status: 400 })))
  await waitFor(() => expect(sharing.current.isSharing(second, 'youtube')).toBe(false))
  expect(sharing.current.postData?.title).toBe('second')
})

test('a film whose answer was lost has the same key when it is sent again', async () => {
  const finalCut = film('lost')
  const keys: string[] = []
  vi.stubGlobal('fetch', async (_path: string, { body }: { body: string }) => {
    keys.push((JSON.parse(body) as { idempotency_key: string }).idempotency_key)
    // The first two answers are 502, and from the third on they are 400.
    return new Response(null, { status: keys.length < 3 ? 502 : 400 })
  })
  const sharing = renderQueryHook(new QueryClient(), () =>
    useFinalCutSharing({ universeId: 'u', projectId: 'm' }, [finalCut]),
  )
  act(() => sharing.current.open(finalCut, 'youtube'))
  for (const times of [1, 2, 3, 4]) {
    act(() => sharing.current.submit('account'))
    await waitFor(() => expect(keys).toHaveLength(times))
    await waitFor(() => expect(sharing.current.isSharing(finalCut, 'youtube')).toBe(false))
    // New words between the attempts show that the key doesn't depend on them.
    act(() => sharing.current.change({ title: `Title ${times}` }))
  }
  // A refusal is an answer, and ends the order.
  expect(new Set(keys.slice(0, 3)).size).toBe(1)
  // The third attempt was refused with 400, so the fourth starts with a new key.
  expect(keys[3]).not.toBe(keys[0])
})

test('a film that YouTube has accepted counts as published, and isn’t sent once more', async () => {
  const finalCut = film('accepted')
  const sent: string[] = []
  vi.stubGlobal('fetch', async (path: string) => {
    sent.push(path)
    return Response.json({ youtube: { status: 'submitted', share_id: 's' } })
  })
  const movie = { universeId: 'u', projectId: 'm' }
  const sharing = renderQueryHook(new QueryClient(), () => useFinalCutSharing(movie, [finalCut]))
  act(() => sharing.current.open(finalCut, 'youtube'))
  act(() => sharing.current.submit('account'))
  await waitFor(() => expect(sharing.current.shown).toBeUndefined())
  // The post itself comes first, then the record of it with the film.
  await waitFor(() =>
    expect(sent).toEqual(['/api/social/post', '/api/universes/u/movies/m/final-cuts/accepted/share']),
  )
  act(() => sharing.current.open(finalCut, 'youtube'))
  // Though YouTube reported only "submitted", nothing is left to ask about: waiting for a status
  // is for TikTok.
  expect(sharing.current.isPending).toBe(false)
})
