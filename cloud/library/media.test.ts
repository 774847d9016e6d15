/*
 * Drives the media routes over HTTP against a test cloud, and looks at its data folder where a
 * file has to appear or vanish. One cloud, one signed-in person and one universe are set up first
 * and shared, so records and files pile up from test to test. Tests therefore make fresh
 * characters, movies or universes to look at. The order matters in places: the inbox has to be
 * empty when its test begins, and the archive test packs what the earlier ones left behind.
 */
import { randomUUID } from 'node:crypto'
import { existsSync } from 'node:fs'
import { readdir } from 'node:fs/promises'
import { join } from 'node:path'
import sharp from 'sharp'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestCloud, type TestCloud } from '../test-cloud'

let cloud: TestCloud
/**
 * Speaks as the signed-in person. Its cookie also serves the plain fetch calls, which are needed
 * where a test looks at headers or raw bytes.
 */
let send: Awaited<ReturnType<TestCloud['signIn']>>
let universe: string
let picture: Buffer<ArrayBuffer>

beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
  universe = await create('/universes', { name: 'Arda' })
  // Wider than the 640 pixels of a thumbnail, and a PNG where thumbnails are WebP, so that the
  // original and its small copy can be told apart by size and by format.
  const plain = { width: 900, height: 600, channels: 3, background: '#246' } as const
  picture = Buffer.from(await sharp({ create: plain }).png().toBuffer())
})
afterAll(() => cloud.close())

const create = async (path: string, fields: object) => (await send('POST', path, fields)).body.id as string
const character = (name: string) => create(`/universes/${universe}/characters`, { name })
const read = async (path: string) => (await send('GET', path)).body

/**
 * Sends the same bytes under the same name unless told otherwise. The archive test relies on this
 * when it looks for a second file of that name.
 */
const upload = (path: string, fields: Record<string, string>, name = 'Harbour at dusk.png') =>
  send.upload(path, new File([picture], name, { type: 'image/png' }), fields)

const uploadFor = async (entityId: string) =>
  (await upload('/upload', { entityType: 'character', entityId, universeId: universe })).body.url as string

/**
 * Gives undefined for an address that leads to no file, because such addresses are left out of the
 * answer.
 */
const resolve = async (url: string) =>
  (await send('POST', '/media/resolve', { urls: [url] })).body.resolved[url]

test('an upload stands in the gallery once, measured and with a thumbnail', async () => {
  const ada = await character('Ada')
  const { status, body } = await upload('/upload', {
    entityType: 'character',
    entityId: ada,
    universeId: universe,
  })
  expect([status, body.file_path]).toEqual([200, body.url])
  const gallery = `/universes/${universe}/characters/${ada}/media/gallery`
  // The upload has already put the picture into the gallery. Adding it again in another spelling,
  // with a prefix and a query, must be recognised as the same file, so the gallery below still
  // holds one entry.
  await send('POST', gallery, { url: `/api${body.url}?v=2`, media_type: 'image' })

  expect(await read(`/universes/${universe}/characters/${ada}`)).toMatchObject({ gallery_images: [body.url] })
  const { assets } = await read(`/media?entity_type=character&entity_id=${ada}`)
  expect(assets).toMatchObject([{ canonical_url: body.url, width: 900, height: 600, status: 'draft' }])
  const thumbnail = await fetch(`${cloud.origin}/api${assets[0].thumbnail_url}`, {
    headers: { cookie: send.cookie },
  })
  // The original is 900 wide, so a width of 640 shows that the picture really was made smaller.
  expect(await sharp(await thumbnail.arrayBuffer()).metadata()).toMatchObject({ format: 'webp', width: 640 })
})

test('whoever shows a picture small gets its small copy', async () => {
  const url = await uploadFor(await character('Ada'))
  // The content type tells which copy was served: WebP for the small one, PNG for the original.
  const typeOf = async (query: string) => {
    const answer = await fetch(`${cloud.origin}/api${url}${query}`, { headers: { cookie: send.cookie } })
    return answer.headers.get('content-type')
  }
  // A width of 300 fits within the small copy. A width of 900 is more than its 640 pixels, so the
  // original has to come, as it does when no width is named.
  expect(await Promise.all(['', '?width=300', '?width=900'].map(typeOf))).toEqual([
    'image/png',
    'image/webp',
    'image/png',
  ])
})

