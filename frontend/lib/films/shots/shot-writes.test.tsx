/*
 * Runs the shot mutation hooks against a faked session and a faked `fetch`, then looks at what the
 * service was asked, in which order, and what the query cache holds afterwards. Each test starts
 * with a fresh client in which two storyboards of one movie contain the same shot at version 5.
 * The write queue is also driven directly, without a hook, to show its order around a failure. The
 * service mock answers nothing until a test tells it what to say.
 */
import { notifyManager, QueryClient, QueryObserver, useQuery } from '@tanstack/react-query'
import { beforeEach, expect, test, vi } from 'vitest'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
// @vitest-environment jsdom
import { wait } from '@/frontend/lib/values/wait'
import { directShotKeys } from './direct-shot-keys'
import type { Shot, Storyboard } from './shot'
import { runShotMutationSerially, waitForShotWrites } from './shot-write-queue'
import { useApplyShotAction } from './use-shot-actions'
import { useSetShotCoverage, useSetShotReferences, useUpdateShot } from './use-shot-direction'
import { useShotPatchQueue } from './use-shot-patch-queue'

/**
 * The mocked session reads this whenever its hook runs, not when the mock is set up, so a test can
 * change it before it renders a hook.
 */
let status: string
vi.mock('@/frontend/lib/session/desktop-session', () => ({ useDesktopSession: () => ({ status }) }))

const movie = { universeId: 'u', projectId: 'm' }
const address = { ...movie, storyboardId: 'b', shotId: 's' }
const shot: Shot = { id: 's', scene_id: 'scene', semantic_version: 5, label: 'Old' }

let client: QueryClient
/** What the service was asked, in order, and how it answers. */
const service = vi.fn<(path: string, body: Record<string, unknown>) => unknown>()

beforeEach(() => {
  status = 'authenticated'
  client = new QueryClient()
  for (const id of ['b', 'other']) {
    client.setQueryData(directShotKeys.storyboard('u', 'm', id), { id, name: '', shots: [shot] })
  }
  service.mockReset()
  // Cuts the shot's own address off, so that a PATCH of the shot arrives as an empty path and the
  // others as `/actions/preview` and the like. The answer is wrapped in the envelope that the
  // service uses.
  vi.stubGlobal('fetch', async (path: string, { body }: { body: string }) => {
    const data = await service(path.replace('/api/universes/u/movies/m/shots/s', ''), JSON.parse(body))
    return Response.json({ success: true, data, message: '' })
  })
})

const hook = <Result,>(use: () => Result) => renderQueryHook(client, use).current
const shown = (storyboardId = 'b') =>
  client.getQueryData<Storyboard>(directShotKeys.storyboard('u', 'm', storyboardId))?.shots[0]

/** A service that holds the shot in its version and answers a moment later. */
function holdVersion(version: number) {
  let stored = version
  service.mockImplementation(async (path, { action_set_id, actions }) => {
    await wait(1)
    if (path === '/actions/preview') {
      return { action_set_id, preview_hash: 'h', normalized_actions: actions, conflicts: [] }
    }
    // Only writes get this far; a preview has returned above and leaves the version as it is.
    stored += 1
    const changed = { ...shot, semantic_version: stored }
    return path === '/actions/apply' ? { shot: changed } : changed
  })
}

// The shot handed to both actions stays at version 5. The label is stored as 6, so the first
// action must be based on 6 and stored as 7, the second based on 7 and stored as 8.
test('writes of one shot follow each other, and each action builds on the version before it', async () => {
  holdVersion(5)
  const apply = hook(useApplyShotAction).mutateAsync
  const action = { ...address, shot, operation: 'shot.set_movement', patch: { intent: null } }
  await Promise.all([
    hook(useUpdateShot).mutateAsync({ ...address, patch: { label: 'New' } }),
    apply(action),
    apply(action),
  ])
  const asked = service.mock.calls.map(([path, { actions }]) => [
    path,
    (actions as { base_semantic_version: number }[] | undefined)?.[0]?.base_semantic_version,
  ])
  expect(asked).toEqual([
    ['', undefined],
    ['/actions/preview', 6],
    ['/actions/apply', 6],
    ['/actions/preview', 7],
    ['/actions/apply', 7],
  ])
  expect(shown()).toMatchObject({ semantic_version: 8 })
})

test('a conflict is told and nothing applied', async () => {
  service.mockReturnValue({
    conflicts: [{ message: 'The lens is locked.' }, { message: 'So is the light.' }],
  })
  const input = { ...address, shot, operation: 'shot.set_lens_intent', patch: {} }
  await expect(hook(useApplyShotAction).mutateAsync(input)).rejects.toThrow('The lens is locked.')
  expect(service).toHaveBeenCalledTimes(1)
  // The refusal has marked the storyboard as outdated. No observer is mounted here that would read
  // it again and clear the mark.
  expect(client.getQueryState(directShotKeys.storyboard('u', 'm', 'b'))?.isInvalidated).toBe(true)
})

