// @vitest-environment jsdom
import { QueryClientProvider } from '@tanstack/react-query'
import { cleanup, render, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { MemoryRouter, useLocation } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { queryClient } from '@/frontend/lib/cache/query-client'
import { newCameraPath } from '@/frontend/lib/sets/stages/camera-path'
import { RenderedCameraVideosPanel } from './rendered-camera-videos-panel'
import { useCameraVideoRender } from './use-camera-video-render'

// Vitest lifts this call above the imports, so the modules under test already get the signed-in
// session when they load.
vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))

/**
 * The name differs from that of the older film, which lets the test tell from the picker which one
 * is shown.
 */
const path = { ...newCameraPath(), name: 'Night Walk' }
/**
 * The film saved later is spread from this one and keeps its url, which is why the Cut is expected
 * to hold `/v1.mp4` although the film is `v2`.
 */
const older = { id: 'v1', url: '/v1.mp4', width: 1280, height: 720, fps: 30, path: { ...path, name: 'Day' } }
const scope = { universe_id: 'u', entity_type: 'place', entity_id: 'place' } as const
/**
 * The hook calls `render` alone. Its result is set before each test.
 */
const controls = { capture: vi.fn(), apply: vi.fn(), render: vi.fn() }

/** What was asked of the service, which first takes no films. */
let films: unknown[]
/**
 * Holds refused uploads too, so a length of 2 means that the retry has reached the service.
 */
let sent: FormData[]
let cuts: unknown[]

/**
 * Joins the real hook to the real panel. The `output` shows the current route and has the role
 * `status`, by which the test finds it.
 */
function Panel() {
  // Hides the outer `films`: here it is what the hook returns, not the list that the service
  // answers with.
  const films = useCameraVideoRender({ mediaId: 'set', scope, controls })
  return (
    <>
      <button type="button" onClick={() => void films.render(path)}>
        Film
      </button>
      <RenderedCameraVideosPanel render={films} universeId="u" />
      <output>{useLocation().pathname}</output>
    </>
  )
}

beforeEach(() => {
  films = [older]
  sent = []
  cuts = []
  // The reset drops the calls and the behaviour that an earlier test left behind, before the
  // default film is set.
  controls.render.mockReset().mockResolvedValue(new Blob(['film'], { type: 'video/mp4' }))
  vi.stubGlobal('fetch', async (address: string, { body }: RequestInit = {}) => {
    if (address.endsWith('/cuts/assemble')) {
      cuts.push(JSON.parse(body as string))
      // The first request is refused inside an answer with status 200, so the panel has to read
      // `success` and not just the status.
      if (cuts.length === 1) return Response.json({ success: false })
      return Response.json({ success: true, data: { id: 'cut' } })
    }
    if (address.includes('/movies')) return Response.json([{ id: 'm', name: 'The last lamp' }])
    if (!address.startsWith('/api/media/set/camera-renders')) return new Response(null, { status: 404 })
    // A form as the body marks an upload. Other requests to this address get the list.
    if (!(body instanceof FormData)) return Response.json(films)
    sent.push(body)
    // The upload was counted before it is refused, so exactly the first one fails.
    if (sent.length === 1) return Response.json({ message: 'The disk is full.' }, { status: 507 })
    // The new film comes first, as it does in the list that the hook puts into the cache, so a
    // refetch doesn't change the order.
    films = [{ ...older, id: 'v2', path }, older]
    return Response.json(films[0])
  })
  open()
})
const open = () =>
  render(
    <MemoryRouter>
      <QueryClientProvider client={queryClient}>
        <Panel />
      </QueryClientProvider>
    </MemoryRouter>,
  )
afterEach(() => {
  cleanup()
  // The client is shared by the whole module. Films cached by one test would otherwise show up in
  // the next.
  queryClient.clear()
})

const press = async (name: string) => userEvent.click(await screen.findByRole('button', { name }))

test('what was filmed once is saved later, also by whoever comes back, and opens as one new Cut', async () => {
  await press('Film')
  expect((await screen.findByRole('alert')).textContent).toContain('The disk is full.')
  // Unmounting drops the state of the hook, so the film offered for retry afterwards must come
  // from the store of unsaved forms.
  cleanup()
  open()
  await press('Retry saving video')
  await waitFor(() => expect(sent).toHaveLength(2))
  // The retry sent the film that was kept, without filming again.
  expect(controls.render).toHaveBeenCalledOnce()
  expect(sent[1]?.get('file')).toMatchObject({ name: 'camera-path.mp4' })

  const shown = await screen.findByRole('combobox', { name: 'Rendered camera video' })
  await waitFor(() => expect(shown.textContent).toContain('Night Walk'))
  await userEvent.click(screen.getByRole('combobox', { name: 'Movie for camera video' }))
  await userEvent.click(await screen.findByRole('option', { name: 'The last lamp' }))
  await press('Open as new timeline')
  expect((await screen.findByRole('alert')).textContent).toContain('Your video is saved')
  await press('Open as new timeline')
  await waitFor(() =>
    expect(screen.getAllByRole('status').at(-1)?.textContent).toBe('/studio/universes/u/movies/m/cuts/cut'),
  )
  // A second attempt sends the same body, with the same key made of the film and the movie, so
  // that both count as one request.
  expect(cuts[1]).toEqual(cuts[0])
  expect(cuts[1]).toMatchObject({ media_urls: ['/v1.mp4'], idempotency_key: 'camera-video:v2:m' })
})

test('a cancelled film says nothing', async () => {
  // This film settles only when its signal is aborted, with the reason of the abort.
  controls.render.mockImplementation(
    (_path, { signal }: { signal: AbortSignal }) =>
      new Promise((_resolve, reject) =>
        signal.addEventListener('abort', () => reject(signal.reason as Error)),
      ),
  )
  await press('Film')
  await press('Cancel render')
  // Waiting for the progress to go makes sure that the run has ended before the missing alert is
  // checked.
  await waitFor(() => expect(screen.queryByText('Rendering video · 0%')).toBeNull())
  expect(screen.queryByRole('alert')).toBeNull()
})
