/*
 * Takes batches of clips through preview, start, cancelling and approval against a test cloud, and
 * checks the money at each stage. All tests share one account, movie, scene and start picture, so
 * balances are compared as differences from a value read beforehand. Each test gets a storyboard
 * of its own, which keeps its shots and batches apart from the others. `holdBack` is read through
 * `beforeJob`: while its promise is open, clips stay unfinished, and a test can look at a batch
 * halfway.
 */
import { EventEmitter, once } from 'node:events'
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { smallPicture, startTestCloud, type TestCloud } from '@/cloud/test-cloud'
import type { ClipBatchEntry, ClipBatchInspection } from '@/frontend/lib/films/clip-batches/clip-batch'
import type { ProductionProgress } from '@/frontend/lib/films/clip-batches/production-progress'
import type { Shot, Storyboard } from '@/frontend/lib/films/shots/shot'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
let movie: string
let scene: string
let storyboard: string
let frame: string
let holdBack: Promise<unknown> | undefined

beforeAll(async () => {
  cloud = await startTestCloud({ beforeJob: () => holdBack })
  send = await cloud.signIn()
  const universe = `/universes/${await make('/universes', { name: 'Arda' })}`
  movie = `${universe}/movies/${await make(`${universe}/movies`, { name: 'Film' })}`
  scene = `${movie}/scenes/${await make(`${movie}/scenes`, { title: 'Dawn' })}`
  const { url } = (await send.upload('/inbox', await smallPicture())).body
  const { resolved } = (await send('POST', '/media/resolve', { urls: [url] })).body
  // Shots refer to their start frame by the id of the asset, so the uploaded address is resolved
  // to one first.
  frame = (resolved[url] as MediaAsset).id
})
beforeEach(async () => {
  storyboard = `${movie}/storyboards/${(await ask<Storyboard>(`${scene}/storyboards`, { name: 'Sequence' })).id}`
})
afterAll(() => cloud.close())

const make = async (path: string, fields: object) => (await send('POST', path, fields)).body.id as string

/**
 * For routes that wrap their answer in `success` and `data`; `make` reads the plain ones. Any
 * object makes this a POST, even an empty one, which is how `inspect` posts without options.
 */
async function ask<Data>(path: string, fields?: object): Promise<Data> {
  const { body } = await send(fields ? 'POST' : 'GET', path, fields)
  expect(body).toMatchObject({ success: true })
  return body.data as Data
}

const batches = (action: string) => `${storyboard}/clip-batches/${action}`
const inspect = (options = {}) => ask<ClipBatchInspection>(batches('inspect'), options)
const progress = () => ask<ProductionProgress>(`${storyboard}/production-progress`)
const balance = async () => (await send('GET', '/credits/balance')).body.balance as number
const latest = async () => (await inspect()).batches[0] as ClipBatchEntry
/**
 * Cancels one clip after another through the route for single generations, not through the batch.
 */
async function cancel(clips: readonly { id: string }[]) {
  for (const { id } of clips) await send('PUT', `/ai/generations/${id}/status`, { status: 'canceled' })
}
const statuses = ({ items }: ClipBatchEntry) => items.map(({ status }) => status)

/**
 * The given fields win over the defaults. Without `hasFrame`, the shot has no approved start frame
 * and so is not ready to be filmed.
 */
async function newShot(fields: Partial<Shot> = {}, hasFrame = true) {
  const { id } = await ask<Shot>(`${storyboard}/shots`, { notes: 'Rain', duration: 3, ...fields })
  const start = { media_asset_id: frame, role: 'start_frame', status: 'approved' }
  if (hasFrame) await ask(`${movie}/shots/${id}/media`, start)
  return id
}

test('a batch makes each clip at the price of a single one, once, and leaves it to be approved', async () => {
  const shots = [await newShot({ label: 'One' }), await newShot({ label: 'Two' })]
  const options = { model: 'kling-v4', settings: { generate_audio: false, resolution: '720p' } }
  const before = await balance()
  // The order in which shots were ticked is not that of the sequence.
  const draft = await ask<ClipBatchEntry>(batches('preview'), { ...options, shot_ids: shots.toReversed() })
  expect(draft.items.map(({ label }) => label)).toEqual(['One', 'Two'])
  // The single clip names the tier `standard`, which is what a batch makes of 720p, so the two
  // prices can be compared.
  const single = await ask<{ max_cost: number }>(`${movie}/shots/${shots[0]}/generate/preview`, {
    media_type: 'video',
    model: 'kling-v4',
    settings: { duration: 3, tier: 'standard', generate_audio: false },
  })
  expect(draft.batch.max_cost_usd).toBeCloseTo(2 * single.max_cost)
  // A preview is only a draft: it takes no money, and the progress does not name it yet.
  expect([draft.batch.status, await balance(), (await progress()).batch_id]).toEqual(['draft', before, ''])

  const { id } = draft.batch
  // Two starts at once and a third afterwards must act as one. The price of two clips and the
  // single candidate in each shot, checked below, would show a second run.
  await Promise.all([ask(batches('start'), { id }), ask(batches('start'), { id })])
  await ask(batches('start'), { id })
  await expect.poll(async () => (await latest()).batch.status, { timeout: 60_000 }).toBe('completed')
  const { batch, items } = await latest()
  expect(batch.spent_usd).toBeCloseTo(before - (await balance()))
  expect(batch.spent_usd).toBeCloseTo(2 * single.max_cost)
  const takes = (await ask<Storyboard>(storyboard)).shots.map(
    ({ media = [] }) => media.filter(({ role }) => role === 'clip_candidate').length,
  )
  expect(takes).toEqual([1, 1])

  expect(await progress()).toMatchObject({ batch_id: id, ready_clips: 2, batch_running: false })
  // Approving one of the two clips leaves the other waiting, so the count of ready clips falls
  // from 2 to 1.
  await ask(batches('approve'), { id, item_ids: [items[0]?.id] })
  expect((await latest()).items.map(({ approved }) => approved)).toEqual([true, false])
  expect(await progress()).toMatchObject({ ready_clips: 1 })
}, 90_000)

