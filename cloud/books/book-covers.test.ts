/*
 * Follows the covers of a book through the routes of a running test cloud: when they appear, what
 * they are made from, and which changes they follow. Each test builds its own world and book, lets
 * a first page bring the covers about, and then reads `book_pages` back from the book. The cloud
 * is shared by all tests and closed after the last.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { smallPicture, startTestCloud, type TestCloud } from '../test-cloud'

let cloud: TestCloud
beforeAll(async () => {
  cloud = await startTestCloud()
})
afterAll(() => cloud.close())

test('a book gets covers with its first page, which follow its name until somebody edits them', async () => {
  const send = await cloud.signIn()
  // Gives back the path of the new record, so that calls can be nested: the path of the world
  // becomes the start of that of the book.
  const make = async (path: string, fields: object) => `${path}/${(await send('POST', path, fields)).body.id}`
  const book = await make(`${await make('/universes', { name: 'World' })}/books`, { name: 'The Lamp' })
  const covers = async () => (await send('GET', book)).body.book_pages
  const page = { id: 'p', name: 'Page 1', layers: [] }

  const chapter = await make(`${book}/chapters`, { title: 'One' })
  // A chapter alone is not enough; the covers wait for a page.
  expect(await covers()).toBeUndefined()
  await send('PUT', chapter, { pages: [page] })
  expect(JSON.stringify((await covers()).front_cover)).toContain('The Lamp')

  const mine = { ...page, name: 'Mine' }
  const saveBack = (expected_updated_at: string) =>
    send('PUT', `${book}/pages/back_cover`, { page: mine, expected_updated_at })
  // The time sent must be that of the book as it stands, so a stale one is refused and the one
  // just read is accepted.
  expect((await saveBack('long ago')).status).toBe(409)
  expect((await saveBack((await send('GET', book)).body.updated_at)).status).toBe(200)
  // Only the front and the back can be saved; any other side is not found.
  expect((await send('PUT', `${book}/pages/spine`, { page: mine })).status).toBe(404)
  await send('PUT', `${book}/focal-point`, { focal_point: { x: 20, y: 30 } })
  await send('PUT', book, { name: 'The Bell' })
  const { front_cover, back_cover } = await covers()
  expect(JSON.stringify(front_cover)).toContain('The Bell')
  expect(JSON.stringify(front_cover)).not.toContain('The Lamp')
  // The new name reached the front cover, but the back one was saved by hand and stays.
  expect(back_cover.name).toBe('Mine')
})

test('a chapter that opens with a cover gives it to its book', async () => {
  const send = await cloud.signIn()
  const make = async (path: string, fields: object) => `${path}/${(await send('POST', path, fields)).body.id}`
  const book = await make(`${await make('/universes', { name: 'World' })}/books`, { name: 'The Lamp' })
  // The page named "Cover" is taken over as it is, with its id, instead of a front cover being
  // made.
  await make(`${book}/chapters`, { pages: [{ id: 'old', name: 'Cover' }, { id: 'p' }] })
  const { front_cover } = (await send('GET', book)).body.book_pages
  expect(front_cover).toMatchObject({ id: 'old', metadata: { role: 'front_cover' } })
})

test('a finished front cover becomes the picture of its book, and isn’t laid into itself later', async () => {
  const send = await cloud.signIn()
  const make = async (path: string, fields: object) => `${path}/${(await send('POST', path, fields)).body.id}`
  const universe = await make('/universes', { name: 'World' })
  const book = await make(`${universe}/books`, { name: 'The Lamp' })
  await make(`${book}/chapters`, { pages: [{ id: 'p' }] })
  // The upload wants bare ids, which are the last parts of the paths.
  const [universeId, entityId] = [universe, book].map((path) => path.split('/').at(-1) ?? '')
  const { body: file } = await send.upload('/upload', await smallPicture(), {
    entityType: 'book',
    entityId: entityId ?? '',
    universeId: universeId ?? '',
  })
  const choose = (image_url: string) => send('PUT', `${book}/cover-image`, { image_url })

  // An address that belongs to no stored picture of the user is refused.
  expect((await choose('https://example.com/a.png')).status).toBe(400)
  expect((await choose(file.url)).body.profile_image).toBe(file.url)
  // Renaming would normally remake an untouched front cover, with the book’s picture in it.
  // Choosing the picture has marked this one as finished, so it must not contain the address.
  const { body } = await send('PUT', book, { name: 'The Bell' })
  expect(JSON.stringify(body.book_pages.front_cover)).not.toContain(file.url)
})

test('the picture of a comic lies behind its front cover, with its chosen part in view', async () => {
  const send = await cloud.signIn()
  const make = async (path: string, fields: object) => `${path}/${(await send('POST', path, fields)).body.id}`
  const universe = await make('/universes', { name: 'World' })
  const book = await make(`${universe}/books`, { name: 'The Lamp', format: 'comic' })
  const [universeId = '', entityId = ''] = [universe, book].map((path) => path.split('/').at(-1))
  const { body: file } = await send.upload('/upload', await smallPicture(), {
    entityType: 'book',
    entityId,
    universeId,
  })
  // Picture and focal point are set before there is a page, so the cover is made with both from
  // the start: x 20 and y 30 become the position of its background.
  await send('PUT', book, { profile_image: file.url })
  await send('PUT', `${book}/focal-point`, { focal_point: { x: 20, y: 30 } })
  await make(`${book}/chapters`, { pages: [{ id: 'p' }] })
  const { front_cover } = (await send('GET', book)).body.book_pages
  expect(front_cover.background).toMatchObject({
    type: 'image',
    imageUrl: file.url,
    imagePositionX: 20,
    imagePositionY: 30,
  })
})