test('an upload for an entity of another universe is refused, and its file goes again', async () => {
  const ada = await character('Ada')
  const elsewhere = await create('/universes', { name: 'Elsewhere' })
  const folder = join(cloud.dataFolder, 'media/images')
  // Counts entries at every depth, because stored files may lie in folders below this one.
  const files = async () => (await readdir(folder, { recursive: true })).length
  const before = await files()
  // The character exists, but not in the universe that is named, so the upload is refused as if
  // there were no such character. The equal count afterwards shows that the file did not stay on
  // disk.
  const refused = await upload('/upload', {
    entityType: 'character',
    entityId: ada,
    universeId: elsewhere,
  })
  expect([refused.status, refused.body.message]).toEqual([404, 'The character could not be found.'])
  expect(await files()).toBe(before)
})

test('cover and reference marks change the record; deleting the file clears every use', async () => {
  const [ada, bo] = [await character('Ada'), await character('Bo')]
  const url = await uploadFor(ada)
  const { id } = await resolve(url)
  // The file was uploaded for Ada but becomes Bo's cover, so that one file is in use by two
  // characters when it is deleted.
  await send('POST', `/media/${id}/cover`, { entity_type: 'character', entity_id: bo })
  const marked = await send('POST', `/media/${id}/reference-image`, {
    entity_type: 'character',
    entity_id: ada,
  })
  expect(marked.body).toMatchObject({
    cover_for_entity_ids: [bo],
    reference_for_entity_ids: [ada],
    links: expect.arrayContaining([
      expect.objectContaining({ entity_name: 'Bo', link_kind: 'profile', profile_usage: 'image' }),
    ]),
  })
  // Becoming the cover also put the picture into Bo's gallery, although nothing was sent there.
  expect(await read(`/universes/${universe}/characters/${bo}`)).toMatchObject({
    profile_image: url,
    gallery_images: [url],
  })

  // A full address with a host in front has to lead to the same stored file as the bare path.
  const filePath = `https://api.tembrel.example${url}`
  // Only Ada is named here, yet Bo's cover and gallery have to be cleared as well.
  expect((await send('DELETE', '/upload', { filePath, entityType: 'character', entityId: ada })).status).toBe(
    204,
  )
  for (const person of await read(`/universes/${universe}/characters`)) {
    // Characters from earlier tests share this universe and may keep their pictures.
    if (person.id !== ada && person.id !== bo) continue
    expect(person).toMatchObject({ profile_image: '', reference_image: '', gallery_images: [] })
  }
  // Polled, because the file may leave the disk only after the request has been answered.
  await expect.poll(() => existsSync(join(cloud.dataFolder, 'media', url))).toBe(false)
})

test('the files of a universe go with it', async () => {
  const doomed = await create('/universes', { name: 'Doomed' })
  const { url } = (await upload('/upload', { entityType: 'universe', entityId: doomed, universeId: doomed }))
    .body
  // Shows that the file was there at first; without this, the check at the end would also pass for
  // a file that was never written.
  expect(existsSync(join(cloud.dataFolder, 'media', url))).toBe(true)
  await send('DELETE', `/universes/${doomed}`)
  await expect.poll(() => existsSync(join(cloud.dataFolder, 'media', url))).toBe(false)
})

test('only stored files are found by address, under the very text that was sent', async () => {
  const url = await uploadFor(await character('Ada'))
  // Four spellings of one stored file: as given, without the leading slash, with prefix and query,
  // and with the whole origin.
  const forms = [url, url.slice(1), `/api${url}?v=3`, `${cloud.origin}/api${url}`]
  // None of these may be found: a path that climbs out of the folder, a foreign host, an empty
  // text, and a real address with a climb at its end.
  const strange = ['/images/../../records.sqlite', 'https://elsewhere.example/a.png', '', `${url}/..`]
  const { resolved } = (await send('POST', '/media/resolve', { urls: [...forms, ...strange] })).body
  // Keys keep the order in which they were sent, so this proves both that each spelling is
  // answered under its own text and that the strange ones are missing.
  expect(Object.keys(resolved)).toEqual(forms)

  // For another person the file does not exist: the answer is empty and not an error.
  const stranger = await cloud.signIn('eve@example.com')
  expect((await stranger('POST', '/media/resolve', { urls: [url] })).body.resolved).toEqual({})
  // The file name holds a quotation mark, a line break, a slash and a letter outside ASCII, each
  // of which needs its own treatment in a header.
  const download = (address: string, caller = send) =>
    fetch(
      `${cloud.origin}/api/media/download?${new URLSearchParams({ url: address, filename: 'a"\r\nb/ü.png' })}`,
      {
        headers: { cookie: caller.cookie },
      },
    )
  const saved = await download(forms[2] ?? '')
  const told = ['content-type', 'content-disposition'].map((name) => saved.headers.get(name))
  // The line break and the slash each become a hyphen, which gives a"-b-ü.png. The plain form then
  // replaces the quotation mark and the ü with underscores, while the encoded form keeps both as
  // %22 and %C3%BC.
  expect([saved.status, ...told]).toEqual([
    200,
    'application/octet-stream',
    `attachment; filename="a_-b-_.png"; filename*=UTF-8''a%22-b-%C3%BC.png`,
  ])
  for (const address of strange) expect((await download(address)).status).toBe(404)
  expect((await download(url, stranger)).status).toBe(404)
})

