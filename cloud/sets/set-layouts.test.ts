/*
 * Tries out saved layouts, named cameras and placed models through requests to one test service.
 * The tests share its universe and its one place, so what one of them saves is still there for the
 * next. That is why the last test asks for the layout's version before it saves, while the first
 * can count on 0.
 */
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestCloud, type TestCloud } from '../test-cloud'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
let universe: string
let scope: Record<string, string>
let scene: string

beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
  universe = (await send('POST', '/universes', { name: 'Hollow' })).body.id
  const place = (await send('POST', `/universes/${universe}/places`, { name: 'Harbour' })).body.id
  scope = { universe_id: universe, entity_type: 'place', entity_id: place }
  scene = `/ai/stage/atlas/scene?${new URLSearchParams(scope)}`
})
afterAll(() => cloud.close())

test('a layout is saved in versions, and nobody overwrites a newer one', async () => {
  // Version 0 stands for "nothing saved yet", and the first save has to send it.
  expect((await send('GET', scene)).body).toEqual({ id: '', version: 0 })
  const document = { objects: [{ id: 'a', kind: 'box', note: 'kept' }], cameras: [], prompt: 'A mill' }
  const first = (await send('PUT', scene, { version: 0, document })).body
  expect(first).toEqual({ id: expect.any(String), version: 1, document })
  const second = (await send('PUT', scene, { version: 1, document: { ...document, prompt: '' } })).body
  expect(second).toMatchObject({ version: 2, document: { prompt: '' } })
  expect(second.id).not.toBe(first.id)
  // Two saves have brought the layout to version 2, so a save based on 1 is late. The refusal
  // carries the current layout, which must still be the second.
  const late = await send('PUT', scene, { version: 1, document })
  expect([late.status, late.body]).toMatchObject([409, second])
})

test('a named camera that is sent again stays one', async () => {
  const setup = { id: 'one', name: ' Door ', source_job_id: 'job', frame_index: 2 }
  // Sent one after the other, as the later name has to win. Both have the id "one", so " Gate "
  // replaces "Door" and is stored trimmed.
  for (const name of ['Door', ' Gate '])
    await send('POST', '/ai/stage/atlas/setups', { ...scope, ...setup, name })
  const { body } = await send('GET', `/ai/stage/atlas/setups?${new URLSearchParams(scope)}`)
  expect(body).toEqual([{ ...setup, name: 'Gate' }])
})

test('a model can be placed, and whoever deletes it is told of the layout and of the set on which it stands', async () => {
  const [model, set] = await Promise.all(
    ['tove-in-her-coat.glb', 'lantern-row.spz'].map(async (name) => {
      const content = await readFile(join(import.meta.dirname, '../sample-universe/media', name))
      return (await send.upload('/inbox', new File([content], name))).body
    }),
  )
  const { version } = (await send('GET', scene)).body
  const item = (await send('POST', `/universes/${universe}/items`, { name: 'Coat' })).body.id
  // The layout names the model with "/api" in front, the set below without it. Both have to count
  // as mentions.
  await send('PUT', scene, { version, document: { objects: [{ kind: 'model', url: `/api${model.url}` }] } })
  await send('PATCH', `/media/${set.media_id}`, { splat_staging: { placements: [{ url: model.url }] } })
  // Read before the model goes to the item, so that only the layout's place and the set are
  // expected. toMatchObject compares the length of a list too, so a third mention would fail.
  const { mentioned_by } = (await send('GET', `/media/${model.media_id}`)).body
  await send('POST', `/inbox/${model.media_id}/promote`, {
    entity_type: 'item',
    entity_id: item,
    universe_id: universe,
  })
  const models = (await send('GET', `/universes/${universe}/playground/glb-catalog`)).body
  expect(models).toMatchObject([{ entity_type: 'item', entity_name: 'Coat', glb_url: model.url }])
  expect(mentioned_by).toMatchObject([{ name: 'Harbour' }, { id: set.media_id, name: 'lantern-row.spz' }])
})
