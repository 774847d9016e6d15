/*
 * Runs the composition hooks against a stubbed fetch and a real query cache. The tests cover a
 * movie without a composition, a refused seed, and pinning a Take, both when it succeeds during a
 * slow read and when it is refused. The stubs tell reads from writes by whether the request has a
 * body.
 */
import { QueryClient } from '@tanstack/react-query'
import { waitFor } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
// @vitest-environment jsdom
import { wait } from '@/frontend/lib/values/wait'
import { useMainComposition, useSeedComposition, useSetTakeBinding } from './use-composition'

// The reading hook stays idle until somebody is signed in, so the session is faked as
// authenticated.
vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))

let client: QueryClient
const service = vi.fn<typeof fetch>()
beforeEach(() => {
  // A new client for each test keeps cached compositions from leaking into the next, and without
  // retries a failed read settles at once.
  client = new QueryClient({ defaultOptions: { queries: { retry: false } } })
  // Drops earlier calls as well as the implementation; the pin test searches the recorded calls
  // for the first one with a body.
  service.mockReset()
  vi.stubGlobal('fetch', service)
})

/**
 * Must equal compositionQueryKey('u', 'm'), or the seeded data would sit where the hook doesn't
 * look.
 */
const key = ['composition', 'u', 'm']
const view = (name: string) => ({ composition: { name } })
const pin = { compositionId: 'c', nodeId: 'n', nodeRevision: 3 }

test('a movie without a composition has none, and a refused seed tells why by its code', async () => {
  service.mockImplementation(async () => new Response('', { status: 404 }))
  const composition = renderQueryHook(client, () => useMainComposition('u', 'm'))
  await waitFor(() => expect(composition.current.data).toBeNull())

  service.mockImplementation(async () =>
    Response.json({ error: 'storyboard_not_approved', message: 'No.' }, { status: 409 }),
  )
  const seed = renderQueryHook(client, () => useSeedComposition('u', 'm')).current
  await expect(seed.mutateAsync({ allowDraft: false })).rejects.toMatchObject({
    code: 'storyboard_not_approved',
    message: 'No.',
  })
})

test('what is pinned shows at once, also while an older answer is still on its way', async () => {
  let answerRead: ((answer: Response) => void) | undefined
  // A read stays pending until the test calls answerRead; the write is answered at once.
  service.mockImplementation((_address, options) => {
    if (!options?.body) return new Promise((resolve) => (answerRead = resolve))
    return Promise.resolve(Response.json({ view: view('pinned') }))
  })
  const composition = renderQueryHook(client, () => useMainComposition('u', 'm'))
  const { mutateAsync } = renderQueryHook(client, () => useSetTakeBinding('u', 'm')).current
  await waitFor(() => expect(answerRead).toBeDefined())
  // Holds on to the first read's resolver, since another read would overwrite answerRead.
  const answerOld = answerRead
  await mutateAsync({ ...pin, pinned: true })
  // The old answer arrives only after the pin is saved. The short wait gives it time to do harm
  // before the cache is checked.
  answerOld?.(Response.json(view('old')))
  await wait(20)
  expect(composition.current.data).toEqual(view('pinned'))

  const sent = service.mock.calls.find(([, options]) => options?.body)?.[1]?.body
  expect(JSON.parse(sent as string)).toEqual({
    operations: [
      {
        op: 'set_take_binding',
        node_id: 'n',
        expected_node_revision: 3,
        binding_mode: 'pinned',
        pin_current: true,
      },
    ],
  })
})

test('a refused pin reads the composition again, whose item has moved on', async () => {
  // Data set just now is still fresh under the hook's ten-second stale time, so mounting alone
  // doesn't fetch. The fresh composition can appear only because the refused pin invalidates the
  // query.
  client.setQueryData(key, { old: true })
  service.mockImplementation(async (_address, options) =>
    options?.body ? new Response('', { status: 409 }) : Response.json({ fresh: true }),
  )
  const composition = renderQueryHook(client, () => useMainComposition('u', 'm'))
  const { mutateAsync } = renderQueryHook(client, () => useSetTakeBinding('u', 'm')).current
  await expect(mutateAsync({ ...pin, pinned: false })).rejects.toThrow(
    'Failed to follow the approved Take again.',
  )
  await waitFor(() => expect(composition.current.data).toEqual({ fresh: true }))
})
