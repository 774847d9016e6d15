/*
 * Checks the forecast of a run against a running test cloud, through requests alone. Each case
 * plans the same step several times, once undivided and once for each way of dividing it, and
 * expects one price for all of them, before and after publishing. Deleting a part of the project
 * must then lower the forecast. The project is shared by all plans of a case, so the deletion has
 * to come last.
 */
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

const panel = (id: string) => ({ id, type: 'placeholder', width: 9, height: 9, settings: {} })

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
  // Without an argument `expansion` is undefined, and JSON leaves it out, so the node is sent
  // undivided.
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
  if (kind === 'comic') {
    // Three pages with two layers of one panel each make 6 panels.
    const pages = ['a', 'b', 'c'].map((id) => ({ id, layers: [panel(`${id}1`), panel(`${id}2`)] }))
    await send('POST', `${project}/chapters`, { title: 'One', pages })
    // Nobody has laid out this one yet.
    const written = `${project}/chapters/${(await send('POST', `${project}/chapters`, { title: 'Two' })).body.id}`
    // Twenty headings stand for twenty panels, known only from the promoted script.
    const content = Array.from({ length: 20 }, (_, place) => `# Panel ${place + 1}: Sea\nA gull.`).join(
      '\n\n',
    )
    const { id } = (await send('POST', `${written}/script-revisions`, { content })).body
    await send('POST', `${written}/script-revisions/${id}/promote`)
  }
  const whole = await planned()
  const price = await forecastOf(whole)
  // For a comic the price must exceed (6 + 20) * 0.1 = 2.6, so neither the laid-out panels nor the
  // merely written ones may be left out.
  expect(price).toBeGreaterThan(kind === 'comic' ? (6 + 20) * 0.1 : 2)
  // `whole` is checked again as a draft, then published like the others; the deletion below relies
  // on its being published.
  for (const path of [whole, ...(await Promise.all(expansions.map(planned)))]) {
    expect(await forecastOf(path)).toBeCloseTo(price)
    await send('POST', `${path}/plan/publish`)
    expect(await forecastOf(path)).toBeCloseTo(price)
  }
  // The test makes no scenes itself and only two of three chapters; publishing adds missing parts.
  const parts = `${project}/${kind === 'movie' ? 'scenes' : 'chapters'}`
  const [part] = (await send('GET', parts)).body
  await send('DELETE', `${parts}/${part.id}`)
  expect(await forecastOf(whole)).toBeLessThan(price - 0.5)
})
