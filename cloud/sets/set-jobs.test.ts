/*
 * Runs set jobs from end to end against a test cloud, through the same requests a client sends.
 * The tests chain the steps: the id of a finished job becomes the source of the next, from a
 * described place or uploaded pictures up to a splat. Along the way they check prices, balances,
 * galleries and what deleting does. The cloud is shared by all tests, while the account, universe
 * and place are new for each.
 */
import { EventEmitter, once } from 'node:events'
import { existsSync } from 'node:fs'
import { join } from 'node:path'
import sharp from 'sharp'
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { cameraLookingAt, lateralCameraTargets } from '@/frontend/lib/sets/building/atlas-camera'
import { buildRoomObjects, newShape } from '@/frontend/lib/sets/building/layout-objects'
import type { AtlasJob } from '@/frontend/lib/sets/building/set-job'
import { wait } from '@/frontend/lib/values/wait'
import { smallPicture, startTestCloud, type TestCloud } from '../test-cloud'

type Send = Awaited<ReturnType<TestCloud['signIn']>>

let cloud: TestCloud
let send: Send
let scope: Record<string, string>
/** Holds jobs back while it is set. */
let gate: Promise<unknown> | undefined

beforeAll(async () => {
  // The gate is read when a job is about to run, not now, so a test can still set it later.
  cloud = await startTestCloud({ beforeJob: () => gate })
})
afterAll(() => cloud.close())
// With a fresh account, balances and lists of jobs hold nothing from earlier tests.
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
 * Asks for the price first and sends it back with the order, as a job is refused if it costs more
 * than was quoted. The body is returned too, so that a test can send the very same order again.
 */
async function start(request: object) {
  const price = (await send('POST', `${path}/quote`, { ...scope, ...request })).body.user_usd
  const body = { ...scope, ...request, idempotency_key: crypto.randomUUID(), quoted_usd: price }
  return { body, answer: await send('POST', `${path}/jobs`, body) }
}

/**
 * Asks again every 30 milliseconds until the job is neither queued nor running. A failed job is
 * returned as well, so tests must check the status or the output.
 */
async function end(id: string): Promise<AtlasJob> {
  const job = (await send('GET', `${path}/jobs/${id}`)).body as AtlasJob
  if (job.status !== 'queued' && job.status !== 'running') return job
  await wait(30)
  return end(id)
}

const make = async (request: object) => end((await start(request)).answer.body.id)

// Follows one place through all four steps: describing, registering, further views and the splat.
test('a place that was described becomes a set', { timeout: 60_000 }, async () => {
  const balance = async () => (await send('GET', '/credits/balance')).body.balance as number
  const before = await balance()
  const described = await make(describe)
  const [picture] = described.output?.views ?? []
  expect(described).toMatchObject({ task: 'atlasTextToImage', status: 'completed' })
  // A described picture has a camera from the start, but no depth until it is registered.
  expect(picture).toMatchObject({ has_linear_depth: false, camera: { intrinsics: { width: 192 } } })

  const registered = await make({ task: 'images2PosedRGBD', images: [picture?.media_id], target_grid })
  const camera = registered.output?.views?.[0]?.camera
  // What was drawn here is known, so it keeps its camera.
  expect(camera).toEqual(picture?.camera)
  // For the type checker: a missing camera can't be used below.
  if (!camera) return

  // Leaves out the first four targets and goes on with the rest.
  const targets = lateralCameraTargets(camera, 0.4).slice(4)
  const source = { source_job_id: registered.id, source_frames: [0] }
  const generated = await make({ task: 'atlasGenerate', ...source, targets })
  expect(generated.output?.views).toMatchObject(targets.map((camera) => ({ camera, has_linear_depth: true })))

  // Two frames are the fewest that a splat can be built from.
  const views = { source_job_id: generated.id, source_frames: [0, 1] }
  const set = await make({ task: 'posedImages2Splats', ...views, quality: 'draft' })
  const url = set.output?.splat_url ?? ''
  expect(url).toMatch(new RegExp(`/splats/atlas/${set.id}\\.spz$`))
  expect(set).toMatchObject({ ...views, quality: 'draft' })
  const place = (await send('GET', `/universes/${scope.universe_id}/places/${scope.entity_id}`)).body
  expect(place.gallery_3d).toMatchObject([{ kind: 'splat', url }])
  // All others repeat it for the set.
  expect(place.gallery_images).toEqual([picture?.url])

  const { totalCost } = (await send('GET', '/ai/generations/stats')).body
  // Compared loosely, because sums of prices are fractions that may differ in their last digits.
  expect(totalCost).toBeCloseTo(before - (await balance()))

  const jobs = (await send('GET', `${path}/jobs?${new URLSearchParams(scope)}`)).body as AtlasJob[]
  // The newest job comes first.
  expect(jobs.map(({ id }) => id)).toEqual([set.id, generated.id, registered.id, described.id])
  for (const file of [picture?.url, url]) await send('DELETE', '/upload', { filePath: file })
  // A deleted picture leaves its view and camera in the output, with an empty address. A deleted
  // splat leaves an output without any fields.
  expect((await end(described.id)).output?.views).toEqual([{ ...picture, url: '' }])
  expect((await end(set.id)).output).toEqual({})
  await send('DELETE', `/universes/${scope.universe_id}`)
  // The file may outlive the answer to the request for a moment, so its absence is polled for.
  await expect.poll(() => existsSync(join(cloud.dataFolder, 'media', url))).toBe(false)
})

