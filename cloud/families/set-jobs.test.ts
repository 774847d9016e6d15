/*
 * Runs the atlas jobs against a test cloud, from a described place over posed views to a splat
 * that is stored with the place. A job is quoted first and then started at that price; `start`
 * does both, `end` asks until the job has finished, and `make` joins them. The tests share one
 * cloud, but each signs in as somebody new with a universe and a place of its own. `gate` is read
 * through `beforeJob`, so a test can hold its jobs back.
 */
import { EventEmitter, once } from 'node:events'
import { existsSync } from 'node:fs'
import { join } from 'node:path'
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { lateralCameraTargets } from '@/frontend/lib/sets/atlas-camera'
import type { AtlasJob } from '@/frontend/lib/sets/set-job'
import { startTestCloud, type TestCloud } from '../test-cloud'

type Send = Awaited<ReturnType<TestCloud['signIn']>>

let cloud: TestCloud
let send: Send
let scope: Record<string, string>
/** Holds jobs back while it is set. */
let gate: Promise<unknown> | undefined

beforeAll(async () => {
  cloud = await startTestCloud({ beforeJob: () => gate })
})
afterAll(() => cloud.close())
// The new account makes whole balances and job lists comparable, whatever the other tests have
// done.
beforeEach(async () => {
  gate = undefined
  send = await cloud.signIn(`${crypto.randomUUID()}@example.com`)
  const universe = (await send('POST', '/universes', { name: 'Hollow' })).body.id
  const place = (await send('POST', `/universes/${universe}/places`, { name: 'Harbour' })).body.id
  scope = { universe_id: universe, entity_type: 'place', entity_id: place }
})

const path = '/ai/stage/atlas'
const balance = async () => (await send('GET', '/credits/balance')).body.balance
const target_grid = [192, 108]
const describe = { task: 'atlasTextToImage', prompt: 'An old harbour', target_grid }

/**
 * Returns the body along with the answer, so that a test can send the very same start again or
 * alter a part of it.
 */
async function start(request: object) {
  const price = (await send('POST', `${path}/quote`, { ...scope, ...request })).body.user_usd
  const body = { ...scope, ...request, idempotency_key: crypto.randomUUID(), quoted_usd: price }
  return { body, answer: await send('POST', `${path}/jobs`, body) }
}

/**
 * Asks again after 30 milliseconds while the job is queued or running. It has no limit of its own;
 * the timeout of the test ends a job that never finishes.
 */
async function end(id: string): Promise<AtlasJob> {
  const job = (await send('GET', `${path}/jobs/${id}`)).body as AtlasJob
  if (job.status !== 'queued' && job.status !== 'running') return job
  await new Promise((resolve) => setTimeout(resolve, 30))
  return end(id)
}

const make = async (request: object) => end((await start(request)).answer.body.id)

test('a place that was described becomes a set', { timeout: 60_000 }, async () => {
  const described = await make(describe)
  const [picture] = described.output?.views ?? []
  expect(described).toMatchObject({ task: 'atlasTextToImage', status: 'completed' })
  expect(picture).toMatchObject({ has_linear_depth: false, camera: { intrinsics: { width: 192 } } })

  const registered = await make({ task: 'images2PosedRGBD', images: [picture?.media_id], target_grid })
  const camera = registered.output?.views?.[0]?.camera
  // What was drawn here is known, so it keeps its camera.
  expect(camera).toEqual(picture?.camera)
  // Only narrows the type: the checks above have already failed if there is no camera.
  if (!camera) return

  // Drops the first four targets. At least two must remain, since the splat below is made from
  // views 0 and 1 of this job.
  const targets = lateralCameraTargets(camera, 0.4).slice(4)
  const source = { source_job_id: registered.id, source_frames: [0] }
  const generated = await make({ task: 'atlasGenerate', ...source, targets })
  expect(generated.output?.views).toMatchObject(targets.map((camera) => ({ camera, has_linear_depth: true })))

  const views = { source_job_id: generated.id, source_frames: [0, 1] }
  const set = await make({ task: 'posedImages2Splats', ...views, quality: 'draft' })
  const url = set.output?.splat_url ?? ''
  expect(url).toMatch(new RegExp(`/splats/atlas/${set.id}\\.spz$`))
  expect(set).toMatchObject({ ...views, quality: 'draft' })
  // The finished splat must also have reached the place itself, not just the answer of the job.
  const place = (await send('GET', `/universes/${scope.universe_id}/places/${scope.entity_id}`)).body
  expect(place.gallery_3d).toMatchObject([{ kind: 'splat', url }])

  const jobs = (await send('GET', `${path}/jobs?${new URLSearchParams(scope)}`)).body as AtlasJob[]
  // Jobs are listed with the newest first, so the chain appears in reverse.
  expect(jobs.map(({ id }) => id)).toEqual([set.id, generated.id, registered.id, described.id])
  await send('DELETE', `/universes/${scope.universe_id}`)
  // Deleting the universe takes the file from the disk as well, though not necessarily before the
  // request is answered, hence the polling.
  await expect.poll(() => existsSync(join(cloud.dataFolder, 'media', url))).toBe(false)
})

test('a start that is sent again gives the first job, and nobody pays a price that they didn’t see', async () => {
  const doors = new EventEmitter()
  // The gate is set before the start, so that the job cannot finish while balances and repeated
  // starts are compared.
  gate = once(doors, 'open')
  const before = await balance()
  const { body, answer } = await start(describe)
  // The key is the same, so the first job is returned and the other price of 9 has no effect.
  const again = await Promise.all([1, 2].map(() => send('POST', `${path}/jobs`, { ...body, quoted_usd: 9 })))
  expect(again.map((answer) => answer.body.id)).toEqual([answer.body.id, answer.body.id])
  expect(answer.body.quote_usd).toBe(body.quoted_usd)
  expect(await balance()).toBeCloseTo(before - body.quoted_usd)
  // A new key makes this a new start, and now the price counts: one cent below the quote is
  // refused with 409.
  const dearer = { ...body, idempotency_key: 'b', quoted_usd: body.quoted_usd - 0.01 }
  expect((await send('POST', `${path}/jobs`, dearer)).status).toBe(409)

  // Whoever deletes the place wants no picture of it any more.
  await send('DELETE', `/universes/${scope.universe_id}/places/${scope.entity_id}`)
  doors.emit('open')
  // Once released, the job finds its place gone, and the full price comes back.
  await expect.poll(balance).toBe(before)
})

// `toString` is a name that plain objects inherit, so a careless lookup of tasks by name would
// find something.
test.each([
  ['a task that doesn’t exist', { task: 'toString' }],
  ['a camera without a lens', { task: 'atlasGenerate', targets: [{ extrinsics: {} }] }],
  ['views of nothing', { task: 'posedImages2Splats', source_job_id: 'x', source_frames: [0, 1] }],
  ['somebody else’s picture', { task: 'images2PosedRGBD', images: ['x'], target_grid }],
])('%s has no price', async (_name, request) => {
  const { status } = await send('POST', `${path}/quote`, { ...scope, ...request })
  expect([400, 404, 422]).toContain(status)
})
