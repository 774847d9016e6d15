/*
 * The catalogue is read through a stubbed fetch that answers from a table, so each test decides
 * which endpoints exist. The tests cover the catalogue itself, the detour over entity lists and
 * details, and a failure of both.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { fetchPlaygroundGlbCatalog } from './glb-catalog'

let answers: Record<string, unknown>
beforeEach(() => {
  vi.stubGlobal('fetch', (address: string) => {
    // Only the path after the universe is the key, without its query. A path that isn't in the
    // table gets a 404.
    const answer = answers[address.replace(/^\/api\/universes\/u\/|\?.*$/g, '')]
    return Promise.resolve(answer === undefined ? new Response('', { status: 404 }) : Response.json(answer))
  })
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})
afterEach(() => vi.unstubAllGlobals())

const read = async () =>
  (await fetchPlaygroundGlbCatalog('u')).map(({ entityName, glbUrl }) => `${entityName}: ${glbUrl}`)

test('the catalogue of the service, without rows that can’t be placed', async () => {
  const row = { entity_type: 'item', entity_id: 'i', glb_url: 'models/lamp.glb' }
  answers = {
    'playground/glb-catalog': [{ ...row, entity_name: ' Lamp ' }, row, { ...row, glb_url: '' }, null, 'lamp'],
  }
  expect(await read()).toEqual(['Lamp: /api/models/lamp.glb', 'Untitled: /api/models/lamp.glb'])
})

/**
 * Only the first two are models: one by its address, one by its type. The splat is left out
 * although its address ends in .glb, and the entry without an address although its kind fits.
 */
const galleries = [
  'models/a.glb',
  { URL: 'models/b', type: 'model' },
  { url: 'splats/c.glb', kind: 'splat' },
  { url: 'images/d.png' },
  { kind: 'glb' },
  7,
]

test.each([
  ['their lists', { characters: [{ id: 'c', name: 'Tove', gallery_3d: galleries }], items: [] }],
  [
    'each of them',
    {
      characters: [{ id: 'c', name: 'Tove' }, null],
      items: [],
      'characters/c': { id: 'c', name: 'Tove', gallery_3d: galleries },
    },
  ],
])('without a catalogue, the models of characters and items are read from %s', async (_, records) => {
  answers = { 'playground/glb-catalog': { error: 'None' }, ...records }
  expect(await read()).toEqual(['Tove: /api/models/a.glb', 'Tove: /api/models/b'])
})

test('what can’t be read is no empty catalogue', async () => {
  // The catalogue and the list of items both get a 404, and the list of characters alone must not
  // pass for a result.
  answers = { characters: [] }
  await expect(read()).rejects.toThrow()
})