test('a picture sent inside a record is stored as a file', async () => {
  const data = `data:image/png;base64,${picture.toString('base64')}`
  const { body } = await send('PUT', `/universes/${universe}`, { gallery_images: [data] })
  // The record comes back with the address of a stored file in place of the data that was sent.
  expect(body.gallery_images).toEqual([expect.stringMatching(/^\/images\/.+\.png$/)])
  // The new file belongs to the universe whose record carried it, and it was measured like an
  // upload.
  expect(await resolve(body.gallery_images[0])).toMatchObject({ universe_id: universe, width: 900 })
})

// Each case breaks the shape of one field: a bare text or an object with nothing but a url in
// gallery_3d, a word as a coordinate, and a number among addresses.
test.each([
  { gallery_3d: ['models/a.glb'] },
  { gallery_3d: [{ url: 'models/a.glb' }] },
  { focal_point: { x: 'left' } },
  { gallery_images: [5] },
])('%j is refused: no client could read the record back', async (fields) => {
  const [ada, film] = [
    `/universes/${universe}/characters/${await character('Ada')}`,
    `/universes/${universe}/movies/${await create(`/universes/${universe}/movies`, { name: 'Salt' })}`,
  ]
  const scene = `${film}/scenes/${await create(`${film}/scenes`, { title: 'The pier' })}`
  // Universe, character, movie and scene have to refuse alike, so each case is sent to all four.
  for (const path of [`/universes/${universe}`, ada, film, scene]) {
    expect((await send('PUT', path, fields)).status).toBe(400)
  }
})

test('a gallery also lets go of a picture that was never stored here', async () => {
  const ada = `/universes/${universe}/characters/${await character('Ada')}`
  const filePath = 'https://elsewhere.example/a.png'
  // A record may hold a foreign address, which no stored file stands behind.
  await send('PUT', ada, { profile_image: filePath, gallery_images: [filePath] })
  expect((await send('DELETE', '/upload', { filePath })).status).toBe(204)
  expect(await read(ada)).toMatchObject({ profile_image: '', gallery_images: [] })
  // The first deletion succeeded because a record still used the address. Now nothing does, so
  // there is nothing left to delete.
  expect((await send('DELETE', '/upload', { filePath })).status).toBe(404)
})

