/*
 * Checks how the records of a universe act on one another, by the requests a client would send:
 * shelves, names kept after a deletion, covers, relationships, voices and the home feed. One test
 * cloud serves the whole run. The earlier tests share a user and make a universe each, while the
 * two on the home feed sign in users of their own, because that feed spans a user's universes.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import type { Project } from '@/frontend/lib/records/entity-records'
import type { StudioHome } from '@/frontend/lib/worlds/universes/studio-home'
import { startTestCloud, type TestCloud } from '../test-cloud'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
})
afterAll(() => cloud.close())

interface Made {
  id: string
  name: string
}
/**
 * Returns the body without looking at the status, so a refused request shows up in a later step
 * instead of here.
 */
const make = async (path: string, fields: object) => (await send('POST', path, fields)).body as Made
const read = async <Body>(path: string) => (await send('GET', path)).body as Body

test('a project keeps its shelf, whatever its format and whatever address it is reached by', async () => {
  const world = `/universes/${(await make('/universes', { name: 'Shelves' })).id}`
  // The sent shelf contradicts the address, and "custom" is a format of both shelves, so just the
  // address can decide.
  const zine = await make(`${world}/books`, { name: 'Zine', format: 'custom', shelf: 'movie' })
  const film = await make(`${world}/movies`, { name: 'Film', universeId: 'sent', universeName: 'Shelves' })
  // The common address has no shelf of its own, so the format has to lead this one to the books.
  const manga = await make(`${world}/projects`, { name: 'Manga', format: 'Manga' })

  expect(film).not.toHaveProperty('universeName')
  // Tries to move the book through the common address. The name must change and the shelf must
  // not.
  await send('PUT', `${world}/projects/${zine.id}`, { shelf: 'movie', name: 'Fanzine' })
  expect(await read<Project[]>(`${world}/books`)).toMatchObject([
    { id: zine.id, name: 'Fanzine', shelf: 'book', format: 'custom' },
    { id: manga.id, shelf: 'book' },
  ])
  // Movies come before books here, so the film leads the list.
  expect((await read<Project[]>(`${world}/projects`)).map(({ id }) => id)).toEqual([
    film.id,
    zine.id,
    manga.id,
  ])
  // The book's id must not open under the movies, although it is in the same universe.
  expect((await send('GET', `${world}/movies/${zine.id}`)).status).toBe(404)
  expect((await send('DELETE', `${world}/projects/${film.id}`)).status).toBe(204)
  expect(await read(`${world}/movies`)).toEqual([])
})

test('a scene goes on naming whoever was deleted, as they were last called', async () => {
  const world = `/universes/${(await make('/universes', { name: 'Names' })).id}`
  const tove = await make(`${world}/characters`, { name: 'Tove' })
  const film = await make(`${world}/movies`, { name: 'Film' })
  const context = { characters: [tove], places: [], items: [] }
  const scene = await make(`${world}/movies/${film.id}/scenes`, { title: 'One', context })
  // Renaming comes first, so that the scene still holds the old name "Tove" when she is deleted.
  // The deletion then has to write the last name into it.
  await send('PUT', `${world}/characters/${tove.id}`, { name: 'Tove Aldern' })
  await send('DELETE', `${world}/characters/${tove.id}`)
  // The scene was never told of the deletion by the client; the mark is part of what reading it
  // gives back.
  const characters = [{ id: tove.id, name: 'Tove Aldern', is_deleted: true }]
  expect(await read(`${world}/movies/${film.id}/scenes/${scene.id}`)).toMatchObject({
    context: { characters },
  })
})

