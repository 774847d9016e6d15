/*
 * Runs the keyframe sheet routes against a test cloud, from the first quote to frames that stand
 * in their Shots. One sign-in, one movie and one sequence are made before the tests and shared by
 * them, so each test adds Shots of its own. The helpers chain the calls in the order the routes
 * need: preview gives a quote, generate spends it, inspect and review give a hash, and process
 * takes that hash. The tests then compare frame statuses, selected takes and the credit balance.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { smallPicture, startTestCloud, type TestCloud } from '@/cloud/test-cloud'
import type { ClipBatchEntry } from '@/frontend/lib/films/clip-batches/clip-batch'
import type { ProductionProgress } from '@/frontend/lib/films/clip-batches/production-progress'
import type {
  KeyframeSheetList,
  KeyframeSheetQuote,
  KeyframeSheetVersion,
} from '@/frontend/lib/films/keyframe-sheets/keyframe-sheet'
import { assignPanelsToCrops, type SheetPanel } from '@/frontend/lib/films/keyframe-sheets/sheet-crops'
import type { Shot, Storyboard } from '@/frontend/lib/films/shots/shot'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
let universe: string
let movie: string
let storyboard: string
/**
 * Read by the hook before a job, so a test can switch failures on and off while the cloud runs. It
 * is shared, so a test that sets it has to set it back, or jobs of the next test fail too.
 */
let fails = false

beforeAll(async () => {
  cloud = await startTestCloud({
    beforeJob() {
      if (fails) throw new Error('Nobody there')
    },
  })
  // Has to come before the paths below are made, because make and ask both send through it.
  send = await cloud.signIn()
  const make = async (path: string, fields: object) => (await send('POST', path, fields)).body.id as string
  universe = `/universes/${await make('/universes', { name: 'Arda' })}`
  movie = `${universe}/movies/${await make(`${universe}/movies`, { name: 'Film' })}`
  const scene = await make(`${movie}/scenes`, { title: 'Dawn' })
  const made = await ask<Storyboard>('POST', `${movie}/scenes/${scene}/storyboards`, { name: 'Sequence' })
  storyboard = `${movie}/storyboards/${made.id}`
})
afterAll(() => cloud.close())

/**
 * Fails the test at once if the request was refused. Requests that should be refused go through
 * refusal instead, which hands back the sentence.
 */
async function ask<Data>(method: string, path: string, fields?: object): Promise<Data> {
  const { body } = await send(method, path, fields)
  expect(body).toMatchObject({ success: true })
  return body.data as Data
}

/**
 * Most actions answer with the whole list of sheets, so that is the default type; preview and
 * inspect name their own.
 */
const act = <Answer = KeyframeSheetList>(action: string, body: object) =>
  ask<Answer>('POST', `${storyboard}/keyframe-sheets/${action}`, body)
const refusal = async (action: string, body: object) =>
  (await send('POST', `${storyboard}/keyframe-sheets/${action}`, body)).body.message as string
const balance = async () => (await send('GET', '/credits/balance')).body.balance as number
const newShot = async (fields: Partial<Shot>) => (await ask<Shot>('POST', `${storyboard}/shots`, fields)).id
/**
 * Reads the storyboard anew, so it sees what jobs have changed since. A Shot that is gone, or has
 * no approved take in this role, gives undefined.
 */
async function selectedTake(shotId: string, role: string) {
  const { shots } = await ask<Storyboard>('GET', storyboard)
  const { media = [] } = shots.find(({ id }) => id === shotId) ?? {}
  return media.find((take) => take.role === role && take.status === 'approved')
}
const selected = async (shotId: string, role: string) => (await selectedTake(shotId, role))?.media_asset_id

/**
 * The spread comes last, so a test can override a default, such as 8 frames per sheet instead of
 * 12.
 */
const setupOf = (shot_ids: string[], more: object = {}) => ({
  shot_ids,
  continuous_shot_ids: [],
  model: 'google/nano-banana-3',
  format: '16:9',
  resolution: '2K',
  quality: 'high',
  direction: '',
  max_frames_per_sheet: 12,
  sheet_index: 0,
  previous_sheet_id: '',
  ...more,
})

