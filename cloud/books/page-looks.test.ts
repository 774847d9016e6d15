/*
 * Tests two things over HTTP against one test cloud: where saved bubble styles can be seen and
 * deleted, and which parts of a story the memory route puts together. Each test signs in and
 * builds its own world first. The order of steps within a test counts, as later lists depend on
 * what was saved or deleted before.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestCloud, type TestCloud } from '../test-cloud'

let cloud: TestCloud
beforeAll(async () => {
  cloud = await startTestCloud()
})
afterAll(() => cloud.close())

test('styles of bubbles show in their book, and those of the library in every book', async () => {
  const send = await cloud.signIn()
  // Gives back the path of the new record, so that further records can be made beneath it.
  const make = async (path: string, fields: object) => `${path}/${(await send('POST', path, fields)).body.id}`
  const world = await make('/universes', { name: 'World' })
  const [one, other] = [
    await make(`${world}/books`, { name: 'A' }),
    await make(`${world}/books`, { name: 'B' }),
  ]
  const save = (name: string, scope: string) =>
    send('POST', `${one}/bubble-styles`, { name, scope, settings: { shape: 'ovalBubble' } })
  const listed = async (book: string) =>
    (await send('GET', `${book}/bubble-styles`)).body.map(
      (style: { name: string; project_id: string | null }) => [style.name, style.project_id],
    )

  const { body: mine } = await save('Loud', 'project')
  const { body: everywhere } = await save('Quiet', 'library')
  // A name of spaces alone is refused and must leave nothing behind, or the lists below would hold
  // a third style.
  expect(await save(' ', 'library')).toEqual({ status: 400, body: 'Give the style a name.' })
  expect(mine.settings).toEqual({ shape: 'ovalBubble' })
  expect(await listed(one)).toEqual([
    ['Loud', one.split('/').at(-1)],
    ['Quiet', null],
  ])
  expect(await listed(other)).toEqual([['Quiet', null]])
  // The style of one book can't be reached through another, while one of the library can be
  // deleted from any book. Only Loud is then left in the first list.
  expect((await send('DELETE', `${other}/bubble-styles/${mine.id}`)).status).toBe(404)
  expect((await send('DELETE', `${other}/bubble-styles/${everywhere.id}`)).status).toBe(204)
  expect(await listed(one)).toHaveLength(1)
})

test('what a story tells so far is remembered by what is asked for', async () => {
  const send = await cloud.signIn()
  const make = async (path: string, fields: object) => (await send('POST', path, fields)).body.id as string
  const universe_id = await make('/universes', { name: 'World' })
  const world = `/universes/${universe_id}`
  const tove = await make(`${world}/characters`, {
    name: 'Tove',
    description: 'She lights every lamp. She hates soup.',
  })
  const project_id = await make(`${world}/books`, { name: 'A', format: 'comic' })
  const chapters = `${world}/books/${project_id}/chapters`
  const first = await make(chapters, { title: 'One' })
  const content = '# Panel 1: Corner\nA lamp is broken.\n**MILO:** It rains.'
  await send('POST', `${chapters}/${first}/script-revisions`, { content })
  const second = await make(chapters, { title: 'Two', description: 'Another lamp.' })
  // The fields in more come last, so they can replace the defaults, as as_of_chapter: 0 does
  // below.
  const remember = async (more: object) => {
    const body = { universe_id, project_id, chapter_id: second, as_of_chapter: 1, query: 'The lamp', ...more }
    return (await send('POST', '/memory/context', body)).body.assembled_content
  }

  // Neither "She hates soup." nor Milo's "It rains." is part of the answer. Both lack the lamp
  // that the query asks for.
  expect(await remember({ character_ids: [tove] })).toBe(
    'One: A lamp is broken.\nTove: She lights every lamp.',
  )
  // With too small a budget the line about Tove is left out whole, not cut short, and the
  // chapter's line stays.
  expect(await remember({ character_ids: [tove], token_budget: 6 })).toBe('One: A lamp is broken.')
  // Chapter One lies beyond this point of the story, so there is nothing to remember and the
  // answer is an empty text.
  expect(await remember({ as_of_chapter: 0 })).toBe('')
})
