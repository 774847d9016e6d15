// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { cleanup, render } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { useTrackedGenerations } from '@/frontend/lib/films/takes/use-tracked-generations'
import { GenerationWatcher } from './generation-watcher'

vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))

const refused = (status: number) => () => Response.json({ success: false, message: 'No.' }, { status })
const answer = (data: unknown) => () => Response.json({ success: true, data })
/** What the service answers to each address. */
let service: Record<string, () => Response>
const storyboard = (...media: object[]) =>
  answer({ id: 'b', name: '', shots: [{ id: 's', scene_id: 'x', semantic_version: 1, media }] })

beforeEach(() => {
  vi.useFakeTimers()
  sessionStorage.setItem(
    'tembrel:storyboard-generations:b',
    JSON.stringify({ s: { operationId: 'o', mediaType: 'video', status: 'pending' }, other: { status: 7 } }),
  )
  service = {
    storyboards: storyboard(),
    operations: answer({ id: 'o', status: 'succeeded', result: { url: '/videos/a.mp4' } }),
    resolve: () => Response.json({ resolved: { '/videos/a.mp4': { id: 'asset' } } }),
  }
  vi.stubGlobal('fetch', async (path: string) => {
    const name = Object.keys(service).find((part) => path.includes(part)) ?? ''
    return service[name]?.() ?? new Response(null, { status: 500 })
  })
  return () => vi.useRealTimers()
})
afterEach(cleanup)

/** Follows the generation of one Shot as the page does, and tells what became of it after so many seconds. */
function follow() {
  let shown = ''
  function Page() {
    const { generations, track } = useTrackedGenerations('b')
    const generation = generations.s
    shown = [generation?.status, generation?.error, generations.other && 'broken'].filter(Boolean).join(': ')
    return generation ? (
      <GenerationWatcher
        universeId="u"
        projectId="m"
        storyboardId="b"
        shotId="s"
        generation={generation}
        onGenerationSettled={() =>
          track('s', (now) => now && { ...now, status: 'succeeded', error: undefined })
        }
        onGenerationFailed={(error, resultUrl) =>
          track('s', (now) => now && { ...now, status: 'failed', error, resultUrl })
        }
      />
    ) : null
  }
  const client = new QueryClient({ defaultOptions: { queries: { retry: false } } })
  render(
    <QueryClientProvider client={client}>
      <Page />
    </QueryClientProvider>,
  )
  return async (seconds: number) => {
    await vi.advanceTimersByTimeAsync(seconds * 1000)
    return { shown, client }
  }
}

test('an operation that nobody knows any more has failed; one that can’t be asked may go on', async () => {
  service.operations = refused(503)
  const after = follow()
  expect((await after(20)).shown).toBe('pending')
  service.operations = refused(404)
  expect((await after(5)).shown).toBe('failed: Generation failed')
})

test('a take that is paid for counts as long as it can’t be looked for, and ends its failure when it comes late', async () => {
  service.storyboards = refused(503)
  const after = follow()
  expect((await after(20)).shown).toBe('pending')

  service.storyboards = storyboard()
  const { shown, client } = await after(10)
  expect(shown).toBe('failed: Generation finished, but its candidate Take is not attached yet')

  service.storyboards = storyboard({ id: 't', role: 'clip_candidate', media_asset_id: 'asset' })
  await client.refetchQueries({ queryKey: ['direct-shot-storyboard'] })
  expect((await after(1)).shown).toBe('succeeded')
})