test('the queue goes on after a failure, which only its own caller and those who wait hear of', async () => {
  const order: string[] = []
  const write = (name: string, fails = false) =>
    runShotMutationSerially(client, 's', async () => {
      order.push(`${name} begins`)
      await wait(1)
      order.push(`${name} ends`)
      if (fails) throw new Error(name)
      return name
    })
  const first = write('first', true)
  // Takes hold of the first write, the newest at this moment. The second is queued afterwards and
  // doesn't change what this promise waits for, so it fails with the first.
  const waiting = waitForShotWrites(client, 's')
  const second = write('second')
  await Promise.all([
    expect(first).rejects.toThrow('first'),
    expect(waiting).rejects.toThrow('first'),
    expect(second).resolves.toBe('second'),
  ])
  expect(order).toEqual(['first begins', 'first ends', 'second begins', 'second ends'])
  await waitForShotWrites(client, 's')
})

// Each row is the answered version, then the label and version expected in the cache. Version 4 is
// older than 5 and is dropped whole; an equal or newer one replaces the label. Without a version
// the label is taken and 5 stays.
test.each([
  [4, 'Old', 5],
  [5, 'New', 5],
  [6, 'New', 6],
  [undefined, 'New', 5],
])('an answer of version %s shows “%s” over version 5', async (semantic_version, label, version) => {
  service.mockReturnValue({ ...shot, semantic_version, label: 'New' })
  await hook(useUpdateShot).mutateAsync({ ...address, patch: { label: 'New' } })
  expect(shown()).toMatchObject({ label, semantic_version: version })
})

test('what a write doesn’t answer stays; a new coverage reaches every storyboard of the movie', async () => {
  const references = [{ entity_type: 'character', entity_id: 'ada' }]
  service
    .mockReturnValueOnce({ references, semantic_version: 6 })
    .mockReturnValueOnce({ semantic_version: 7 })
  await hook(useSetShotReferences).mutateAsync({ ...address, references })
  await hook(useSetShotCoverage).mutateAsync({ ...movie, shotId: 's', coverage: [] })
  expect(shown()).toEqual({ ...shot, references, semantic_version: 7 })
  // The references were written with the address of storyboard `b`, so the other one lacks them.
  // The coverage was written without a storyboard, so its version 7 arrives in both.
  expect(shown('other')).toEqual({ ...shot, semantic_version: 7 })
})

test('a storyboard that was asked for before a change doesn’t bring the old shot back', async () => {
  const queryKey = directShotKeys.storyboard('u', 'm', 'b')
  const stored = (semantic_version: number) => ({ id: 'b', name: '', shots: [{ ...shot, semantic_version }] })
  // The first read answers after 20 ms with version 5, by which time the write has stored 6; later
  // reads answer 6. The wait of 40 ms below gives the late answer time to do its damage, if it
  // could.
  const read = vi
    .fn<() => Promise<Storyboard>>(async () => stored(6))
    .mockImplementationOnce(() => new Promise((resolve) => setTimeout(resolve, 20, stored(5))))
  service.mockReturnValue({ ...shot, semantic_version: 6 })

  renderQueryHook(client, () => useQuery({ queryKey, queryFn: read }))
  await vi.waitFor(() => expect(read).toHaveBeenCalled())
  await hook(useUpdateShot).mutateAsync({ ...address, patch: {} })
  await wait(40)
  expect(shown()).toMatchObject({ semantic_version: 6 })
})

test('signed out, nothing is sent', async () => {
  status = 'unauthenticated'
  // The sign-in check throws inside the mutation, so the caller gets a rejected promise and
  // `fetch` is never reached.
  const update = hook(useUpdateShot).mutateAsync({ ...address, patch: {} })
  await expect(update).rejects.toThrow('Please sign in to update a shot')
  expect(service).not.toHaveBeenCalled()
})

test('edits lie over a shot until the page shows what was stored of them', async () => {
  service.mockReturnValue({ ...shot, semantic_version: 6, label: 'New' })
  const { patches, schedule, flush } = hook(() => useShotPatchQueue(address, () => {}))
  const happened: string[] = []
  const queryKey = directShotKeys.storyboard('u', 'm', 'b')
  // As pages hear of it.
  const onNews = notifyManager.batchCalls(() => happened.push('shown'))
  new QueryObserver(client, { queryKey, enabled: false }).subscribe(onNews)
  schedule('s', { label: 'New' })
  // Adds an entry only once there are no edits left for the shot. Were they dropped before the
  // cache had told its observers, the page would briefly show the old label, and the order below
  // would be reversed.
  patches.subscribe(() => patches.editsOf('s') ?? happened.push('edits gone'))
  await flush('s')
  expect(happened).toEqual(['shown', 'edits gone'])
})
