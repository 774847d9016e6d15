/*
 * Sends requests to a test cloud and checks scenes, Cuts, assembled clips and final cuts by the
 * answers that come back. One cloud, one signed-in `send`, one universe and one movie are set up
 * first and shared, so what one test leaves in that movie is still there for the next. Tests that
 * expect exact lists there need no earlier test to have left a Cut or final cut behind; those on
 * scene order and on assembling work in a movie of their own.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestCloud, type TestCloud } from '@/cloud/test-cloud'
import { newTestFilm } from '@/cloud/test-film'
import type { Cut } from '@/frontend/lib/films/cut-document/cut-types'
import type { CutSummary } from '@/frontend/lib/films/cuts/use-cuts'
import type { Scene } from '@/frontend/lib/records/scene'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
let universe: string
let movie: string
// The order counts: `make` goes through `send`, and the movie's path contains the universe's id.
// `make` is a const declared further down, which works because this callback runs after the whole
// module has been evaluated.
beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
  universe = `/universes/${await make('/universes', { name: 'Arda' })}`
  movie = `${universe}/movies/${await make(`${universe}/movies`, { name: 'Film' })}`
})
afterAll(() => cloud.close())

/**
 * Hands back only the id and doesn't look at the status, so a refused creation shows up later, as
 * `undefined` in the path built from it.
 */
const make = async (path: string, fields: object) => {
  const { body } = await send('POST', path, fields)
  return (body as { id: string }).id
}
const read = async <Body>(path: string) => (await send('GET', path)).body as Body

test('a scene shows what it refers to as it is now, and keeps what a save leaves out', async () => {
  const [ada, tower] = [
    await make(`${universe}/characters`, { name: 'Ada', profile_image: '/images/old.png' }),
    await make(`${universe}/places`, { name: 'Tower' }),
  ]
  // Three characters go in and one comes out below: the entry without an id and the null are
  // dropped, not refused.
  const scene = `${movie}/scenes/${await make(`${movie}/scenes`, {
    title: 'Dawn',
    context: {
      characters: [{ id: ada, name: 'Ada', profile_image: '/images/old.png' }, { name: 'Nobody' }, null],
      places: [{ id: tower, name: 'Tower' }],
    },
  })}`
  // The context is sent neither here nor in the PATCH below. That it is still there at the end
  // proves that a save leaves unsent fields alone.
  await send('PUT', scene, { stage_data: { stages: [1] }, focal_point: { x: 1, y: 2 } })
  await send('PUT', `${universe}/characters/${ada}`, { name: 'Ada L.', profile_image: '/images/new.png' })
  // A deleted place has no present state to show, so the scene is expected to fall back on the
  // name it was saved with.
  await send('DELETE', `${universe}/places/${tower}`)
  await send('PATCH', scene, { title: 'Dusk' })

  expect(await read(scene)).toMatchObject({
    title: 'Dusk',
    order: 0,
    stage_data: { stages: [1] },
    focal_point: { x: 1, y: 2 },
    context: {
      characters: [{ id: ada, name: 'Ada L.', profile_image: '/images/new.png', gallery_3d: [] }],
      places: [{ id: tower, name: 'Tower' }],
      items: [],
    },
  })
  const [listed] = await read<Scene[]>(`${movie}/scenes`)
  // `toEqual` allows no further keys, so this also fixes that the list goes without the
  // `gallery_3d` that a single scene carries.
  expect(listed?.context.characters).toEqual([{ id: ada, name: 'Ada L.', profile_image: '/images/new.png' }])
  // An explicit null clears the focal point, whereas leaving the field out, as the PATCH did,
  // keeps it.
  const cropped = await send('PUT', `${scene}/focal-point`, { focal_point: null })
  expect(cropped.body).toMatchObject({ title: 'Dusk', order: 0, focal_point: null })
})

