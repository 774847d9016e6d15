/*
 * Tests the route that finds things in pictures, through a signed-in client of a test cloud. Two
 * sample pictures are uploaded once and shared between cases. The balance is shared too, so tests
 * compare it before and after instead of expecting a fixed sum. Masks are judged by their strength
 * at a few places, not pixel by pixel.
 */
import { randomUUID } from 'node:crypto'
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import sharp from 'sharp'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestCloud, type TestCloud } from '@/cloud/test-cloud'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
let street: string
let portrait: string

beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
  street = await upload(await readSample('lantern-row.webp'))
  portrait = await upload(await readSample('tove-close.webp'))
})
afterAll(() => cloud.close())

const readSample = (name: string) => readFile(join(import.meta.dirname, '../../../test/media', name))

async function upload(content: Buffer): Promise<string> {
  const file = new File([new Uint8Array(content)], 'picture.webp', { type: 'image/webp' })
  return (await send.upload('/inbox', file)).body.url
}

/**
 * The case's fields come last and so replace these defaults.
 */
const segment = (fields: object) => send('POST', '/ai/segment-image', { x: 0, y: 0, prompt: '', ...fields })
const balance = async () => (await send('GET', '/credits/balance')).body.balance as number

/** How sure a mask is at some places of its picture, in parts of its sides, from 0 to 1. */
async function strengths({ body }: { body: { maskDataUrl: string } }, places: [number, number][]) {
  const png = Buffer.from(body.maskDataUrl.replace('data:image/png;base64,', ''), 'base64')
  const { data, info } = await sharp(png).extractChannel('alpha').raw().toBuffer({ resolveWithObject: true })
  return places.map(([x, y]) => {
    // With only the alpha channel left, each pixel is one byte and the rows follow one another: in
    // a picture 100 wide and 50 high, [0.5, 0.2] is byte 10 * 100 + 50 = 1050. Rounding then
    // leaves 0 or 1, with 127 counting as 0 and 128 as 1.
    const pixel = Math.floor(y * info.height) * info.width + Math.floor(x * info.width)
    return Math.round((data[pixel] ?? 0) / 255)
  })
}

/** Of the street: the barrel, somebody and the sky. */
const places: [number, number][] = [
  [0.92, 0.62],
  [0.5, 0.35],
  [0.45, 0.08],
]

test.each([
  ['under a click', { mode: 'select', x: 1472, y: 560 }],
  ['in a box', { mode: 'box', box: { x: 1350, y: 395, w: 240, h: 265 } }],
  ['of a colour', { mode: 'prompt', prompt: 'the yellow barrel' }],
])('cuts out the thing %s, at the price that is shown', async (_name, fields) => {
  const before = await balance()
  const answer = await segment({ sourceUrl: street, ...fields })
  expect(answer).toMatchObject({ status: 200, body: { maskKind: 'alpha' } })
  // Sure at the barrel, the first place, and at neither of the others.
  expect(await strengths(answer, places)).toEqual([1, 0, 0])
  expect(before - (await balance())).toBeCloseTo(0.006, 4)
})

test('finds people from head to foot, for nothing', async () => {
  const before = await balance()
  const { body } = await segment({ sourceUrl: portrait, mode: 'detect' })
  const [person] = body.subjects
  expect(person.label).toBe('Person')
  // The box must begin in the top 15 percent of the picture and end in the lowest 5.
  expect([person.y < 0.15, person.y + person.h > 0.95]).toEqual([true, true])
  expect(await balance()).toBe(before)
})

test.each([
  [{ mode: 'prompt', prompt: 'the yellow barrel' }, 0.006],
  [{ mode: 'detect' }, 0],
])('whoever loses the answer to %j is given it again, and pays once', async (fields, price) => {
  const before = await balance()
  const idempotency_key = randomUUID()
  const order = { sourceUrl: street, ...fields, idempotency_key }
  // Both leave at once with the same key, so one has to find the job that the other began. The
  // third, below, asks after that job has ended.
  const [first, second] = await Promise.all([segment(order), segment(order)])
  expect((await send('GET', `/ai/generations/${idempotency_key}`)).status).toBe(200)
  expect([second, await segment(order)]).toEqual([first, first])
  expect(before - (await balance())).toBeCloseTo(price, 4)

  // The key already belongs to a segmentation, so an order of another kind under it is a conflict.
  const other = { prompt: 'A lamp', model: 'google/nano-banana-3', idempotency_key }
  expect((await send('POST', '/ai/generate-image', other)).status).toBe(409)
})

test('takes places of a photo as it is shown, not as it is stored', async () => {
  // The pixels are turned a quarter to the left, and orientation 6 tells viewers to turn them back
  // to the right. The picture is thus stored lying but shown upright.
  const lying = sharp(await readSample('tove-close.webp'))
    .rotate(-90)
    .withMetadata({ orientation: 6 })
  const sourceUrl = await upload(await lying.jpeg().toBuffer())
  const answer = await segment({ sourceUrl, mode: 'auto' })
  // The two places down the middle belong to the subject, those near the left and right edges
  // don't.
  expect(
    await strengths(answer, [
      [0.5, 0.4],
      [0.5, 0.8],
      [0.1, 0.4],
      [0.9, 0.4],
    ]),
  ).toEqual([1, 1, 0, 0])
})

test.each([
  ['a picture from elsewhere', { mode: 'auto', sourceUrl: 'https://example.com/a.png' }, 422],
  ['an empty description', { mode: 'prompt', prompt: ' ' }, 422],
  ['a box without a size', { mode: 'box', box: { x: 3, y: 3, w: 0, h: 5 } }, 422],
])('refuses %s', async (_name, fields, status) => {
  expect((await segment({ sourceUrl: street, ...fields })).status).toBe(status)
})
