/*
 * Checks which files stay once a universe, a final cut or a movie is deleted, and which ones a
 * sweep for stray files removes. The tests share one test cloud, one signed-in user and one small
 * picture, which is uploaded anew for each file needed. Deletions go through the HTTP routes,
 * while the last test calls the sweep directly on the media folder and the database.
 */
import { randomUUID } from 'node:crypto'
import { existsSync } from 'node:fs'
import { copyFile, mkdir, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { openDatabase } from '../records/database'
import { MediaFolder } from '../records/media-folder'
import { smallPicture, startTestCloud, type TestCloud } from '../test-cloud'
import { deleteStrayFiles } from './stray-files'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
let picture: File

beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
  picture = await smallPicture()
})
afterAll(() => cloud.close())

const create = async (path: string, fields: object) => (await send('POST', path, fields)).body.id as string
const upload = async (entityType: string, entityId: string) =>
  (await send.upload('/upload', picture, { entityType, entityId })).body as { url: string; media_id: string }
const isKept = (url: string) => existsSync(join(cloud.dataFolder, 'media', url))

test('files that anything else uses outlast their universe', async () => {
  const [doomed, kept] = [
    await create('/universes', { name: 'Doomed' }),
    await create('/universes', { name: 'Kept' }),
  ]
  const movie = `/universes/${kept}/movies/${await create(`/universes/${kept}/movies`, { name: 'Salt' })}`
  const book = `/universes/${kept}/books/${await create(`/universes/${kept}/books`, { name: 'Salt' })}`
  const sceneId = await create(`${movie}/scenes`, { title: 'The pier' })
  const { id: board } = (await send('POST', `${movie}/scenes/${sceneId}/storyboards`, { name: 'S' })).body
    .data
  const { id: shot } = (await send('POST', `${movie}/storyboards/${board}/shots`, {})).body.data
  // One function for each way to use a file from outside the doomed universe, by address or by
  // asset id. Their names become the keys of the expected result.
  const uses: Record<string, (file: { url: string; media_id: string }) => Promise<unknown>> = {
    gallery: ({ url }) => send('PUT', movie, { gallery_images: [url] }),
    take: ({ media_id }) =>
      send('POST', `${movie}/shots/${shot}/media`, { media_asset_id: media_id, role: 'start_frame' }),
    // The address differs from the uploaded one by its /api prefix and its query, and must still
    // count as a use.
    cut: ({ url }) =>
      send('POST', `${movie}/cuts`, {
        id: randomUUID(),
        name: 'Cut',
        data: { media: [{ id: 'm', type: 'image', url: `/api${url}?v=2` }], timeline: {} },
      }),
    finalCut: ({ url }) => send('POST', `${movie}/final-cuts`, { file_url: url }),
    chapter: ({ url }) =>
      send('POST', `${book}/chapters`, { pages: [{ id: 'p', layers: [{ settings: { imageUrl: url } }] }] }),
    // The address sits in a list of lists here, and deeper still in the chapter and the stage, so
    // a look at the top level alone would miss it.
    panel: ({ url }) => send('PUT', `${movie}/scenes/${sceneId}`, { storyboard_image_urls: [[], [url]] }),
    stage: ({ url }) =>
      send('PUT', `${movie}/scenes/${sceneId}`, { stage_data: { stages: [{ splat: { url } }] } }),
    collection: async ({ media_id }) =>
      send('POST', `/collections/${await create('/collections', { name: 'B', universe_id: kept })}/media`, {
        media_id,
      }),
    generalCollection: async ({ media_id }) =>
      send('POST', `/collections/${await create('/collections', { name: 'B' })}/media`, { media_id }),
    // Leaves its file unused, to show that the deletion does take what nothing needs.
    nothing: async () => undefined,
  }
  const urls: string[] = []
  // Each use gets an upload of its own, so no file can outlast the universe through another use.
  // The order of urls matches that of uses, which the comparison below relies on.
  for (const use of Object.values(uses)) {
    const file = await upload('universe', doomed)
    urls.push(file.url)
    await use(file)
  }
  await send('DELETE', `/universes/${doomed}`)
  const { resolved } = (await send('POST', '/media/resolve', { urls })).body
  // A deleted file resolves to nothing and stays undefined, while one that lives on without a
  // universe counts as inbox.
  const homes = urls.map((url) => resolved[url] && (resolved[url].universe_id ?? 'inbox'))
  expect(Object.fromEntries(Object.keys(uses).map((name, index) => [name, homes[index]]))).toEqual({
    gallery: kept,
    take: kept,
    cut: kept,
    finalCut: kept,
    chapter: kept,
    panel: kept,
    stage: kept,
    collection: kept,
    generalCollection: 'inbox',
    nothing: undefined,
  })
})

test('the film of a deleted final cut goes too, unless something still uses it', async () => {
  const universe = `/universes/${await create('/universes', { name: 'Arda' })}`
  const movieId = await create(`${universe}/movies`, { name: 'Salt' })
  const finalCuts = `${universe}/movies/${movieId}/final-cuts`
  const films = [
    await upload('final_cut', movieId),
    await upload('final_cut', movieId),
    await upload('final_cut', movieId),
  ]
  const urls = films.map(({ url }) => url)
  // Promise.all keeps the order of urls, so this is the final cut of the first film.
  const [first] = await Promise.all(urls.map((file_url) => create(finalCuts, { file_url })))
  // Gives the third film a second use, outside the movie.
  await create(`${universe}/items`, { name: 'Reel', gallery_images: [urls[2]] })
  await send('DELETE', `${finalCuts}/${first}`)
  // Polled, since files may go after the answer. The second film is still held by its own final
  // cut.
  await expect.poll(() => urls.map(isKept)).toEqual([false, true, true])
  await send('DELETE', `${universe}/movies/${movieId}`)
  // The second film goes with the movie; the item's gallery still holds the third.
  await expect.poll(() => urls.map(isKept)).toEqual([false, false, true])
})

test('what a killed service had taken in is cleared away, and nothing that is used or new', async () => {
  const universe = await create('/universes', { name: 'Arda' })
  const { url } = await upload('universe', universe)
  const { avatar } = (await send.upload('/user/avatar', picture)).body
  const folder = join(cloud.dataFolder, 'media')
  const media = new MediaFolder(folder)
  const copyPicture = async () => {
    // Lies beside the original under a new name that no record holds.
    const copy = join(url, '..', `${randomUUID()}.png`)
    await copyFile(join(folder, url), join(folder, copy))
    return copy
  }
  const stray = await copyPicture()
  const half = join('/temp', url.split('/')[2] ?? '', 'a.png.part')
  await mkdir(join(folder, half, '..'), { recursive: true })
  await writeFile(join(folder, half), 'half')
  // The pauses put clear time on both sides of startedAt, so that stray and half are older than it
  // and arriving is newer.
  await wait(20)
  const startedAt = Date.now()
  await wait(20)
  const arriving = await copyPicture()
  const database = openDatabase(cloud.dataFolder)
  await deleteStrayFiles(database, media, startedAt)
  database.close()
  // Without a use, age decides: arriving is newer than startedAt and stays. The uploaded picture
  // and the avatar are older, but in use.
  expect([stray, half, arriving, url, avatar].map(isKept)).toEqual([false, false, true, true, true])
})
