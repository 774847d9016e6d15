/*
 * Checks the history's filters, paging, totals and cancelling against four entries written
 * straight into the database of a running test cloud. They are entered under the signed-in user's
 * id, or that user's requests would not find them. They go in from oldest to newest and `ids`
 * keeps that order, so the tests name an entry by its index.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { openDatabase } from '@/cloud/records/database'
import { Store } from '@/cloud/records/store'
import { startTestCloud, type TestCloud } from '@/cloud/test-cloud'
import { recordGeneration } from './generation-history'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
const ids: string[] = []

beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
  const database = openDatabase(cloud.dataFolder)
  const store = new Store(database, (await send('GET', '/desktop/session')).body.userId)
  const now = Date.now()
  const day = 24 * 60 * 60_000
  // Entry 0 has the old word for upscaling and is older than any period; entry 1 failed and has no
  // result; entry 3 is still running.
  for (const [age, operation, status, cost] of [
    [400 * day, 'upscale', 'completed', 1],
    [2 * day, 'image_generation', 'failed', 0],
    [1000, 'image_generation', 'completed', 0.5],
    [0, 'video_generation', 'generating', 2],
  ] as const) {
    const entry = {
      operation,
      status,
      cost,
      model: 'm',
      request_id: `r${ids.length}`,
      result_url: cost ? '/a' : '',
    }
    ids.push(recordGeneration(store, entry, { createdAt: new Date(now - age).toISOString() }).id)
  }
  database.close()
})
afterAll(() => cloud.close())

test.each([
  ['', [3, 2, 1, 0]],
  ['timeFilter=week', [3, 2, 1]],
  ['type=image_upscaling', [0]],
  ['status=completed&hasResults=true', [2, 0]],
  ['type=credit_purchase', []],
  ['pageSize=3&page=2', [0]],
])('the history with “%s”', async (query, expected) => {
  const { generations, totalPages } = (await send('GET', `/ai/generations?${query}`)).body
  expect(generations.map(({ id }: { id: string }) => ids.indexOf(id))).toEqual(expected)
  // Four entries in pages of 3 make 2 pages. The other queries expect a default size of 20, where
  // an empty list has 0 pages.
  expect(totalPages).toBe(query.startsWith('pageSize') ? 2 : Math.ceil(expected.length / 20))
})

test('a running generation can be canceled, an ended one can’t', async () => {
  const stats = async () => (await send('GET', '/ai/generations/stats')).body
  // 1 + 0 + 0.5 + 2 = 3.5: failed and running entries count as well.
  expect(await stats()).toMatchObject({ totalCost: 3.5, totalCount: 4, generatingCount: 1 })
  const canceled = await send('POST', '/ai/cancel-video', { requestId: 'r3', model: 'm' })
  expect(canceled.body).toMatchObject({ id: ids[3], status: 'canceled', completed_at: expect.any(String) })
  expect(await stats()).toMatchObject({ generatingCount: 0 })
  expect((await send('PUT', `/ai/generations/${ids[2]}/status`, { status: 'canceled' })).status).toBe(409)

  const stranger = await cloud.signIn('eve@example.com')
  expect((await stranger('GET', `/ai/generations/${ids[2]}`)).status).toBe(404)
  expect((await stranger('GET', '/ai/generations')).body.totalCount).toBe(0)
})
