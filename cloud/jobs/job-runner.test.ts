/*
 * Runs jobs against a real database and media folder, and checks their status, the person's
 * balance and the files left behind. Most tests use the kind `painting`, which saves a file, then
 * lets the test decide how the work goes on, and costs 2 if it completes. A restart of the service
 * is played by a second runner on the same database. Balances start from the 20 dollars that the
 * ledger grants on first use.
 */
import { existsSync } from 'node:fs'
import { mkdtemp, readdir, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { Readable } from 'node:stream'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { openDatabase, type Database } from '../records/database'
import { MediaFolder } from '../records/media-folder'
import { Refusal } from '../records/refusal'
import { Store } from '../records/store'
import { signInUser } from '../sessions/users'
import { addCredits, balance } from './credit-ledger'
import type { JobKind, Work } from './job-kind'
import { JobRunner } from './job-runner'
import { findJob } from './job-table'

let folder: string
let database: Database
let media: MediaFolder
let store: Store

beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), 'tembrel-jobs-'))
  database = openDatabase(folder)
  media = new MediaFolder(join(folder, 'media'))
  store = new Store(database, signInUser(database, { name: 'Ada', email: 'ada@example.com' }).id)
})
const runners: JobRunner[] = []
// Runners stop before the database closes and the folder goes, since a job still under way would
// write to both.
afterEach(async () => {
  await Promise.all(runners.splice(0).map((jobs) => jobs.stop()))
  database.close()
  await rm(folder, { recursive: true })
})

/**
 * `beforeJob` runs ahead of the work; a promise that never settles keeps a job in the state
 * "running" for as long as a test needs.
 */
function runner(kind: JobKind<never>, beforeJob?: () => unknown) {
  const jobs = new JobRunner({ database, media, workFolder: join(folder, 'work'), kinds: [kind], beforeJob })
  runners.push(jobs)
  return jobs
}

/** Saves a file and then ends as the test says. */
const painting = (end: (work: Work) => unknown): JobKind<{ subject: string }> => ({
  kind: 'painting',
  async run({ subject }, work) {
    // The file is saved before the end is decided, so failed and cancelled jobs have something
    // that must be cleaned up.
    await work.save(Readable.from([subject]), { prefix: 'images', extension: 'png' })
    await end(work)
    return { cost: 2, record: () => ({ subject }) }
  },
})

const storedFiles = async () =>
  (await readdir(join(folder, 'media'), { recursive: true })).filter((name) => name.endsWith('.png'))

test('a finished job gives its result and charges what it cost', async () => {
  const kind = painting(() => undefined)
  const jobs = runner(kind)
  const id = jobs.start(store, kind, { subject: 'a lamp' }, { price: 5 })
  // The whole price is held at once, 20 - 5 = 15. At the end the 5 come back and the cost of 2 is
  // charged, which leaves 18.
  expect(balance(store)).toBe(15)
  expect(await jobs.ended(store, id)).toMatchObject({ status: 'completed', result: { subject: 'a lamp' } })
  expect(balance(store)).toBe(18)
  expect(await storedFiles()).toHaveLength(1)
})

test.each([
  ['a refusal', () => Promise.reject(new Refusal(422, 'No lamp was found.')), 'No lamp was found.'],
  ['a fault', () => Promise.reject(new Error('EPIPE')), expect.stringContaining('nothing was charged')],
])('%s returns the money and leaves no file', async (_name, end, failure) => {
  // Keeps the expected fault out of the test's output. A refusal's words reach the person as they
  // are, while a fault such as EPIPE is replaced by a general message.
  vi.spyOn(console, 'error').mockReturnValue()
  const kind = painting(end)
  const jobs = runner(kind)
  const job = await jobs.ended(store, jobs.start(store, kind, { subject: 'a lamp' }, { price: 5 }))
  expect(job).toMatchObject({ status: 'failed', failure })
  expect(balance(store)).toBe(20)
  await jobs.stop()
  expect(await storedFiles()).toEqual([])
})

test('cancelling stops the work and returns the money once', async () => {
  let place = ''
  const kind = painting(async ({ signal, folder }) => {
    place = folder
    // An abort that came earlier sends no further event, so without this check the promise below
    // would wait forever.
    signal.throwIfAborted()
    await new Promise((_resolve, reject) => signal.addEventListener('abort', reject))
  })
  const jobs = runner(kind)
  const id = jobs.start(store, kind, { subject: 'a lamp' }, { price: 5 })
  // Waits for the saved file, so that cancelling hits work under way and not a job still in the
  // queue.
  await expect.poll(storedFiles).toHaveLength(1)
  // The second call finds the job ended and returns false; a second refund would lift the balance
  // above 20.
  expect([jobs.cancel(store, id), jobs.cancel(store, id)]).toEqual([true, false])
  expect([findJob(store, id)?.status, balance(store)]).toEqual(['canceled', 20])
  // Cancelling returns at once, while the work winds down afterwards, so the file and the folder
  // are polled for.
  await expect.poll(storedFiles).toEqual([])
  await expect.poll(() => existsSync(place)).toBe(false)
})