async function version(id: string): Promise<KeyframeSheetVersion | undefined> {
  const { versions } = await ask<KeyframeSheetList>('GET', `${storyboard}/keyframe-sheets`)
  return versions.find(({ sheet }) => sheet.id === id)
}

/**
 * The id is chosen here and sent along, which lets the polling find this very sheet in the list.
 * The order repeats the setup that was quoted, since a quote does not hold for another one. It
 * returns once the sheet has a picture.
 */
async function generate(setup: ReturnType<typeof setupOf>) {
  const { quote } = await act<KeyframeSheetQuote>('preview', setup)
  const order = { ...setup, id: randomUUID(), quote_id: quote.quote_id }
  await act('generate', order)
  await expect.poll(async () => (await version(order.id))?.url, { timeout: 60_000 }).toBeTruthy()
  return { order, quote }
}

/**
 * Panels found in the picture are matched to the frames and saved as crops, and only then does the
 * sheet have a review hash. What is returned can be sent as it is to process, which refuses a
 * different hash.
 */
async function review(id: string) {
  const { panels } = await act<{ panels: SheetPanel[] }>('inspect', { id })
  const frames = (await version(id))?.frames ?? []
  const crops = assignPanelsToCrops(frames, panels)
  const { versions } = await act('review', { id, crops, layout_confirmed: true })
  const review_hash = versions.find(({ sheet }) => sheet.id === id)?.sheet.review_hash
  return { id, crops, review_hash, approve_frames: true }
}

const statuses = async (id: string) => (await version(id))?.frames.map(({ status }) => status)

test('a sheet fills the empty ends of its Shots, and each is paid once', async () => {
  const first = await newShot({ notes: 'Rain falls on a street.' })
  const second = await newShot({ notes: 'A lamp goes out.' })
  // The second Shot gets an end frame before the sheet is made, to show that a filled slot is left
  // alone.
  const { url } = (await send.upload('/inbox', await smallPicture())).body
  const chosen = (await send('POST', '/media/resolve', { urls: [url] })).body.resolved[url].id as string
  const selection = { media_asset_id: chosen, role: 'end_frame', status: 'approved' }
  await ask('POST', `${movie}/shots/${second}/media`, selection)

  const before = await balance()
  // The Shots are sent in reverse, yet the frames below come in the order of the sequence. The
  // second Shot goes on from the first, so its start is the first one's end: 2 Shots × 2 frames −
  // 1 shared = 3 panels, hence 1 column and 3 rows.
  const { order, quote } = await generate(setupOf([second, first], { continuous_shot_ids: [second] }))
  // Sending the same order again must not charge again: the balance may fall by one quote only.
  await act('generate', order)
  const drawn = before - (await balance())
  expect(drawn).toBeGreaterThan(0)
  expect(drawn).toBeCloseTo(quote.max_cost_usd)
  const sheet = await version(order.id)
  expect(sheet).toMatchObject({ sheet: { columns: 1, rows: 3, format: '16:9' } })
  expect(sheet?.frames.map(({ shot_id, role }) => [shot_id, role])).toEqual([
    [first, 'start_frame'],
    [first, 'end_frame'],
    [second, 'start_frame'],
    [second, 'end_frame'],
  ])

  const reviewed = await review(order.id)
  // Two frames have crops of their own, the third takes over the end of the first Shot, and the
  // fourth keeps the picture chosen above.
  expect(await statuses(order.id)).toEqual(['cropped', 'cropped', 'linked', 'preserved'])
  // Frames without a price count as 0, so this is the sum that processing may cost.
  const price = (await version(order.id))?.frames.reduce((sum, { max_cost_usd = 0 }) => sum + max_cost_usd, 0)
  const left = await balance()
  // The jobs begin and fail, and the balance has to end where it was.
  fails = true
  await act('process', reviewed)
  await expect.poll(() => statuses(order.id)).toEqual(['failed', 'failed', 'linked', 'preserved'])
  expect(await balance()).toBeCloseTo(left)

  fails = false
  // Failed frames wait again only after a requote. The two process calls that follow run side by
  // side and must together cost the price once.
  await act('requote', reviewed)
  await Promise.all([act('process', reviewed), act('process', reviewed)])
  await expect
    .poll(() => statuses(order.id), { timeout: 60_000 })
    .toEqual(['inserted', 'inserted', 'inserted', 'preserved'])
  expect(left - (await balance())).toBeCloseTo(price ?? 0)

  expect(await selected(second, 'end_frame')).toBe(chosen)
  // A linked frame is no copy: both Shots select the same media asset.
  expect(await selected(second, 'start_frame')).toBe(await selected(first, 'end_frame'))
  const start = await selected(first, 'start_frame')
  expect(await selected(first, 'illustration_candidate')).toBe(start)
  expect((await send('GET', `/media/${start}`)).body).toMatchObject({ width: 1920, height: 1080 })

  // Its last step offers the clips; once those were begun, there is nothing to resume.
  const toResume = async () =>
    (await ask<ProductionProgress>('GET', `${storyboard}/production-progress`)).sheet_id
  expect(await toResume()).toBe(order.id)
  // Even clips whose jobs fail count as begun, so the sheet is no longer offered.
  fails = true
  const clips = { shot_ids: [first], model: 'kling-v4', settings: { generate_audio: false } }
  const { batch } = await ask<ClipBatchEntry>('POST', `${storyboard}/clip-batches/preview`, clips)
  await ask('POST', `${storyboard}/clip-batches/start`, { id: batch.id })
  expect(await toResume()).toBe('')
  // Emptying slots afterwards must not bring the finished sheet back as something to resume.
  await ask('DELETE', `${movie}/shots/${second}/media/${(await selectedTake(second, 'start_frame'))?.id}`)
  await ask('DELETE', `${movie}/shots/${first}/media/${(await selectedTake(first, 'end_frame'))?.id}`)
  expect(await toResume()).toBe('')
  fails = false
}, 120_000)

