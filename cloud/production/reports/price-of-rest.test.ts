import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestCloud, type TestCloud } from '@/cloud/test-cloud'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
let universe: string

beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
  universe = `/universes/${(await send('POST', '/universes', { name: 'Ember' })).body.id}`
})
afterAll(() => cloud.close())

test.each([
  {
    shelf: 'books',
    kind: 'comic',
    step: 'panel_art',
    expansions: ['per_chapter', 'per_page', 'per_page_layer'],
  },
  { shelf: 'movies', kind: 'movie', step: 'clip_generation', expansions: ['per_scene', 'per_panel'] },
])('a $kind costs the same however its work is divided, and less without a deleted part', async (plan) => {
  const { shelf, kind, step, expansions } = plan
  const project = `${universe}/${shelf}/${(await send('POST', `${universe}/${shelf}`, { name: 'Lamp', format: kind })).body.id}`
  const forecastOf = async (path: string): Promise<number> =>
    (await send('GET', `${path}/costs/summary`)).body.data.forecast_usd
  const planned = async (expansion?: string) => {
    const made = await send('POST', `${project}/production-runs/plan`, {
      name: 'Run',
      production_kind: kind,
      config: { episode_count: 3 },
      nodes: [{ key: step, name: step, kind: step, role: 'writer', stage: 'art', expansion }],
      edges: [],
    })
    return `${project}/production-runs/${made.body.data.id}`
  }
  const whole = await planned()
  const price = await forecastOf(whole)
  expect(price).toBeGreaterThan(3)
  for (const expansion of expansions) expect(await forecastOf(await planned(expansion))).toBeCloseTo(price)

  await send('POST', `${whole}/plan/publish`)
  expect(await forecastOf(whole)).toBeCloseTo(price)
  const parts = `${project}/${kind === 'movie' ? 'scenes' : 'chapters'}`
  const [part] = (await send('GET', parts)).body
  await send('DELETE', `${parts}/${part.id}`)
  expect(await forecastOf(whole)).toBeCloseTo((price / 3) * 2)
})
