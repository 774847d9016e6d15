/*
 * Checks what an order for a picture looks like without drawing anything. The hook beforeJob keeps
 * the task of the job about to run in `ordered` and then refuses it, so each request ends early
 * and leaves its order behind. Since `ordered` holds just the latest one, requests must be awaited
 * one after the other.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { Refusal } from '../refusal'
import { smallPicture, startTestCloud, type TestCloud } from '../test-cloud'

let cloud: TestCloud
let ordered: object = {}

beforeAll(async () => {
  cloud = await startTestCloud({
    beforeJob({ task }) {
      // The job's task wraps the generator's own task, which is the part that holds size and
      // prompt.
      ordered = (task as { task: object }).task
      throw new Refusal(422, 'Nothing needs to be drawn.')
    },
  })
})
afterAll(() => cloud.close())

test('a character alone gets an upright picture, unless another shape is chosen', async () => {
  const send = await cloud.signIn()
  const { id: universeId } = (await send('POST', '/universes', { name: 'Arda' })).body
  const [ada, bo] = await Promise.all(
    ['Ada', 'Bo'].map(
      async (name) => (await send('POST', `/universes/${universeId}/characters`, { name })).body.id,
    ),
  )
  const sizes = []
  // The first prompt names Ada alone and leaves the shape open, so the picture is upright. The
  // second chooses 16:9, and the third names Bo, another character of the same universe, so both
  // are not.
  for (const [entityId, prompt, aspect_ratio] of [
    [ada, 'Ada in the forest', 'auto'],
    [bo, 'Portrait', '16:9'],
    [ada, 'Ada plays with Bo', 'auto'],
  ]) {
    await send('POST', '/ai/generate-image', {
      universeId,
      entityType: 'character',
      entityId,
      prompt,
      model: 'google/nano-banana-3',
      settings: { resolution: '1K', aspect_ratio },
    })
    const { width, height } = ordered as { width: number; height: number }
    sizes.push(width < height)
  }
  expect(sizes).toEqual([true, false, false])
})

test('pictures of a cast take part in the new picture of a panel, whose own picture can still be changed', async () => {
  const send = await cloud.signIn()
  const { id: universeId } = (await send('POST', '/universes', { name: 'Arda' })).body
  const { id: entityId } = (
    await send('POST', `/universes/${universeId}/books`, { name: 'Dark', format: 'comic' })
  ).body
  const owner = { entityType: 'book', entityId, universeId }
  const { url } = (await send.upload('/upload', await smallPicture(), owner)).body
  const orders = []
  // Both requests send the same picture and differ in shape alone. With 9:16 the order is for a
  // new picture and its prompt gains the comic style; with "auto" the picture sent is changed and
  // the prompt stays as typed.
  for (const aspect_ratio of ['9:16', 'auto']) {
    await send('POST', '/ai/generate-image', {
      ...owner,
      projectId: entityId,
      prompt: 'Ada waits',
      model: 'google/nano-banana-3/edit',
      settings: { image_urls: [url], aspect_ratio },
      memory: { task: 'chapter_panel_image' },
    })
    orders.push(ordered)
  }
  expect(orders).toMatchObject([
    { isNew: true, prompt: 'Ada waits\ncomic style' },
    { isNew: false, prompt: 'Ada waits' },
  ])
})