test('a long selection goes on from the sheet before, which has to be done', async () => {
  const shots: string[] = []
  // What is wanted twice is drawn once, which keeps the test short.
  while (shots.length < 5) shots.push(await newShot({ notes: 'Rain falls on a street.' }))
  const [last = ''] = shots.slice(-1)
  // Eight frames are four Shots with two ends each, so of five Shots the last one falls on the
  // second sheet. It also goes on from the fourth, which ties the two sheets together.
  const chain = { max_frames_per_sheet: 8, continuous_shot_ids: [last] }
  const { order } = await generate(setupOf(shots, chain))
  const next = setupOf(shots, { ...chain, sheet_index: 1, previous_sheet_id: order.id })
  expect(await refusal('preview', next)).toContain("Review the previous sheet's crops")
  // A review alone is not enough: the refusal changes from the missing review to the missing end
  // frame, which process then inserts.
  const { crops, ...reviewed } = await review(order.id)
  expect(await refusal('preview', next)).toContain("Insert the previous sheet's end frame")
  await act('process', reviewed)
  // A set with one status left in it means that all frames have arrived.
  await expect
    .poll(async () => new Set(await statuses(order.id)), { timeout: 60_000 })
    .toEqual(new Set(['inserted']))
  expect(await refusal('preview', { ...next, direction: 'Snow' })).toContain('The chain setup changed')

  // The shared frame belongs to the sheet before: it is the last crop there, the end of the fourth
  // Shot.
  const second = await generate(next)
  expect(await version(second.order.id)).toMatchObject({
    frames: [{ shot_id: last, shared_with_id: crops.at(-1)?.id }, { shot_id: last }],
  })
}, 120_000)

test('what can’t be drawn or has changed is refused, and costs nothing', async () => {
  const shot = await newShot({ notes: 'Rain' })
  const silent = await newShot({})
  const before = await balance()
  expect(await refusal('preview', setupOf([]))).toContain('between 1 and 48')
  // This Shot has no notes, so there is nothing to draw from.
  expect(await refusal('preview', setupOf([silent]))).toContain('Describe what happens')
  expect(await refusal('preview', setupOf([randomUUID()]))).toContain('no longer in this sequence')

  const setup = setupOf([shot])
  const { quote } = await act<KeyframeSheetQuote>('preview', setup)
  // The notes change between quote and order, so the quote no longer fits what would be drawn.
  await ask('PATCH', `${movie}/shots/${shot}`, { notes: 'Snow' })
  const order = { ...setup, id: randomUUID(), quote_id: quote.quote_id }
  expect(await refusal('generate', order)).toContain('setup changed')
  expect(await balance()).toBe(before)
})
