/*
 * Saves a version of a book, then changes the book, deletes a chapter and saves another. The first
 * version must still give back the old name, covers and chapters. It also checks the counts, the
 * order of the list and the removal.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestCloud, type TestCloud } from '../test-cloud'

let cloud: TestCloud
beforeAll(async () => {
  cloud = await startTestCloud()
})
afterAll(() => cloud.close())

test('a version keeps the book as it was, whatever becomes of its chapters and covers', async () => {
  const send = await cloud.signIn()
  const make = async (path: string, fields: object) =>
    (await send('POST', path, fields)).body as { id: string }
  const world = `/universes/${(await make('/universes', { name: 'World' })).id}`
  const page = { id: 'p', name: 'Page 1', order: 0, layers: [] }
  const pages = { front_cover: { ...page, name: 'Cover' }, back_cover: null }
  const book = `${world}/books/${(await make(`${world}/books`, { name: 'The Lamp', book_pages: pages })).id}`
  const chapter = await make(`${book}/chapters`, { title: 'One', pages: [page, page] })
  await make(`${book}/chapters`, { title: 'Not laid out' })

  const first = await send('POST', `${book}/versions`, { name: '  ' })
  // A name of blanks becomes "Version 1". Only the chapter with pages is counted, and its two
  // pages and the front cover make three; the back cover is null.
  expect(first).toMatchObject({
    status: 201,
    body: { name: 'Version 1', project_name: 'The Lamp', chapter_count: 1, page_count: 3 },
  })
  await send('PUT', book, { name: 'The Bell', book_pages: null })
  await send('DELETE', `${book}/chapters/${chapter.id}`)
  await make(`${book}/versions`, { name: 'Second print' })

  const { body: list } = await send('GET', `${book}/versions`)
  // The newest comes first. It has no pages, since the covers and the only chapter that was laid
  // out are gone.
  expect(list).toMatchObject([{ name: 'Second print', page_count: 0 }, { name: 'Version 1' }])
  expect(list[1]).not.toHaveProperty('chapters')

  const version = `${book}/versions/${first.body.id}`
  // The deleted chapter is still here, as is the one without pages, which the count left out.
  expect((await send('GET', version)).body).toMatchObject({
    id: first.body.id,
    project_name: 'The Lamp',
    chapters: [{ id: chapter.id, title: 'One', order: 0, pages: [page, page] }, { title: 'Not laid out' }],
    book_pages: pages,
  })
  expect((await send('DELETE', version)).status).toBe(204)
  expect((await send('GET', version)).status).toBe(404)
})