test('scenes stand in their order, a new one last', async () => {
  const film = `${universe}/movies/${await make(`${universe}/movies`, { name: 'Ordered' })}`
  const [first, second] = [
    await make(`${film}/scenes`, { title: 'First' }),
    await make(`${film}/scenes`, { title: 'Second' }),
  ]
  await send('PATCH', `${film}/scenes/${first}`, { order: 1 })
  await send('PATCH', `${film}/scenes/${second}`, { order: 0 })
  // The refused order must change nothing: the list below still has this scene at 0.
  expect(await send('PATCH', `${film}/scenes/${second}`, { order: 'last' })).toMatchObject({
    status: 400,
    body: { message: '“order” must be a number.' },
  })
  // No order is sent. The scenes stand at 0 and 1, so the new one gets 2.
  await make(`${film}/scenes`, { title: 'Third' })
  const scenes = await read<Scene[]>(`${film}/scenes`)
  expect(scenes.map(({ title, order }) => [title, order])).toEqual([
    ['Second', 0],
    ['First', 1],
    ['Third', 2],
  ])
  // The scene exists, but in the other movie. An id is found only under the movie that it belongs
  // to.
  expect((await send('GET', `${movie}/scenes/${first}`)).status).toBe(404)
})

test('a scene is changed by whoever writes on it, and not by a mere move', async () => {
  const scene = `${movie}/scenes/${await make(`${movie}/scenes`, { title: 'Night' })}`
  const changedAt = async () => (await read<{ updated_at: string }>(scene)).updated_at
  const before = await changedAt()
  await send('PATCH', scene, { order: 5 })
  // A move stores the new order but must leave the time of the last change exactly as it was.
  expect(await read(scene)).toMatchObject({ order: 5, updated_at: before })
  await send('PUT', `${scene}/script-draft`, { content: 'She waits.' })
  // The times are compared as text, which agrees with time as long as both have the same
  // fixed-width form. Equal stamps would fail.
  expect((await changedAt()) > before).toBe(true)
})

/**
 * The clip starts at 2 and plays its source from 0 to 3, so it ends at 5. That is the duration
 * expected in the list below, and the thumbnail comes from the metadata of medium `m`.
 */
const data = {
  timeline: {
    tracks: [
      { id: 'v', kind: 'video', clips: [{ id: 'c', mediaId: 'm', start: 2, in: 0, out: 3 }] },
      { id: 'a', kind: 'audio', clips: [] },
    ],
  },
  media: [{ id: 'm', type: 'video', url: '/videos/m.mp4', metadata: { thumbnailUrl: '/images/m.png' } }],
}

test('a Cut is saved only over the version that the editor knows', async () => {
  const id = randomUUID()
  const cut = `${movie}/cuts/${id}`
  const made = await send('POST', `${movie}/cuts`, { id, name: 'Cut 1', data })
  expect(made).toMatchObject({ status: 201, body: { id, version: 1, data } })
  // The client picks the id, so sending the same Cut twice is answered with a conflict instead of
  // a second Cut or an overwritten one.
  expect(await send('POST', `${movie}/cuts`, { id, name: 'Cut 1', data })).toMatchObject({
    status: 409,
    body: { error: 'cut_exists' },
  })

  const empty = { timeline: { tracks: [] }, media: [] }
  // A card that is sent back with a new name may be an old one.
  const renamed = await send('PUT', cut, { name: 'Renamed', content_hash: 'old', duration: 0 })
  // Renaming needs no `expected_version` but still raises the version to 2. The hash and duration
  // that were sent are ignored, because both follow from the data.
  expect(renamed.body).toMatchObject({ version: 2, data, content_hash: made.body.content_hash })
  // Version 1 is out of date through the rename alone. The hash in the answer is still the first
  // one, since the data never changed.
  const stale = await send('PUT', cut, { data: empty, expected_version: 1 })
  expect(stale).toMatchObject({
    status: 409,
    body: {
      error: 'cut_version_conflict',
      current_version: 2,
      current_content_hash: (made.body as { content_hash: string }).content_hash,
    },
  })
  expect(await send('PUT', cut, { data: empty })).toMatchObject({
    status: 428,
    body: { error: 'cut_version_required', current_version: 2 },
  })
  // Neither refused save left a trace: the duration is still 2 + 3 = 5, not the 0 of the empty
  // timeline or of the old card.
  expect(await read(`${movie}/cuts`)).toEqual([
    expect.objectContaining({ id, name: 'Renamed', duration: 5, thumbnail: '/images/m.png' }),
  ])
  expect(await send('PUT', cut, { data: empty, expected_version: 2 })).toMatchObject({
    status: 200,
    body: { version: 3, data: empty, duration: 0 },
  })

  expect((await send('DELETE', cut)).status).toBe(204)
  // Deleting frees the id, so the same Cut can be created again under it.
  expect((await send('POST', `${movie}/cuts`, { id, name: 'Kept', data })).status).toBe(201)
})

