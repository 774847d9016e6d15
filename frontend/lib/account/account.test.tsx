// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { beforeEach, expect, test, vi } from 'vitest'
import { renderQueryHook } from '../cache/render-query-hook'
import { markPageGuideDismissed } from '../studio-frame/guides/page-guide-dismissals'
import { useStudioGuidePrefs } from '../studio-frame/guides/studio-guide-prefs'
import { useUpdateUserFocalPoint, useUserFocalPoint } from './user-focal-point'
import { useResetAvatar, useUploadAvatar } from './user-profile'

const update = vi.fn<(changes: object) => Promise<void>>()
const session = { status: 'authenticated', data: { userId: 'ada', user: { id: 'ada' } }, update }
// Vitest lifts this call above the imports. That works because `session` is read only when the
// hook runs, by which time the constants exist.
vi.mock('../session/desktop-session', () => ({ useDesktopSession: () => session }))

let client: QueryClient
const service = vi.fn<typeof fetch>()
/**
 * The bodies of requests that name a method; plain reads are left out. Use it only where bodies
 * are JSON texts, as anything else fails to parse.
 */
const sent = () =>
  service.mock.calls.flatMap(([, init]) => (init?.method ? [JSON.parse(init.body as string)] : []))

// Tests share the mocks and the storage, so answers, calls and dismissals left by one would reach
// the next.
beforeEach(() => {
  localStorage.clear()
  client = new QueryClient()
  update.mockReset()
  vi.stubGlobal('fetch', service.mockReset())
})

test('guides dismissed while the service was away are told to it once', async () => {
  // Of these three, only "new" has to be sent: the service lists "known" already, and "other" was
  // dismissed by somebody else.
  markPageGuideDismissed(localStorage, 'ada', 'known')
  markPageGuideDismissed(localStorage, 'ada', 'new')
  markPageGuideDismissed(localStorage, 'ben', 'other')
  service.mockImplementation(async (_path, init) =>
    Response.json({ dismissed_guide_ids: init?.method ? ['known', 'new'] : ['known'] }),
  )
  const guides = renderQueryHook(client, useStudioGuidePrefs)
  await vi.waitFor(() =>
    expect(guides.current.prefs).toEqual({ enabled: true, dismissed_guide_ids: ['known', 'new'] }),
  )
  expect(sent()).toEqual([{ dismissed_guide_ids: ['new'] }])
})

test('a focal point that the service refuses goes back to where it was', async () => {
  service.mockResolvedValueOnce(new Response(null, { status: 404 }))
  const point = renderQueryHook(client, useUserFocalPoint)
  await vi.waitFor(() => expect(point.current.data).toBeNull())

  let refuse: (() => void) | undefined
  // Holds the answer back, so that the new point can be seen before the refusal arrives. The
  // executor runs at once, which sets `refuse` before it is called.
  const refusal = new Promise<Response>((resolve) => {
    refuse = () => resolve(new Response(null, { status: 500 }))
  })
  // Queued for the very next request, which has to be the change. Later ones get the 404 below,
  // which reads as no focal point.
  service.mockReturnValueOnce(refusal)
  service.mockResolvedValue(new Response(null, { status: 404 }))
  const change = renderQueryHook(client, useUpdateUserFocalPoint).current.mutateAsync({ x: 1, y: 2 })
  await vi.waitFor(() => expect(point.current.data).toEqual({ x: 1, y: 2 }))

  refuse?.()
  await expect(change).rejects.toThrow('Failed to update focal point')
  await vi.waitFor(() => expect(point.current.data).toBeNull())
})

// Each row gives a name, the hook, the service's answer and the expected session updates. A path
// gains "/api" in front, while a full address stays as it is. Without a picture, an upload leaves
// the session alone, but a reset still updates it.
test.each([
  ['an upload', useUploadAvatar, { avatar: '/images/a.png' }, [{ image: '/api/images/a.png' }]],
  ['an upload that gives no picture', useUploadAvatar, { avatar: '' }, []],
  [
    'a reset',
    useResetAvatar,
    { picture: 'https://example.com/a.png' },
    [{ image: 'https://example.com/a.png' }],
  ],
  ['a reset to nothing', useResetAvatar, {}, [{ image: undefined }]],
])('%s changes the picture that the session shows', async (_name, useChange, profile, images) => {
  service.mockResolvedValue(Response.json(profile))
  const use = useChange as typeof useUploadAvatar
  await renderQueryHook(client, use).current.mutateAsync(new File([], 'a.png'))
  expect(client.getQueryData(['user', 'me'])).toEqual(profile)
  // `flat` turns the argument lists into one list of changes, so `[]` means that `update` wasn't
  // called.
  expect(update.mock.calls.flat()).toEqual(images)
})