test('what a stopped service left unfinished begins anew', async () => {
  const kind = painting(() => undefined)
  const interrupted = runner(kind, () => new Promise(() => undefined))
  const ids = [1, 2, 3, 4, 5].map((number) =>
    interrupted.start(store, kind, { subject: `lamp ${number}` }, { price: 3 }),
  )
  // The first job runs while the fifth still waits, so both states are there when the service
  // stops.
  await expect.poll(() => findJob(store, ids[0] ?? '')?.status).toBe('running')
  expect(findJob(store, ids[4] ?? '')?.status).toBe('queued')
  await interrupted.stop()

  const jobs = runner(kind)
  jobs.resume()
  const ended = await Promise.all(ids.map((id) => jobs.ended(store, id)))
  expect(ended.map(({ result }) => result?.subject)).toEqual(
    [1, 2, 3, 4, 5].map((number) => `lamp ${number}`),
  )
  // The five jobs held 15 and cost 2 each, and 20 - 10 = 10. Work begun twice is charged once.
  expect(balance(store)).toBe(10)
})

test('a job that breaks the service down three times waits for a decision, and ordinary stops don’t count', async () => {
  const kind = { ...painting(() => undefined), isReviewed: true }
  let begun = 0
  const begin = () =>
    runner(kind, () => {
      begun++
      return new Promise(() => undefined)
    })
  let jobs = begin()
  const id = jobs.start(store, kind, { subject: 'a lamp' }, { price: 5 })
  // A stop is awaited and lets the runner put its work in order. A crash just leaves the old
  // runner hanging and starts another on the same database. The three stops come first, so they
  // would use up the limit if they counted.
  for (const [index, end] of ['stop', 'stop', 'stop', 'crash', 'crash', 'crash'].entries()) {
    // Each round waits until the job has begun again; an interruption before that would test
    // nothing.
    await expect.poll(() => begun).toBe(index + 1)
    if (end === 'stop') await jobs.stop()
    jobs = begin()
    jobs.resume()
  }
  // While the job waits for a decision its price stays held: 20 - 5 = 15.
  expect([findJob(store, id)?.status, balance(store)]).toEqual(['needs_review', 15])

  const next = runner(kind)
  next.takeUpAgain(store, id)
  await expect.poll(() => findJob(store, id)?.status).toBe('completed')
})

test('what a full disk has interrupted begins anew as soon as there is room', async () => {
  const log = vi.spyOn(console, 'error').mockReturnValue()
  let size = 1
  const kind = painting(() => {
    if (size === 1) throw new Error('ENOSPC')
  })
  // SQLite doesn't shrink a database below its present size, so a limit of one page just keeps it
  // from growing, as a full disk would. The work itself throws ENOSPC for as long as `size` is 1.
  const limit = () => database.sql(`PRAGMA max_page_count = ${size}`).get()
  const jobs = runner(kind)
  const ids = Array.from({ length: 4 }, () =>
    jobs.start(store, kind, { subject: 'x'.repeat(5000) }, { price: 1 }),
  )
  limit()
  // With a limited patience, `ended` returns the jobs as they stand; without it, the test would
  // wait for jobs that can't end yet.
  const ended = await Promise.all(ids.map((id) => jobs.ended(store, id, 1000)))
  expect(ended.map(({ status }) => status)).not.toContain('failed')
  expect(String(log.mock.calls)).toContain('disk is full')

  size = 1_000_000
  limit()
  const done = await Promise.all(ids.map((id) => jobs.ended(store, id)))
  expect(done.map(({ status }) => status)).toEqual(ids.map(() => 'completed'))
  // Each job costs 2 but had a price of 1, and no more than the price is charged: 20 - 4 = 16.
  expect(balance(store)).toBe(16)
})

test('without enough money nothing begins', () => {
  const kind = painting(() => undefined)
  // One cent more than the opening 20. The refusal must come out of `start` itself and leave
  // neither a job nor an entry in the ledger.
  const start = () => runner(kind).start(store, kind, { subject: 'a lamp' }, { price: 20.01 })
  expect(start).toThrow(expect.objectContaining({ status: 402, message: 'Insufficient credits' }))
  expect(database.sql('SELECT count(*) AS count FROM jobs').get()?.count).toBe(0)
  expect(balance(store)).toBe(20)
})

test('what is free begins also after a refund has left somebody below zero', async () => {
  const kind: JobKind<object> = { kind: 'packing', run: async () => ({ record: () => ({}) }) }
  const jobs = runner(kind)
  // The ledger opens with 20 first, so this leaves -5. A job without a price still begins, because
  // a price of 0 is let through before the balance is looked at.
  addCredits(store, -25)
  expect(await jobs.ended(store, jobs.start(store, kind, {}))).toMatchObject({ status: 'completed' })
})
