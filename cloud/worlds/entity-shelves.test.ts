/*
 * Works through the requests a client would send to one test cloud, shared by the tests and signed
 * in as one user. The first test spreads mentions of a character over movies, books, scenes and
 * chapters, then reads which projects list her. The second sends world ids of several shapes to
 * the splat import and compares the status. Each case makes its own universe, so records of
 * another don't count in its answers.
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

const make = async (path: string, fields: object) =>
  (await send('POST', path, fields)).body as { id: string; updated_at: string }

test('the shelves of an entity hold what names it, with the time of the last change', async () => {
  const world = `/universes/${(await make('/universes', { name: 'World' })).id}`
  const tove = await make(`${world}/characters`, { name: 'Tove' })
  const harbour = await make(`${world}/places`, { name: 'Harbour' })
  // Names Tove but not the harbour, which is why the harbour's shelf must come back empty at the
  // end.
  const context = { characters: [{ id: tove.id, name: 'Tove' }], places: [], items: [] }

  const film = await make(`${world}/movies`, { name: 'Film', profile_image: '/images/film.png' })
  const scenes = `${world}/movies/${film.id}/scenes`
  await make(scenes, { title: 'One', context })
  const last = await make(scenes, { title: 'Two', context })
  // Her id stands in the text of this scene, so a plain text search finds it, yet the context
  // doesn't name her. The count must stay at 2, from "One" and "Two".
  await make(scenes, { title: 'Named in words only', content: `Ask ${tove.id}.` })
  const other = await make(`${world}/movies`, { name: 'Without her' })
  await make(`${world}/movies/${other.id}/scenes`, { title: 'Empty' })

  // The book itself names her and has no chapters, so it is listed with a count of 0.
  const whole = await make(`${world}/books`, { name: 'Names her as a whole', context })
  const novel = await make(`${world}/books`, { name: 'Novel' })
  // Made after the other book, this chapter is the later use, which puts the novel first.
  await make(`${world}/books/${novel.id}/chapters`, { title: 'One', context })

  expect((await send('GET', `${world}/characters/${tove.id}/movies`)).body).toEqual([
    {
      project_id: film.id,
      project_name: 'Film',
      profile_image: '/images/film.png',
      profile_video: '',
      scene_count: 2,
      last_used_at: last.updated_at,
    },
  ])
  expect((await send('GET', `${world}/characters/${tove.id}/books`)).body).toMatchObject([
    { project_id: novel.id, chapter_count: 1 },
    { project_id: whole.id, chapter_count: 0 },
  ])
  expect((await send('GET', `${world}/places/${harbour.id}/movies`)).body).toEqual([])
})

const id = '0b6f9c1e-52d4-4a7b-8c33-5f1f0a2b9d10'
// An id gets the same answer alone as inside a padded address with a query. Words without an id,
// or two ids at once, are refused with 400.
test.each([
  [id, 503],
  [` https://worlds.example/world/${id}?view=1 `, 503],
  ['the harbour', 400],
  [`${id} ${id}`, 400],
])('a world called %j answers %i', async (worldId, status) => {
  const universe = await make('/universes', { name: 'World' })
  const place = await make(`/universes/${universe.id}/places`, { name: 'Harbour' })
  const request = { entityType: 'place', entityId: place.id, universeId: universe.id, worldId }
  expect((await send('POST', '/ai/import-place-splat', request)).status).toBe(status)
})
