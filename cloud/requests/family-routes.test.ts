/*
 * Runs the record routes over HTTP-like calls against a test cloud that starts once and serves all
 * tests here. `send` is signed in as one user and resolves to a status and a body. The tests share
 * that user's data, so each makes its own records with `create` and relies on their ids, not on an
 * empty store. Between them they cover merging, stale changes, ownership, deletion, refusals and a
 * restart.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestCloud, type TestCloud } from '../test-cloud'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
})
afterAll(() => cloud.close())

/**
 * Hands back the body without looking at the status, so a refused creation shows up only in the
 * expectations that follow.
 */
const create = async (path: string, fields: object) =>
  (await send('POST', path, fields)).body as { id: string }

test('a change merges, null clears, and what only the service sets is ignored', async () => {
  const made = await create('/universes', { name: 'Arda', gallery_images: ['/images/a.png'], tone: 'grave' })
  const changed = await send('PUT', `/universes/${made.id}`, {
    id: 'other',
    created_at: 'never',
    tone: null,
    gallery_images: null,
    rules: { magic: true },
  })
  // Spreading `made` proves that the sent `id` and `created_at` changed nothing. Null leaves
  // `tone` null, but turns the gallery into an empty list, since a cleared field goes back to its
  // default.
  expect(changed.body).toEqual({
    ...made,
    tone: null,
    gallery_images: [],
    rules: { magic: true },
    updated_at: expect.any(String),
  })
  expect((await send('GET', `/universes/${made.id}`)).body).toEqual(changed.body)
})

test('a change of an older state is refused with that of today, unless it says nothing of a state', async () => {
  const { id } = await create('/universes', { name: 'Arda' })
  // Without `seen` the query is left out altogether, which is the case that the last expectation
  // needs.
  const change = async (fields: object, seen?: string) => {
    const { status, body } = await send('PUT', `/universes/${id}${seen ? `?seen=${seen}` : ''}`, fields)
    return { status, ...(body as { updated_at?: string }) }
  }
  const first = await change({ tone: 'grave' })
  const second = await change({ tone: 'light' }, first.updated_at)
  expect(second).toMatchObject({ status: 200, tone: 'light' })
  // `first` is one change behind by now. The refusal carries the stored record, still named Arda,
  // so the late name was not written.
  expect(await change({ name: 'Late' }, first.updated_at)).toMatchObject({
    status: 409,
    record: { name: 'Arda', tone: 'light', updated_at: second.updated_at },
  })
  expect(await change({ name: 'Late' })).toMatchObject({ status: 200, name: 'Late', tone: 'light' })
})

test('a record answers only under its own parents and to its own user', async () => {
  const [home, other] = [
    await create('/universes', { name: 'Home' }),
    await create('/universes', { name: 'Other' }),
  ]
  const hero = await create(`/universes/${home.id}/characters`, { name: 'Ada' })
  const stranger = await cloud.signIn('eve@example.com')

  expect(hero).toMatchObject({ universe_id: home.id, name: 'Ada' })
  // The character exists, but the other universe isn't on its line of parents. The next request
  // fails for another reason: the id is real, but belongs to a character and not to a universe.
  expect((await send('GET', `/universes/${other.id}/characters/${hero.id}`)).status).toBe(404)
  expect((await send('GET', `/universes/${hero.id}`)).status).toBe(404)
  expect((await send('POST', `/universes/missing/characters`, { name: 'Bo' })).status).toBe(404)
  expect((await stranger('GET', `/universes/${home.id}/characters/${hero.id}`)).status).toBe(404)
  expect((await stranger('GET', '/universes')).body).toEqual([])
})

test('deleting a record deletes what lies below it', async () => {
  const universe = await create('/universes', { name: 'Short' })
  const hero = await create(`/universes/${universe.id}/characters`, { name: 'Ada' })
  expect((await send('DELETE', `/universes/${universe.id}`)).status).toBe(204)
  expect((await send('GET', `/universes/${universe.id}/characters/${hero.id}`)).status).toBe(404)
})

// The blank name fails because texts are trimmed before the check, the absent one because a new
// record gets null for each required field it lacks. The bare list is refused as a body, before
// any field is read.
test.each([
  [{ name: '  ' }, 'A universe needs a name.'],
  [{}, 'A universe needs a name.'],
  [{ name: 'Arda', gallery_images: 'a.png' }, '“gallery_images” must be a list.'],
  [{ name: 'Arda', genre: ['noir'] }, '“genre” must be a text.'],
  [['Arda'], 'Send a record of fields.'],
])('%j is refused', async (fields, sentence) => {
  expect(await send('POST', '/universes', fields)).toEqual({
    status: 400,
    body: { message: sentence, error: sentence },
  })
})

test('a restart keeps everything', async () => {
  const universe = await create('/universes', { name: 'Lasting' })
  await cloud.restart()
  expect((await send('GET', `/universes/${universe.id}`)).body).toEqual(universe)
})