test('pages, filters and tags of an entity’s assets', async () => {
  const ada = await character('Ada')
  const urls = [await uploadFor(ada), await uploadFor(ada), await uploadFor(ada)]
  const ids: string[] = []
  for (const url of urls) ids.push((await resolve(url)).id)
  const list = `/media?entity_type=character&entity_id=${ada}`
  // Turns ids into the order of upload, so that [1, 2] below means the second and the third file.
  const listed = async (query: string) =>
    ((await read(`${list}&${query}`)).assets as { id: string }[]).map(({ id }) => ids.indexOf(id))

  const first = await read(`${list}&sort=newest&limit=2`)
  // The first page, newest first, holds files 2 and 1, so its cursor leads to file 0 alone.
  expect(await listed(`sort=newest&limit=2&cursor=${first.next_cursor}`)).toEqual([0])
  // Without a sort the oldest comes first.
  expect(await listed('')).toEqual([0, 1, 2])

  // Approved before it is archived, so that the end of the test can see whether the earlier status
  // comes back.
  await send('POST', `/media/${ids[0]}/approve`)
  await send('POST', `/media/${ids[0]}/archive`)
  await send('POST', `/media/${ids[1]}/tags`, { tags: ['Rainy', 'a/b'] })
  await send('PATCH', `/media/${ids[1]}`, {
    favorite: true,
    notes: 'Keep',
    splat_staging: { placements: [1] },
  })
  const patched = await send('PATCH', `/media/${ids[1]}`, { splat_staging: { floor: 1 } })
  // A patch replaces splat_staging as a whole, so the placements are gone, while the notes, which
  // were not sent, stay.
  expect(patched.body.metadata).toEqual({ notes: 'Keep', splat_staging: { floor: 1 } })
  // The creation time is older than the last change, so it stands for a copy that is out of date.
  // The refusal carries the present record, and 'Lost?' is not written.
  const late = await send('PATCH', `/media/${ids[1]}?seen=${patched.body.created_at}`, { notes: 'Lost?' })
  expect([late.status, late.body.record]).toEqual([409, patched.body])
  const again = await send('PATCH', `/media/${ids[1]}?seen=${patched.body.updated_at}`, { notes: 'Kept' })
  expect(again.body.metadata.notes).toBe('Kept')

  // File 0 is archived, and a list without a status leaves it out.
  expect(await listed('')).toEqual([1, 2])
  expect(await listed('status=archived')).toEqual([0])
  // A file needs all the tags that are asked for, in any case of letters: 'rainy' finds 'Rainy',
  // but adding 'none' leaves no match.
  expect(await listed('tags=rainy,a/b')).toEqual([1])
  expect(await listed('tags=rainy,none')).toEqual([])
  expect(await listed('favorite=true')).toEqual([1])
  // Three files were uploaded and one is archived, so two are counted.
  expect(await read(`/media/counts?entity_type=character&entity_id=${ada}`)).toMatchObject({ image: 2 })
  // The slash inside the tag is sent as %2F, so the path still has one segment for it.
  expect((await send('DELETE', `/media/${ids[1]}/tags/a%2Fb`)).body).toEqual({ tags: ['Rainy'] })
  // Whatever can be added can be removed.
  const longest = '雨'.repeat(100)
  expect((await send('POST', `/media/${ids[1]}/tags`, { tags: [`${longest}雨`] })).status).toBe(400)
  await send('POST', `/media/${ids[1]}/tags`, { tags: [longest] })
  const removal = await send('DELETE', `/media/${ids[1]}/tags/${encodeURIComponent(longest)}`)
  expect(removal.body).toEqual({ tags: ['Rainy'] })
  // Leaving the archive brings back the status from before, not 'draft'.
  expect((await send('POST', `/media/${ids[0]}/unarchive`)).body.status).toBe('approved')

  const found = await read(`/universes/${universe}/media/search?q=RAIN`)
  // The search ignores case and says why a file matched, here by its tag.
  expect(found).toMatchObject({
    items: [{ id: ids[1], entity_type: 'character', entity_name: 'Ada' }],
    match_by: [{ media_id: ids[1], reasons: ['tag:Rainy'] }],
  })
})

test('a scene keeps its storyboard apart from its gallery', async () => {
  const movie = await create(`/universes/${universe}/movies`, { name: 'Salt' })
  const scenes = `/universes/${universe}/movies/${movie}/scenes`
  const scene = `${scenes}/${await create(scenes, { title: 'The pier' })}`
  const { url } = (await upload(`${scene}/media`, { target: 'storyboard' })).body
  await upload(`${scene}/media`, { target: 'gallery' })
  // An entry that is not a list is refused, and the scene is left as it was.
  expect((await send('PUT', scene, { storyboard_image_urls: [[url], null] })).status).toBe(400)
  // The prefixed form must be stored as the plain address, and the other picture shows that
  // removal touches only the file that is named.
  await send('PUT', scene, { storyboard_image_urls: [[`/api${url}`, '/images/other.png'], [url]] })
  expect(await read(scene)).toMatchObject({ storyboard_urls: [url], gallery_images: [expect.any(String)] })
  await send('DELETE', `${scene}/media`, { file_path: url, media_type: 'image' })
  // The picture is gone from both rows, but the emptied second row stays, so later rows would keep
  // their position. The gallery upload is untouched.
  expect(await read(scene)).toMatchObject({
    storyboard_urls: [],
    storyboard_image_urls: [['/images/other.png'], []],
    gallery_images: [expect.any(String)],
  })
})

test('a file tells which scenes and Cuts use it, and its takes go with it', async () => {
  const movie = `/universes/${universe}/movies/${await create(`/universes/${universe}/movies`, { name: 'Salt' })}`
  const scene = `${movie}/scenes/${await create(`${movie}/scenes`, { title: 'The pier' })}`
  const { id: board } = (await send('POST', `${scene}/storyboards`, { name: 'Sequence 1' })).body.data
  const { id: shot } = (await send('POST', `${movie}/storyboards/${board}/shots`, {})).body.data
  // Comes from the inbox and so starts without an owner: the links that are read below stem from
  // the shot and the Cut alone.
  const { media_id: id, url } = (await upload('/inbox', {})).body
  await send('POST', `${movie}/shots/${shot}/media`, { media_asset_id: id, role: 'start_frame' })
  const data = { timeline: {}, media: [{ id: 'clip', type: 'image', url }] }
  await send('POST', `${movie}/cuts`, { id: randomUUID(), name: 'Night cut', data })
  // Use in a shot counts as a link to its scene, while a Cut that only holds the address in its
  // data is listed as a mention.
  expect(await read(`/media/${id}`)).toMatchObject({
    links: [{ entity_name: 'The pier', link_kind: 'storyboard' }],
    mentioned_by: [{ name: 'Night cut' }],
  })
  await send('DELETE', '/upload', { filePath: url })
  // The shot itself outlives the file and only loses its medium.
  expect((await read(`${movie}/storyboards/${board}`)).data.shots).toMatchObject([{ media: [] }])
})

