/*
 * Drives the update controller with a fake clock and an updater whose promise each test settles by
 * hand. `settle` belongs to the latest check, so a check must have begun before a test can end it.
 * What counts is how often the feed is asked and which states reach `notify`.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, afterEach, beforeEach, expect, test, vi } from 'vitest'
import { configureUpdates, validateUpdateFeed } from './configure-updates'

const resourcesFolder = mkdtempSync(join(tmpdir(), 'updates-'))
const file = join(resourcesFolder, 'updates.json')
afterAll(() => rmSync(resourcesFolder, { recursive: true }))

beforeEach(() => {
  // The controller sets its first timer while it is being built, so the clock has to be replaced
  // before `start`.
  vi.useFakeTimers()
  vi.spyOn(console, 'error').mockReturnValue()
})
afterEach(() => {
  vi.useRealTimers()
})

/** Ends the check that runs: with an update or without one, or with a failure. */
let settle: { resolve: (isReady: boolean) => void; reject: (failure: Error) => void }

function start() {
  // Written for each controller, as the feed is read once, when the controller is built.
  writeFileSync(file, '{ "feed": "https://updates.example/feed.json" }')
  const fetchUpdate = vi.fn(
    (_feed: string, found: () => void) =>
      new Promise<boolean>((resolve, reject) => {
        settle = { resolve, reject }
        // Told at once, so a check stays in `downloading` until the test settles it.
        found()
      }),
  )
  const notify = vi.fn()
  const updates = configureUpdates({ updater: { fetchUpdate }, resourcesFolder, notify })
  if (!updates) throw new Error('There is a feed.')
  return { updates, fetchUpdate, notify }
}

test('a check that nobody asked for only tells of an update', async () => {
  const { fetchUpdate, notify } = start()
  // Just long enough for the first check, which the controller starts by itself after 20 seconds.
  await vi.advanceTimersByTimeAsync(20_000)
  expect(fetchUpdate).toHaveBeenCalledOnce()
  settle.reject(new Error('offline'))
  await vi.runAllTimersAsync()
  expect(notify).not.toHaveBeenCalled()
})

test('a person who asks while an update is on its way hears once what became of it', async () => {
  const { updates, fetchUpdate, notify } = start()
  updates.check()
  // Finds the first check still running, so it starts no other and only marks the outcome as
  // awaited.
  updates.check(true)
  expect(fetchUpdate).toHaveBeenCalledOnce()
  settle.reject(new Error('cut off'))
  // Moves the clock by nothing, but lets the promise callbacks run that call `notify`.
  await vi.advanceTimersByTimeAsync(0)
  expect(notify.mock.calls).toEqual([['error']])

  // The report has used up the person's question. A failed check doesn't block a new one, and this
  // one ends as `current` without a word.
  updates.check()
  settle.resolve(false)
  await vi.advanceTimersByTimeAsync(0)
  expect(notify).toHaveBeenCalledOnce()
})

test('once an update is ready, no feed is asked any more', async () => {
  const { updates, fetchUpdate, notify } = start()
  updates.check()
  settle.resolve(true)
  // Sets off the automatic check, which finds the state `ready` and returns without asking the
  // feed.
  await vi.advanceTimersByTimeAsync(20_000)
  updates.check(true)
  // The first report comes from the finished check, as a ready update is told even when nobody
  // asked. The second answers the person.
  expect(notify.mock.calls).toEqual([['ready'], ['ready']])
  expect(fetchUpdate).toHaveBeenCalledOnce()
})

test('without a configuration there are no updates, and a wrong one fails', () => {
  const options = { updater: { fetchUpdate: vi.fn() }, resourcesFolder, notify: vi.fn() }
  writeFileSync(file, '{ "feed": "http://updates.example/feed.json" }')
  expect(() => configureUpdates(options)).toThrow('Invalid desktop update feed.')
  // Only a missing file means that there are no updates; an unusable address in an existing one
  // throws.
  rmSync(file)
  expect(configureUpdates(options)).toBeNull()
})

// The result is the parser's normal form, with a lower-case host and a slash for the empty path. A
// query is kept, while a user name or a fragment rules the address out.
test.each([
  ['https://updates.example/feed.json?channel=1', 'https://updates.example/feed.json?channel=1'],
  ['https://Updates.example', 'https://updates.example/'],
  ['http://updates.example/', null],
  ['https://ada@updates.example/', null],
  ['https://updates.example/#top', null],
  ['updates.example', null],
  [undefined, null],
])('the feed address %s is used as %s', (given, used) => {
  expect(validateUpdateFeed(given)).toBe(used)
})