// The first id is no UUID, and its path would be that of the assemble route. The second case sends
// no media, which counts as an empty list, so the timeline is what fails. The third has a sound
// timeline and fails on its media.
test.each([
  [{ id: 'assemble', name: 'Cut', data }, 'A new Cut needs an id of its own.'],
  [
    { id: randomUUID(), name: 'Cut', data: { timeline: { tracks: [null] } } },
    'The timeline of this Cut can’t be read.',
  ],
  [
    { id: randomUUID(), name: 'Cut', data: { ...data, media: [null] } },
    'The media of this Cut can’t be read.',
  ],
])('%j is no Cut', async (fields, message) => {
  expect(await send('POST', `${movie}/cuts`, fields)).toMatchObject({ status: 400, body: { message } })
})

test('clips are assembled in their order and true lengths, or not at all', async () => {
  const { ask, movie, approve } = await newTestFilm(send, { Dawn: ['Gate?'] })
  const [long, short] = [await approve('Gate?', 'two-of-her.mp4'), await approve('Gate?')]
  // All calls share one idempotency key, the refused one included. The later success shows that a
  // refusal doesn't use the key up.
  const assemble = (...media_urls: string[]) =>
    send('POST', `${movie}/cuts/assemble`, { name: 'Dawn — Sequence', media_urls, idempotency_key: 'k' })
  await ask('POST', `${movie}/cuts`, { id: randomUUID(), name: 'Older', data })

  expect(await assemble(long.url, '/videos/gone.mp4')).toMatchObject({
    status: 422,
    body: { success: false, message: 'One of the clips is gone. Nothing was assembled.' },
  })
  const { body } = await assemble(long.url, short.url, long.url)
  // The answer was lost on the way.
  expect((await assemble(long.url, short.url, long.url)).body.data.id).toBe(body.data.id)
  // One other Cut besides the latest means that the repeated call stored nothing new. The duration
  // of 21 counts the long clip twice and the short one once.
  const [latest, ...others] = await ask<CutSummary[]>('GET', `${movie}/cuts`)
  expect(latest).toMatchObject({ id: body.data.id, name: 'Dawn — Sequence', duration: 21 })
  const { media } = (await ask<Cut>('GET', `${movie}/cuts/${body.data.id}`)).data
  // Three clips need only two media, as the repeated URL shares one. The second medium of the same
  // name gets a number.
  expect(media.map(({ sourceName }) => sourceName)).toEqual(['Gate?', 'Gate? (2)'])
  expect(others.map(({ name }) => name)).toEqual(['Older'])
  // The last changed comes first.
  await ask('PUT', `${movie}/cuts/${others[0]?.id}`, { name: 'Older, renamed' })
  expect((await ask<CutSummary[]>('GET', `${movie}/cuts`))[0]?.name).toBe('Older, renamed')
})

test('final cuts say in plain text what is wrong', async () => {
  // Here the body is the bare message, not an object with a `message` as for scenes and Cuts.
  expect(await send('POST', `${movie}/final-cuts`, { name: 'Film' })).toEqual({
    status: 400,
    body: 'A final cut needs its file.',
  })
  const id = await make(`${movie}/final-cuts`, { name: 'Film', file_url: '/videos/film.mp4' })
  expect(await read(`${movie}/final-cuts`)).toMatchObject([{ id, name: 'Film', social_shares: [] }])
  expect((await send('DELETE', `${movie}/final-cuts/${id}`)).status).toBe(204)
  expect(await send('GET', `${movie}/final-cuts/${id}`)).toEqual({
    status: 404,
    body: expect.stringContaining('could not be found'),
  })
})