test('a cover joins the gallery once, and keeps the point to crop it by until it changes', async () => {
  const { id } = await make('/universes', {
    name: 'Covered',
    gallery_images: ['/images/a.png', '/images/b.png'],
  })
  // The same picture by another address: the gallery must not grow, and the cover takes the
  // address that the gallery holds.
  const covered = await send('PUT', `/universes/${id}/cover`, { image_url: '/api/images/a.png' })
  expect(covered.body).toMatchObject({
    profile_image: '/images/a.png',
    gallery_images: ['/images/a.png', '/images/b.png'],
  })
  const cropped = await send('PUT', `/universes/${id}/focal-point`, { focal_point: { x: 20, y: 75.5 } })
  expect(cropped.body).toMatchObject({ name: 'Covered', focal_point: { x: 20, y: 75.5 } })
  // A point that isn't made of numbers is refused, and the stored one stays for the steps below.
  expect((await send('PUT', `/universes/${id}/focal-point`, { focal_point: { x: 'left' } })).status).toBe(400)
  const put = async (fields: object) => (await send('PUT', `/universes/${id}`, fields)).body
  // Another address of the same picture is no new cover, so the point survives.
  expect(await put({ profile_image: '/api/images/a.png' })).toMatchObject({ focal_point: { x: 20, y: 75.5 } })
  // A point belongs to one picture, so a different cover clears it.
  expect(await put({ profile_image: '/images/b.png' })).toMatchObject({ focal_point: null })
  const point = { x: 5, y: 5 }
  // When the cover and a point arrive together, the sent point must outlast the clearing.
  expect(await put({ profile_image: '/images/a.png', focal_point: point })).toMatchObject({
    focal_point: point,
  })
  // The summary gives the id without being asked for it, and nothing beyond the named field.
  expect(await read(`/universes/${id}?summary=1&fields=name`)).toEqual({ id, name: 'Covered' })
})

test('relationships join entities of one universe and end with them', async () => {
  const world = `/universes/${(await make('/universes', { name: 'Bonds' })).id}`
  const [ada, tower] = [
    await make(`${world}/characters`, { name: 'Ada' }),
    await make(`${world}/places`, { name: 'Tower' }),
  ]
  const link = { source_type: 'character', source_id: ada.id, target_type: 'place', target_id: tower.id }
  const lives = await make(`${world}/relationships`, { ...link, type: 'Lives in' })
  // Joins the same two as before with another type, which makes it a link of its own.
  await make(`${world}/relationships`, { ...link, type: 'Owns' })

  // Same ends and same type as the link just made, so this one is refused.
  expect(await send('POST', `${world}/relationships`, { ...link, type: 'Owns' })).toEqual({
    status: 409,
    body: 'This relationship exists already.',
  })
  expect((await send('POST', `${world}/relationships`, { ...link, target_id: 'elsewhere' })).status).toBe(400)

  // An end is sent along with the new type. It must be ignored, so the target is still the tower
  // afterwards.
  const changed = await send('PUT', `${world}/relationships/${lives.id}`, {
    type: 'Left',
    description: '',
    target_id: ada.id,
  })
  expect(changed.body).toMatchObject({ ...link, type: 'Left' })
  // One end is enough: removing the tower takes both links with it, though Ada remains.
  await send('DELETE', `${world}/places/${tower.id}`)
  expect(await read(`${world}/relationships`)).toEqual([])
})

test('a character has one voice of each provider', async () => {
  const world = `/universes/${(await make('/universes', { name: 'Voices' })).id}`
  const { id } = await make(`${world}/characters`, { name: 'Ada' })
  const link = async (fields: object) => (await send('PATCH', `${world}/characters/${id}/voice`, fields)).body
  // Registers the voice with its provider first, since the link below names it by id alone.
  const added = await send('POST', '/user/custom-voices', {
    name: 'Deep',
    voice_id: 'own-1',
    provider: 'minimax',
  })
  const [voice] = (added.body as { customVoices: Made[] }).customVoices

  expect(await link({ voice_id: 'own-1' })).toEqual({ voice_id: 'own-1', kling_voice_id: '' })
  // Linking a voice of the second provider leaves the first provider's voice in place.
  expect(await link({ voice_id: 'k', provider: 'kling' })).toEqual({ voice_id: 'own-1', kling_voice_id: 'k' })
  // An empty id with a provider clears that provider's voice, while the next request names none
  // and clears both.
  expect(await link({ voice_id: '', provider: 'minimax' })).toEqual({ voice_id: '', kling_voice_id: 'k' })
  expect(await link({ voice_id: '' })).toEqual({ voice_id: '', kling_voice_id: '' })

  const renamed = await send('PUT', `/user/custom-voices/${voice?.id}`, { name: 'Deeper' })
  expect(renamed.body).toMatchObject({ customVoices: [{ name: 'Deeper', voice_id: 'own-1' }] })
  expect((await send('DELETE', `/user/custom-voices/${voice?.id}`)).body).toEqual({ customVoices: [] })
})

