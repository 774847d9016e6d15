/*
 * Drives the rigging routes through a test cloud, from upload to the finished run, with an eye on
 * what each run costs. All tests share one signed-in user, one universe and one character, so
 * balances are compared before and after and not with fixed sums. The last test deletes that
 * universe, so a test that needs the character must stand before it.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { glbOf } from '@/cloud/artists/pictures/models/glb'
import { startTestCloud, type TestCloud } from '@/cloud/test-cloud'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
let universe: string
let character: string
let gallery: string

/** Holds jobs back while it is set. */
let gate: Promise<unknown> | undefined

beforeAll(async () => {
  // `gate` is read anew for each job, so a test can set it long after the cloud has started.
  cloud = await startTestCloud({ beforeJob: () => gate })
  send = await cloud.signIn()
  universe = (await send('POST', '/universes', { name: 'Arda' })).body.id
  character = (await send('POST', `/universes/${universe}/characters`, { name: 'Tove' })).body.id
  gallery = `/universes/${universe}/characters/${character}`
})
afterAll(() => cloud.close())

const balance = async () => (await send('GET', '/credits/balance')).body.balance as number

/** The path under which a model of a character is rigged. */
async function upload(content: Buffer): Promise<string> {
  const file = new File([new Uint8Array(content)], 'Tove.glb', { type: 'model/gltf-binary' })
  const fields = { entityType: 'character', entityId: character, mediaType: 'model_3d' }
  const { url } = (await send.upload('/upload', file, fields)).body
  // The upload answers with an address, but the rigging routes want the asset's id, which
  // resolving the address gives.
  const { resolved } = (await send('POST', '/media/resolve', { urls: [url] })).body
  return `/media/${resolved[url].id}/rigging`
}

/**
 * Five levels from y = 0 to y = 1, each with three points: 15 points in 45 numbers, clearly taller
 * than wide. The first test expects a biped of it.
 */
const tall = [0, 1, 2, 3, 4].flatMap((y) => [-0.2, y / 4, 0, 0.2, y / 4, 0, 0, y / 4, 0.2])
const points = new Float32Array(tall)
/**
 * The corners are indices of points, three to a triangle: one triangle each on the two lowest
 * levels and one on the top, points 12 to 14.
 */
const figure = glbOf({
  points,
  normals: points,
  places: new Float32Array((points.length / 3) * 2),
  corners: new Uint32Array([0, 1, 2, 3, 4, 5, 12, 13, 14]),
})

/**
 * Waits for any ending, a bad one too, so that a failed run shows up in the checks that follow and
 * not as a timeout.
 */
const ended = (path: string) =>
  expect
    .poll(async () => (await send('GET', path)).body.status, { timeout: 20_000 })
    .toMatch(/complete|unsupp|fail/)

test('a confirmed price is paid once, and the rigged model stands beside its source', async () => {
  const runs = await upload(figure)
  const { quote } = (await send('GET', `${runs}/quote`)).body
  const before = await balance()
  const order = { quoted_usd: quote.user_usd, idempotency_key: 'one' }
  // A price that differs from the quote is refused before a run is stored, so the same key can
  // still start one below.
  expect((await send('POST', runs, { ...order, quoted_usd: 0 })).status).toBe(409)

  const elsewhere = { ...order, idempotency_key: 'in another window' }
  // Sent at once: the same key twice, as after a double click, and another key for the same model.
  // All three must come back with one run.
  const [first, ...further] = await Promise.all(
    [order, order, elsewhere].map((sent) => send('POST', runs, sent)),
  )
  expect(further.map(({ body }) => body.id)).toEqual([first?.body.id, first?.body.id])
  await ended(`${runs}/${first?.body.id}`)
  const [run, ...others] = (await send('GET', runs)).body
  expect(others).toEqual([])
  expect(run).toMatchObject({ version: 1, status: 'complete', rig_type: 'biped', actual_usd: quote.user_usd })
  // Balances are fractions, so they are compared to about half a cent and not exactly.
  expect(before - (await balance())).toBeCloseTo(quote.user_usd)
  expect((await send('GET', '/ai/generations/stats')).body.totalCost).toBeCloseTo(quote.user_usd)

  const shown = (await send('GET', gallery)).body.gallery_3d
  expect(shown).toMatchObject([{ metadata: {} }, { url: run.result_url, metadata: { rigged: true } }])
  // The path splits into "", "media", the id and "rigging", so the id is at index 2.
  const source = runs.split('/')[2]
  expect((await send('GET', `/media/${shown[1].id}`)).body).toMatchObject({ parent_media_id: source })
})

