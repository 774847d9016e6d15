/*
 * Sends malformed uploads, records and page numbers to a running test cloud and expects each to be
 * answered as a mistake of the sender, with a readable sentence where one is checked. A last test
 * stores oddly shaped records and checks that work on their neighbours still succeeds. All tests
 * share one cloud and one signed-in user.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { startTestCloud, type TestCloud } from './test-cloud'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
})
afterAll(() => cloud.close())

/**
 * The head of a form part, up to the empty line after which the file's bytes begin. It lacks the
 * closing --x--, which a case adds unless it wants a broken upload.
 */
const part =
  '--x\r\ncontent-disposition: form-data; name="file"; filename="a.png"\r\ncontent-type: image/png\r\n\r\n'
const form = 'multipart/form-data; boundary=x'
const filmPart = part.replace('a.png', 'a.mp4').replace('image/png', 'video/mp4')
/**
 * Valid JSON with 5000 lists inside each other, so that it is the depth and not the syntax that
 * gets refused.
 */
const nested = `{"name":"Arda","rules":${'['.repeat(5000)}${']'.repeat(5000)}}`

test.each([
  ['an upload that is cut off', '/inbox', form, `${part}half a picture`, 'The upload broke off.'],
  ['a form without a boundary', '/inbox', 'multipart/form-data', part, 'The upload broke off.'],
  [
    'a text that calls itself a picture',
    '/inbox',
    form,
    `${part}text\r\n--x--\r\n`,
    'can’t show this picture',
  ],
  [
    'a text that calls itself a film',
    '/inbox',
    form,
    `${filmPart}text\r\n--x--\r\n`,
    'can’t play this video',
  ],
  ['a record nested thousands deep', '/universes', 'application/json', nested, 'nested too deeply'],
  ['a record that is no text', '/batch', 'application/json', '[{"path":{"toString":7}}]', 'can’t be used'],
  [
    'a name as long as a book',
    '/universes',
    'application/json',
    `{"name":"${'A'.repeat(1001)}"}`,
    'name is too long',
  ],
])('%s is the sender’s fault', async (_case, path, type, body, sentence) => {
  // The spy has to stand before the request goes out. A refusal that also wrote an error to the
  // console would fail the case.
  const logged = vi.spyOn(console, 'error')
  // Uses fetch directly, because these bodies must arrive exactly as written and under their own
  // content type.
  const answer = await fetch(`${cloud.origin}/api${path}`, {
    method: 'POST',
    headers: { cookie: send.cookie, 'content-type': type },
    body,
  })
  expect(answer.status).toBeOneOf([400, 415])
  expect((await answer.json()).message).toContain(sentence)
  expect(logged).not.toHaveBeenCalled()
})

// A huge number, a fraction and a word: each must give 400.
test.each(['/ai/generations?page=1e99', '/feedback?pageSize=0.5', '/media?limit=all'])(
  '%s names no page',
  async (path) => {
    expect((await send('GET', path)).status).toBe(400)
  },
)

test('odd records bring down nothing beside them', async () => {
  const make = async (path: string, fields: object) => {
    const { status, body } = await send('POST', path, fields)
    // Comparing the path along with the status makes a failure name the record that couldn't be
    // made.
    expect([path, status]).toEqual([path, 201])
    return `${path}/${body.id}`
  }
  const world = await make('/universes', { name: 'Odd' })
  const tove = await make(`${world}/characters`, { name: 'Tove' })
  const book = await make(`${world}/books`, { name: 'Book' })
  // The null among the characters must neither stop the chapter from being stored nor the deletion
  // of Tove afterwards.
  await make(`${book}/chapters`, { context: { characters: [null] } })
  expect((await send('DELETE', tove)).status).toBe(204)

  const film = await make(`${world}/movies`, { name: 'Film' })
  // Chosen here, so that the final cut can name the cut whose tracks are an object instead of a
  // list.
  const id = randomUUID()
  await make(`${film}/cuts`, { id, name: 'Cut', data: { timeline: { tracks: {} } } })
  await make(`${film}/final-cuts`, { original_cut_id: id, file_url: '/videos/film.mp4' })
})