test('what lies in the inbox leaves it for the place that it is promoted to', async () => {
  const [first, second] = [await upload('/inbox', {}), await upload('/inbox', {})]
  const items = async () => ((await read('/inbox')).items as { id: string }[]).map(({ id }) => id)
  // The whole inbox is compared, newest first, so files that other tests put there must be gone by
  // now.
  expect(await items()).toEqual([second.body.media_id, first.body.media_id])
  const ada = await character('Ada')
  await send('POST', `/inbox/${first.body.media_id}/promote`, {
    universe_id: universe,
    entity_type: 'character',
    entity_id: ada,
    as_profile: true,
  })
  expect(await items()).toEqual([second.body.media_id])
  // Promotion as the profile fills the gallery too.
  expect(await read(`/universes/${universe}/characters/${ada}`)).toMatchObject({
    profile_image: first.body.url,
    gallery_images: [first.body.url],
  })
  // Once promoted, the file can no longer be deleted by way of the inbox.
  expect((await send('DELETE', `/inbox/${first.body.media_id}`)).status).toBe(404)
})

test('a collection counts its members, also when one is deleted, and general ones are offered everywhere', async () => {
  const url = await uploadFor(await character('Ada'))
  const { id } = await resolve(url)
  const board = await create('/collections', { name: 'Openings', universe_id: universe })
  await send('POST', `/collections/${board}/media`, { media_id: id })
  // Added twice on purpose: the count below has to stay at 1.
  await send('POST', `/collections/${board}/media`, { media_id: id })
  expect(await read(`/collections?universe_id=${universe}`)).toMatchObject({
    collections: [
      { id: board, member_count: 1, universe_id: universe, preview_media: [{ canonical_url: url }] },
    ],
  })
  expect((await read(`/media/${id}`)).collection_ids).toEqual([board])
  // Belongs to another universe, so it must be missing from what is offered below.
  await create('/collections', {
    name: 'Elsewhere',
    universe_id: await create('/universes', { name: 'Far' }),
  })
  const general = await create('/collections', { name: 'Anywhere' })
  const offered = (await read(`/collections?universe_id=${universe}`)).collections
  // The collection without a universe is offered beside the universe's own.
  expect(offered.map((collection: { id: string }) => collection.id)).toEqual([general, board])
  await send('DELETE', '/upload', { filePath: url })
  expect(await read(`/collections/${board}`)).toMatchObject({ collection: { member_count: 0 }, members: [] })
})

test('all files are packed into one archive', async () => {
  const bo = await cloud.signIn('bo@example.com')
  // Someone without files is refused at once, and no job is started for them.
  expect((await bo('POST', '/media/exports', { scope: 'all' })).status).toBe(400)
  const started = await send('POST', '/media/exports', { scope: 'all' })
  // Packing runs in the background, so the status is asked for again and again, with more time
  // than a poll usually gets.
  const followed = await expect
    .poll(async () => (await read(`/media/exports/${started.body.id}`)).status, { timeout: 10_000 })
    .toBe('ready')
    .then(() => read(`/media/exports/${started.body.id}`))
  const archive = await fetch(cloud.origin + followed.download_url, { headers: { cookie: send.cookie } })
  const bytes = Buffer.from(await archive.arrayBuffer())
  expect(archive.headers.get('content-disposition')).toContain('.zip')
  expect(bytes.length).toBe(followed.total_bytes)
  // A ZIP file with entries begins with these four bytes.
  expect(bytes.subarray(0, 4).toString('latin1')).toBe('PK\u0003\u0004')
  // Uploads share one name, so the archive has to number them. Names stand in a ZIP as plain bytes
  // and can be searched for.
  expect(bytes.includes('Harbour at dusk (2).png')).toBe(true)
  // The picture is found byte for byte, so it was packed without being compressed again.
  expect(bytes.includes(picture)).toBe(true)
})