test('a model that has a skeleton already costs nothing', async () => {
  const runs = await upload(figure)
  const { quote } = (await send('GET', `${runs}/quote`)).body
  const order = { quoted_usd: quote.user_usd, idempotency_key: 'two' }
  await ended(`${runs}/${(await send('POST', runs, order)).body.id}`)
  const rigged = (await send('GET', runs)).body[0].result_url
  const { resolved } = (await send('POST', '/media/resolve', { urls: [rigged] })).body
  const again = `/media/${resolved[rigged].id}/rigging`

  // The mark on the rigged asset makes the quote fail, while a run can still be posted and finds
  // the skeleton by itself.
  expect((await send('GET', `${again}/quote`)).status).toBe(422)
  const before = await balance()
  // The key "two" is used a second time, yet starts a new run, because keys are compared only
  // among the runs of one model.
  await ended(`${again}/${(await send('POST', again, order)).body.id}`)
  expect((await send('GET', again)).body).toMatchObject([
    { status: 'unsupported', error: 'This model has a skeleton already.' },
  ])
  expect(await balance()).toBe(before)
})

/**
 * A glTF scene as plain JSON, without a buffer. Each case adds only what its accessor claims.
 */
const oneSurface = { asset: { version: '2.0' }, scene: 0, scenes: [{ nodes: [0] }], nodes: [{ mesh: 0 }] }
const unread = 'This file can’t be read as a 3D model.'

test.each([
  ['claims a billion points and holds none', { count: 1e9 }, unread],
  ['has all points in one place', { count: 30 }, 'This model has no surface that a skeleton could move.'],
])('a model that %s costs nothing', async (_name, claim, error) => {
  const meshes = [{ primitives: [{ attributes: { POSITION: 0 } }] }]
  // No buffer view is named, and glTF reads such an accessor as zeros. Thirty points therefore all
  // lie at the origin.
  const accessors = [{ componentType: 5126, type: 'VEC3', ...claim }]
  const runs = await upload(Buffer.from(JSON.stringify({ ...oneSurface, meshes, accessors })))
  // The quote still succeeds for these files: what is wrong with them comes out in the run.
  const { quote } = (await send('GET', `${runs}/quote`)).body
  const before = await balance()
  const order = { quoted_usd: quote.user_usd, idempotency_key: 'three' }
  await ended(`${runs}/${(await send('POST', runs, order)).body.id}`)
  expect((await send('GET', runs)).body).toMatchObject([{ status: 'unsupported', error }])
  expect(await balance()).toBe(before)
})

test('a model that is being rigged goes with its universe, and costs nothing', async () => {
  const runs = await upload(figure)
  const { quote } = (await send('GET', `${runs}/quote`)).body
  const before = await balance()
  let open: (() => void) | undefined
  // The promise stays open until `open` is called, so the universe is deleted while the job is
  // still held back.
  gate = new Promise<void>((resolve) => (open = resolve))
  const order = { quoted_usd: quote.user_usd, idempotency_key: 'four' }
  expect((await send('POST', runs, order)).status).toBe(200)
  await send('DELETE', `/universes/${universe}`)
  // The runs are reached through their asset, so they can't be listed once it has gone with the
  // universe.
  expect((await send('GET', runs)).status).toBe(404)
  open?.()
  // Polled, because the job goes on only after the gate opens and the balance may settle a moment
  // later.
  await expect.poll(balance).toBe(before)
})
