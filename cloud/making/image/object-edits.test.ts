/*
 * Runs edits against a test cloud and compares the result with the source byte by byte. Each edit
 * uses a mask over the upper left quarter: inside it the picture has to change visibly, outside
 * not one value may differ. The object edit is followed through its generation and preview, while
 * the general picture route answers with its addresses at once. Refused edits must leave the
 * balance as it was.
 */
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import sharp from 'sharp'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestCloud, type TestCloud } from '@/cloud/test-cloud'
import { appendMaskInstruction } from '@/frontend/lib/making/masks/mask-instruction'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
let street: string

const size = { width: 720, height: 400 }
/**
 * Read while the module loads, as both the upload and the later comparison need the same bytes.
 */
const content = await readFile(join(import.meta.dirname, '../../../test/media/tove-on-the-row.webp'))

beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
  const file = new File([new Uint8Array(content)], 'street.webp', { type: 'image/webp' })
  street = (await send.upload('/inbox', file)).body.url
})
afterAll(() => cloud.close())

/** White over the upper left quarter, which shows houses and sky. */
async function quarter(white = '#fff'): Promise<string> {
  // Half the width times half the height is a quarter: 360 × 200 of 720 × 400 pixels. With black
  // as `white` the rectangle vanishes into the background and nothing is selected.
  const input = `<svg width="${size.width}" height="${size.height}"><rect width="50%" height="50%" fill="${white}"/></svg>`
  const png = await sharp({ create: { ...size, channels: 3, background: '#000' } })
    .composite([{ input: Buffer.from(input) }])
    .png()
    .toBuffer()
  return `data:image/png;base64,${png.toString('base64')}`
}

async function picture(path: string): Promise<Buffer> {
  const answer = await fetch(`${cloud.origin}/api${path}`, { headers: { cookie: send.cookie } })
  return Buffer.from(await answer.arrayBuffer())
}

/** How much the part under the mask has changed, and all else, from 0 to 255. */
async function changes(made: Buffer) {
  // Without alpha both buffers hold three bytes a pixel, row by row, so the same index means the
  // same channel of the same pixel in both.
  const [before, after] = await Promise.all(
    [content, made].map((file) => sharp(file).removeAlpha().raw().toBuffer({ resolveWithObject: true })),
  )
  // A result of another size would shift the rows against each other and make the sums
  // meaningless.
  expect(after?.info).toMatchObject(size)
  const sums = { inside: 0, outside: 0 }
  before?.data.forEach((value, index) => {
    const place = Math.floor(index / 3)
    // The remainder is the column, and the first 144,000 places are rows 0 to 199. Place 725 is
    // column 5 of row 1, so inside; place 400 is column 400 of row 0, so outside.
    const isInside = place % size.width < size.width / 2 && place < (size.width * size.height) / 2
    sums[isInside ? 'inside' : 'outside'] += Math.abs(value - (after?.data[index] ?? 0))
  })
  // 720 × 400 × 0.75 is 216,000, the 360 × 200 masked pixels times three channels, which makes
  // `inside` a mean. `outside` stays a plain sum, so that even one byte off by one shows.
  return { inside: sums.inside / (size.width * size.height * 0.75), outside: sums.outside }
}

/**
 * The given fields come last and so replace the defaults, such as a lower `maxCost` or an empty
 * mask.
 */
const edit = async (fields: object) =>
  send('POST', '/ai/object-edit', { sourceUrl: street, mask: await quarter(), maxCost: 0.25, ...fields })

test.each(['Make it blue', 'Remove the entire selected object.'])(
  '“%s” changes the object and nothing beside it',
  async (prompt) => {
    const { body } = await edit({ prompt })
    expect(body).toMatchObject({ status: 'generating' })
    const path = `/ai/generations/${body.generationId}`
    // The POST answers before the picture is made, so the status is asked for until it is
    // completed.
    await expect
      .poll(async () => (await send('GET', path)).body.status, { timeout: 25_000 })
      .toBe('completed')
    expect((await send('GET', path)).body.result_urls).toHaveLength(1)
    const { inside, outside } = await changes(await picture(`/ai/object-edit/${body.generationId}/preview`))
    expect([inside > 8, outside]).toEqual([true, 0])
  },
)

// This table is built before `beforeAll` has run. `quarter` can be called in it because it needs
// no cloud.
test.each([
  ['costs more than allowed', { prompt: 'Make it blue', maxCost: 0.01 }],
  ['wants something that can’t be drawn', { prompt: 'a green iron gate' }],
  ['has nothing selected', { prompt: 'Make it blue', mask: await quarter('#000') }],
])('refuses an edit that %s', async (_name, fields) => {
  const before = (await send('GET', '/credits/balance')).body.balance
  expect((await edit(fields)).status).toBe(422)
  expect((await send('GET', '/credits/balance')).body.balance).toBe(before)
})

test.each(['google/nano-banana-3/edit', 'openai/gpt-image-2.6/flare/edit'])(
  '%s changes only what was painted',
  async (model) => {
    const mask = await quarter()
    // One kind of model gets the mask in a field of its own, the other as the second picture after
    // the source.
    const isApart = model.startsWith('openai')
    const settings = {
      image_size: size,
      image_urls: isApart ? [street] : [street, mask],
      ...(isApart && { mask_url: mask }),
    }
    const prompt = appendMaskInstruction('Cool blue moonlight from above (mode: relight)')
    const { body } = await send('POST', '/ai/generate-image', { model, prompt, settings })
    const { inside, outside } = await changes(await picture(body.urls[0]))
    expect([inside > 8, outside]).toEqual([true, 0])
  },
)