const upload = async () => (await send.upload('/inbox', await smallPicture())).body.media_id as string

test(
  'pictures from elsewhere get cameras side by side, can be seen from beside them, and make no set once deleted',
  { timeout: 30_000 },
  async () => {
    // Uploads have no world that is known, so their cameras have to be found rather than recalled.
    const registered = await make({
      task: 'images2PosedRGBD',
      images: [await upload(), await upload()],
      target_grid,
    })
    const found = registered.output?.views?.map(({ camera }) => camera?.extrinsics.position)
    // Both cameras stand at a height of 1.6, the second half a unit to the right of the first.
    expect(found).toEqual(
      [
        [0, 1.6, 0],
        [0.5, 1.6, 0],
      ].map((place) => place.map((part) => expect.closeTo(part))),
    )
    const targets = registered.output?.views?.map(({ camera }) => camera)
    // Frame 1 is the second picture, so the source need not be the first view of its job.
    const source = { source_job_id: registered.id, source_frames: [1] }
    const generated = await make({ task: 'atlasGenerate', ...source, targets })
    expect(generated.output?.views).toMatchObject([{ has_linear_depth: true }, { has_linear_depth: true }])

    const views = { source_job_id: generated.id, source_frames: [0, 1] }
    const order = { ...scope, task: 'posedImages2Splats', ...views, quality: 'draft' }
    // The same order is quoted twice. It has a price while both views exist, and none after one of
    // them is deleted, as a single view is too few.
    expect((await send('POST', `${path}/quote`, order)).status).toBe(200)
    await send('DELETE', '/upload', { filePath: generated.output?.views?.[1]?.url, entityType: 'place' })
    expect((await send('POST', `${path}/quote`, order)).status).toBe(422)
  },
)

/**
 * The middle, 96 and 54, is half of 192 and 108, and fx equals fy, so this lens passes the checks
 * for cameras.
 */
const lens = { fx: 150, fy: 150, cx: 96, cy: 54, width: 192, height: 108 }
const cameras = [2, 3].map((x) => ({ ...cameraLookingAt([x, 1.5, 6], [0, 1, 0], 40), intrinsics: lens }))

/** A depth picture of that width. */
const guide = async (width: number) => {
  // The height stays 108, so that a wrong width is the one thing that can make a guide unfit.
  const png = sharp({ create: { width, height: 108, channels: 3, background: '#888' } }).png()
  return `data:image/png;base64,${(await png.toBuffer()).toString('base64')}`
}

/** A piece of a job's first picture. */
const part = async ({ output }: AtlasJob, left: number) => {
  // Reads the stored file itself and returns bare pixels, without alpha, so that two pieces can be
  // compared byte by byte.
  const address = join(cloud.dataFolder, 'media', output?.views?.[0]?.url ?? '')
  return sharp(address).extract({ left, top: 45, width: 20, height: 20 }).removeAlpha().raw().toBuffer()
}