test('the home feed follows the work', async () => {
  // A user without records, so that the empty feed can be checked and universes of the earlier
  // tests don't appear.
  const bo = await cloud.signIn('bo@example.com')
  const home = async () => (await bo('GET', '/studio/home')).body as StudioHome
  expect(await home()).toMatchObject({
    continueCreating: null,
    latestUniverses: [],
    universes: [],
    errors: [],
  })

  const add = async (path: string, fields: object) => (await bo('POST', path, fields)).body as Made
  const first = await add('/universes', { name: 'First', genre: 'scifi' })
  const second = await add('/universes', { name: 'Second' })
  // With no work yet, the feed falls back to the universe made last.
  expect(await home()).toMatchObject({ continueCreating: { type: 'universe', title: 'Second' } })

  const film = await add(`/universes/${first.id}/movies`, {
    name: 'Film',
    status: 'active',
    gallery_images: ['/images/still.png'],
  })
  await add(`/universes/${second.id}/characters`, { name: 'Ada' })
  // Ada was added to the second universe after the film was made, so this change is what brings
  // the first one back to the front.
  await bo('PUT', `/universes/${first.id}/movies/${film.id}`, { tone: 'dark' })
  const feed = await home()
  expect(feed.latestUniverses).toMatchObject([
    { id: first.id, subtitle: 'Science Fiction' },
    { id: second.id },
  ])
  // The film has no cover of its own, so the first picture of its gallery stands in.
  expect(feed.continueCreating).toMatchObject({
    type: 'movie',
    href: `/studio/universes/${first.id}/movies/${film.id}`,
    imageUrl: '/images/still.png',
    universeName: 'First',
  })
  expect([feed.recentMovies, feed.recentBooks, feed.recentAssets].map((list) => list.length)).toEqual([
    1, 0, 1,
  ])
  const moviePath = `/universes/${first.id}/movies/${film.id}`
  // The cut is now the latest work. Its card has the type "project", while its link still leads to
  // the cuts of the film.
  const cut = await add(`${moviePath}/cuts`, { id: crypto.randomUUID(), name: 'Rough cut' })
  expect((await home()).continueCreating).toMatchObject({
    type: 'project',
    title: 'Rough cut',
    href: `/studio${moviePath}/cuts/${cut.id}`,
    projectName: 'Film',
  })

  // The film and the cut go with their universe, which leaves no work and makes the remaining
  // universe the one to continue.
  await bo('DELETE', `/universes/${first.id}`)
  expect(await home()).toMatchObject({ continueCreating: { id: second.id }, recentMovies: [] })
})

test('in progress are scenes and chapters, pictured at least by their universe; prose is written on', async () => {
  const cy = await cloud.signIn('cy@example.com')
  // Returns the address of what was made, so that the next thing can be added beneath it.
  const add = async (path: string, fields: object) =>
    `${path}/${((await cy('POST', path, fields)).body as Made).id}`
  const world = await add('/universes', { name: 'World', gallery_images: ['/images/world.png'] })
  const film = await add(`${world}/movies`, { name: 'Film', gallery_images: ['/images/film.png'] })
  const scene = await add(`${film}/scenes`, { title: 'Scene' })
  // The scene of this finished film must be missing from the feed. The expected list would fail on
  // a third card, since its length has to match.
  const done = await add(`${world}/movies`, { name: 'Done', status: 'completed' })
  await add(`${done}/scenes`, { title: 'Ending' })
  // Has no picture, so its chapter must look one step further out and show the universe's.
  const book = await add(`${world}/books`, { name: 'Book' })
  const chapter = await add(`${book}/chapters`, { title: 'Chapter' })
  // Writing the script counts as work on the scene, which moves it ahead of the chapter made
  // later.
  await cy('PUT', `${scene}/script-draft`, { content: 'Fog.' })

  expect((await cy('GET', '/studio/home')).body).toMatchObject({
    inProgress: [
      { title: 'Scene', imageUrl: '/images/film.png' },
      { title: 'Chapter', imageUrl: '/images/world.png', href: `/studio${chapter}/write` },
    ],
  })
})
