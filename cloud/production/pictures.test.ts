/*
 * Runs a small movie production in a test cloud whose jobs break down twice, and checks that the
 * run still completes without making a finished picture again. The hook given to the cloud counts
 * jobs in two variables of the module and throws at chosen counts, and the test reads one of them
 * at the end.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import type { Job } from '../jobs/job-kind'
import { startTestCloud, type TestCloud } from '../test-cloud'

let cloud: TestCloud
/**
 * Both counters run on for the whole module, so another test on this cloud would shift which jobs
 * fail.
 */
let pictures = 0
let turns = 0

/** The first picture, and the turn that takes them up once all are there. */
const failTwice = ({ kind }: Job) => {
  if (kind === 'image_generation' && ++pictures === 1) throw new Error('no connection')
  if (kind === 'production_task' && ++turns === 4) throw new Error('no memory')
}

beforeAll(async () => {
  cloud = await startTestCloud({ beforeJob: failTwice })
})
afterAll(() => cloud.close())

test('whatever fails on the way, a picture that stands is neither made nor paid again', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const send = await cloud.signIn()
  const universe = `/universes/${(await send('POST', '/universes', { name: 'Ember' })).body.id}`
  const names = ['Ines', 'Tove']
  const characters = await Promise.all(
    names.map(async (name) => ({
      id: (await send('POST', `${universe}/characters`, { name })).body.id,
      name,
    })),
  )
  const movie = `${universe}/movies/${(await send('POST', `${universe}/movies`, { name: 'The Lamp' })).body.id}`
  await send('POST', `${movie}/scenes`, { title: 'Dawn', context: { characters } })
  const made = await send('POST', `${movie}/production-runs/plan`, {
    name: 'Look',
    production_kind: 'movie',
    config: { generation_strategy: 'speed' },
    nodes: [{ key: 'look', name: 'Look', kind: 'visual_development', role: 'asset_prep', stage: 'assets' }],
    edges: [],
  })
  const path = `${movie}/production-runs/${made.body.data.id}`
  await send('POST', `${path}/plan/publish`)
  const read = async () => (await send('GET', path)).body.data
  await send('PUT', path, { status: 'active', version: (await read()).version })
  await vi.waitFor(async () => expect(await read()).toMatchObject({ status: 'complete' }), {
    timeout: 100_000,
  })

  // Failed starts count as well: two characters and one repeat make 3. A fourth would mean that a
  // picture which stood was begun anew.
  expect(pictures).toBe(names.length + 1)
  const { items } = (await send('GET', `${path}/artifacts`)).body.data
  // Two different addresses show that neither character was given the other's picture.
  expect(new Set(items.map(({ url }: { url: string }) => url)).size).toBe(names.length)
}, 120_000)