test(
  'what was blocked out becomes views of a finished scene, which can be changed',
  { timeout: 60_000 },
  async () => {
    const room = buildRoomObjects(true)
    const document = { objects: [...room, newShape('fireplace', 5)], cameras, prompt: 'A brick cottage' }
    const scene = `/ai/stage/atlas/scene?${new URLSearchParams(scope)}`
    const revision = (await send('PUT', scene, { version: 0, document })).body
    // Builds the same order with guides of a chosen width, to try one that fits the cameras and
    // one that doesn't.
    const order = async (width: number) => ({
      task: 'atlasChisel',
      edit_mode: 'layout',
      scene_revision: revision.id,
      rendered_views: await Promise.all(
        cameras.map(async (camera) => ({ camera, depth_png: await guide(width) })),
      ),
      prompt: document.prompt,
      return_depth: true,
    })
    // The cameras say 192, so guides of 50 are refused before anything is paid.
    expect((await send('POST', `${path}/quote`, { ...scope, ...(await order(50)) })).status).toBe(422)
    const drawn = await make(await order(192))
    expect(drawn).toMatchObject({ status: 'completed', scene_revision: revision.id })
    expect(drawn.output?.views).toMatchObject(cameras.map((camera) => ({ camera, has_linear_depth: true })))

    const views = {
      task: 'atlasChisel',
      source_job_id: drawn.id,
      source_frames: [0, 1],
      prompt: 'Remove the fireplace',
    }
    // The region covers columns 80 to 120 and rows 40 to 80 in both views. The piece taken at 90
    // lies inside it, the one at 10 outside.
    const regions = [1, 2].map(() => [80, 40, 40, 40])
    const masked = await make({ ...views, edit_mode: 'masked', edit_regions: regions, return_depth: true })
    const restyled = await make({ ...views, edit_mode: 'restyle', prompt: 'A stone cottage at night' })
    // Depth was asked for with the masked edit but not with the restyled one.
    const depths = [masked, restyled].map(({ output }) => output?.views?.map((view) => view.has_linear_depth))
    expect(depths).toEqual([
      [true, true],
      [false, false],
    ])
    const changed = [
      [masked, 10],
      [masked, 90],
      [restyled, 10],
    ] as const
    const kept = changed.map(async ([job, left]) => (await part(job, left)).equals(await part(drawn, left)))
    // Outside the region a masked edit keeps every pixel, inside it changes them, and a restyle
    // changes even the piece that the mask left alone.
    expect(await Promise.all(kept)).toEqual([true, false, false])

    const withLostModel = { ...document, objects: [{ kind: 'model', url: '/models/gone.glb' }] }
    const next = (await send('PUT', scene, { version: 1, document: withLostModel })).body
    const outdated = { ...scope, ...(await order(192)) }
    // Storing the document again made a new revision, so an order that names the old one
    // conflicts.
    expect((await send('POST', `${path}/quote`, outdated)).status).toBe(409)
    // The revision is right now, but the style is gone. Styles are checked before the files of
    // models, so the lost model isn't reached.
    const lost = { ...outdated, scene_revision: next.id, style_image_id: 'gone' }
    expect((await send('POST', `${path}/quote`, lost)).status).toBe(422)
  },
)

test(
  'a start that is sent again gives the first job, and nobody pays an unseen price',
  { timeout: 30_000 },
  async () => {
    const doors = new EventEmitter()
    // Holds the job back until the doors open, so that it is still waiting while the orders below
    // arrive.
    gate = once(doors, 'open')
    const before = await balance()
    const { body, answer } = await start(describe)
    // The key is the same, so the other price of 9 doesn't matter: both get the first job and
    // nothing more is paid.
    const again = await Promise.all(
      [1, 2].map(() => send('POST', `${path}/jobs`, { ...body, quoted_usd: 9 })),
    )
    expect(again.map((answer) => answer.body.id)).toEqual([answer.body.id, answer.body.id])
    expect(answer.body.quote_usd).toBe(body.quoted_usd)
    expect(await balance()).toBeCloseTo(before - body.quoted_usd)
    // A new key makes a new order, and a quote one cent below the price is refused.
    const dearer = { ...body, idempotency_key: 'b', quoted_usd: body.quoted_usd - 0.01 }
    expect((await send('POST', `${path}/jobs`, dearer)).status).toBe(409)

    // Whoever deletes the place wants no picture of it any more.
    await send('DELETE', `/universes/${scope.universe_id}/places/${scope.entity_id}`)
    // The job may start only now that its place is gone. It is no longer wanted, and the balance
    // returns to what it was.
    doors.emit('open')
    await expect.poll(balance, { timeout: 20_000 }).toBe(before)
  },
)

// Each request is wrong in its own way and must be refused with an answer, not break the server.
// "toString" is a name that plain objects inherit, so a careless lookup of tasks would find it.
test.each([
  ['a task that doesn’t exist', { task: 'toString' }],
  ['a camera without a lens', { task: 'atlasGenerate', targets: [{ extrinsics: {} }] }],
  ['views of nothing', { task: 'posedImages2Splats', source_job_id: 'x', source_frames: [0, 1] }],
  ['somebody else’s picture', { task: 'images2PosedRGBD', images: ['x'], target_grid }],
  ['a missing picture of no size', { task: 'images2PosedRGBD', images: ['x'] }],
])('%s has no price', async (_name, request) => {
  const { status } = await send('POST', `${path}/quote`, { ...scope, ...request })
  // Which refusal it is stays open, as the cases fail at different checks.
  expect([400, 404, 422]).toContain(status)
})