test('what has not begun can be cancelled, and no shot is filmed twice at once', async () => {
  const release = new EventEmitter()
  holdBack = once(release, 'now')
  const shot_ids = []
  for (const label of ['1', '2', '3', '4', '5']) shot_ids.push(await newShot({ label }))
  const before = await balance()
  const { batch } = await ask<ClipBatchEntry>(batches('preview'), { shot_ids })
  await ask(batches('start'), { id: batch.id })
  // Three of the five clips run at the same time and the other two stay queued, which gives the
  // cancelling below something to act on.
  await expect.poll(async () => statuses(await latest()).filter((one) => one === 'running')).toHaveLength(3)
  // Queued clips block their shots just as running ones do, so none of the five is ready and a
  // second preview is refused.
  expect((await inspect()).shots.map(({ ready }) => ready)).toEqual(shot_ids.map(() => false))
  expect((await send('POST', batches('preview'), { shot_ids })).body.message).toContain('already on its way')

  const canceled = await ask<ClipBatchEntry>(batches('cancel-queued'), { id: batch.id })
  expect(statuses(canceled)).toEqual(['running', 'running', 'running', 'canceled', 'canceled'])
  // The shots are alike and cost the same, so cancelling two of five returns two fifths of the
  // highest cost.
  expect(canceled.batch.returned_usd).toBeCloseTo((batch.max_cost_usd * 2) / 5)
  // What is missing from the balance is exactly what the batch still holds for the three running
  // clips.
  expect(before - (await balance())).toBeCloseTo(canceled.batch.held_usd ?? 0)
  // The running clips are cancelled while they are still held back; only then is the gate opened.
  await cancel(canceled.items.slice(0, 3))
  release.emit('now')
  holdBack = undefined
})

test('a clip that waits for its turn is not paid for when its shot is deleted', async () => {
  const release = new EventEmitter()
  holdBack = once(release, 'now')
  const shot_ids = []
  // Four shots are one more than run at once, so the last has to wait in the queue.
  for (const label of ['1', '2', '3', '4']) shot_ids.push(await newShot({ label }))
  const { batch, items } = await ask<ClipBatchEntry>(batches('preview'), { shot_ids })
  await ask(batches('start'), { id: batch.id })
  await expect.poll(async () => statuses(await latest()).at(-1)).toBe('queued')
  await send('DELETE', `${movie}/shots/${shot_ids.at(-1)}`)
  // Cancelling the three running clips gives the last one its turn, and by then its shot is gone.
  // The batch must end as cancelled with nothing held, instead of filming or charging for it.
  await cancel(items.slice(0, 3))
  await expect
    .poll(async () => (await latest()).batch, { timeout: 30_000 })
    .toMatchObject({ status: 'canceled', held_usd: 0 })
  release.emit('now')
  holdBack = undefined
})

const draft = async (shot_ids: string[]) =>
  (await ask<ClipBatchEntry>(batches('preview'), { shot_ids, model: 'kling-v4' })).batch

test('nothing starts that was changed since it was reviewed, or that costs more than there is', async () => {
  const shot = await newShot()
  // Uses `send` directly, because `ask` would fail on the refusals that are expected here.
  const start = async (id: string) => (await send('POST', batches('start'), { id })).body
  const changed = await draft([shot])
  // Changing the notes after the preview is enough to make the draft out of date.
  await send('PATCH', `${movie}/shots/${shot}`, { notes: 'Snow' })
  expect(await start(changed.id)).toMatchObject({
    message: expect.stringContaining('changed since'),
    error_code: 'clip_batch_validation',
  })

  const long = []
  // Twenty-four shots of 15 seconds make 360 seconds of film, which has to cost more than the
  // account holds for the refusal below.
  for (let count = 0; count < 24; count++) long.push(await newShot({ duration: 15 }))
  const before = await balance()
  const { id, max_cost_usd } = await draft(long)
  expect(await start(id)).toMatchObject({
    error_code: 'insufficient_credits',
    data: { max_cost_usd, balance_usd: before },
  })
  // A refused start takes nothing and leaves the batch a draft.
  expect([await balance(), (await latest()).batch.status]).toEqual([before, 'draft'])
})

test('shots say why they can not be filmed, and batches of other sequences are refused', async () => {
  await newShot({}, false)
  // A length of 4.5 seconds is refused although the shot has its frame, so the reason must be
  // about the duration.
  await newShot({ duration: 4.5 })
  const ready = await newShot()
  const reasons = (await inspect()).shots.map(({ reason }) => reason)
  expect(reasons).toEqual([
    expect.stringContaining('start frame'),
    expect.stringContaining('duration'),
    undefined,
  ])
  const { batch } = await ask<ClipBatchEntry>(batches('preview'), { shot_ids: [ready] })
  const other = await ask<Storyboard>(`${scene}/storyboards`, { name: 'Other' })
  const path = `${movie}/storyboards/${other.id}/clip-batches`
  for (const action of ['start', 'cancel-queued', 'approve']) {
    // The batch exists, but under another storyboard, so each action must answer as if there were
    // none.
    expect((await send('POST', `${path}/${action}`, { id: batch.id })).status).toBe(404)
  }
  // A preview names shots instead of a batch, and shots of another sequence are refused as invalid
  // input with 422.
  expect((await send('POST', `${path}/preview`, { shot_ids: [ready] })).status).toBe(422)
})
