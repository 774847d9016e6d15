/*
 * Tests workflows, which belong to a record, and templates, which belong to a person, by requests
 * to one service that both tests share. Each test makes its records as a different user, so
 * neither finds the other's in its lists. A further user then tries to reach them and must be told
 * that they don't exist.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestCloud, type TestCloud } from '../test-cloud'

let cloud: TestCloud
beforeAll(async () => {
  cloud = await startTestCloud()
})
afterAll(() => cloud.close())

/**
 * Graphs differ only in this text, which shows whose graph came back.
 */
const graph = (text: string) => ({ nodes: [{ id: 'a', data: { kind: 'note', prompt: text } }], edges: [] })

test('workflows belong to a record, are listed with the last changed first, and go with it', async () => {
  const send = await cloud.signIn()
  const universe = (await send('POST', '/universes', { name: 'Row' })).body.id
  const character = (await send('POST', `/universes/${universe}/characters`, { name: 'Tove' })).body.id
  const scope = { universeId: universe, entityType: 'character', entityId: character }
  // What is passed in comes last and wins: naming the universe as the entity asks for the
  // universe's own workflows, with the same `universeId`. `create` lets its fields win in the same
  // way.
  const list = async (of: object = scope) =>
    (await send('GET', `/workflows?${new URLSearchParams({ ...scope, ...of })}`)).body
  const create = (fields: object) => send('POST', '/workflows', { ...scope, scope: 'entity', ...fields })

  const first = (await create({ title: 'Portrait', graph: graph('one') })).body
  const second = (await create({ title: 'Clip', graph: graph('two') })).body
  expect(first).toMatchObject({ ...scope, scope: 'entity', title: 'Portrait', graph: graph('one') })
  // The older workflow is changed last, so it has to move ahead of the second one. An order by
  // creation would fail below.
  const changed = await send('PUT', `/workflows/${first.id}`, { title: 'Walk', graph: graph('three') })
  expect(changed.body).toMatchObject({ ...scope, title: 'Walk', graph: graph('three') })
  expect(await list()).toEqual([changed.body, second])
  // What belongs to a character isn't listed for its universe.
  expect(await list({ entityType: 'universe', entityId: universe })).toEqual([])

  // This claims to have seen no workflow while two exist. The refusal brings the one changed last,
  // so that the sender can catch up.
  const late = await send('POST', '/workflows?seen=none', { ...scope, title: 'Third' })
  expect([late.status, late.body.record]).toEqual([409, changed.body])
  // A title of spaces counts as none.
  expect((await create({ title: ' ' })).status).toBe(400)
  expect((await create({ title: 'Lost', entityId: 'nobody' })).status).toBe(404)
  const other = await cloud.signIn('bo@example.com')
  expect((await other('PUT', `/workflows/${first.id}`, { title: 'Mine' })).status).toBe(404)
  // The workflow is never removed by itself: it must be gone because its character is.
  await send('DELETE', `/universes/${universe}/characters/${character}`)
  expect((await send('PUT', `/workflows/${first.id}`, { title: 'Gone' })).status).toBe(404)
})

test('a template is its owner’s, the newest first', async () => {
  const send = await cloud.signIn('cy@example.com')
  const tags = ['workflow', 'character', 'entity']
  const create = async (title: string) =>
    (await send('POST', '/workflow-templates', { title, tags, graph: graph(title) })).body
  // The elements are awaited from left to right, so “Portrait” is stored before “Clip”. Sending
  // both at once would leave their order to chance.
  const [first, second] = [await create('Portrait'), await create('Clip')]
  expect(first).toMatchObject({ title: 'Portrait', tags, updated_at: expect.any(String) })
  expect((await send('GET', '/workflow-templates')).body).toEqual([second, first])
  const other = await cloud.signIn('bo@example.com')
  expect((await other('GET', '/workflow-templates')).body).toEqual([])
  expect((await other('DELETE', `/workflow-templates/${first.id}`)).status).toBe(404)
  // Succeeds only if the refused attempt just before has left the template in place.
  expect((await send('DELETE', `/workflow-templates/${first.id}`)).status).toBe(204)
  expect((await send('GET', '/workflow-templates')).body).toEqual([second])
})
