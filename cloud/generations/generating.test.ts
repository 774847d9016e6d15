/*
 * Orders two pictures from a running test service and follows the traces they leave: the answer,
 * the balance, the history and the library. One signed-in person and one universe are made
 * beforehand, and the requests go out with that person's session.
 */
import sharp from 'sharp'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestCloud, type TestCloud } from '../test-cloud'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
let universeId: string

beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
  universeId = (await send('POST', '/universes', { name: 'Arda' })).body.id
})
afterAll(() => cloud.close())

const read = async (path: string) => (await send('GET', path)).body
const balance = async () => (await read('/credits/balance')).balance as number

/**
 * Fetches the file itself with the session's cookie and lets sharp read its header, so size and
 * format come from the stored bytes and not from what the service says about them.
 */
const picture = async (url: string) => {
  const answer = await fetch(`${cloud.origin}/api${url}`, { headers: { cookie: send.cookie } })
  return sharp(await answer.arrayBuffer()).metadata()
}

const flux = {
  prompt: 'Context — place:\nA port.\n\nUser intent:\nA harbour at dawn. Fog.',
  model: 'blackforestlabs/flux-3.1/fast/text-to-image',
  settings: { num_images: 2, output_format: 'jpeg', resolution: '1k', aspect_ratio: '16:9' },
}

test('pictures stand in library and history when the answer comes, at the price that was shown', async () => {
  const before = await balance()
  const { status, body } = await send('POST', '/ai/generate-image', {
    ...flux,
    universeId,
    promptTemplateKey: 'preset:dawn',
  })
  expect(status).toBe(200)
  // Two addresses, because num_images is 2, and one cost of 0.048 for both together.
  expect(body).toMatchObject({ urls: [expect.any(String), expect.any(String)], usage: { cost: 0.048 } })
  // The balance is a difference of floating-point numbers, so it is compared by closeness and not
  // exactly.
  expect(before - (await balance())).toBeCloseTo(0.048)

  const { width, height, format } = await picture(body.urls[0])
  expect([format, width / height]).toEqual(['jpeg', 16 / 9])
  expect(await read(`/ai/generations/${body.generationId}`)).toMatchObject({
    operation: 'image_generation',
    status: 'completed',
    result_urls: body.urls,
    cost: 0.048,
  })
  expect((await read('/ai/generations?promptTemplateKey=preset:dawn')).totalCount).toBe(1)
  // The library knows media by id, so the address from the answer is first resolved to one.
  const { resolved } = (await send('POST', '/media/resolve', { urls: body.urls })).body
  expect(await read(`/media/${resolved[body.urls[0]].id}`)).toMatchObject({
    universe_id: universeId,
    source: 'generated',
    generation: { model: flux.model },
  })
})
