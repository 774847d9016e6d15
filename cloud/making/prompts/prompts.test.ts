/*
 * Runs the routes for saved prompts against one test cloud that all tests here share. One test
 * takes two prompts through creating, replacing, listing and deleting, and lets a second person
 * try the same id. The other sends prompts that must be refused.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestCloud, type TestCloud } from '@/cloud/test-cloud'

let cloud: TestCloud
beforeAll(async () => {
  cloud = await startTestCloud()
})
afterAll(() => cloud.close())

test('a saved prompt holds exactly what was last sent, for its owner alone', async () => {
  const send = await cloud.signIn()
  const first = (await send('POST', '/user/prompts', { title: 'Fog', type: 'text', category: 'Theme' })).body
  const second = (await send('POST', '/user/prompts', { title: 'Rain', type: 'image', own: 1 })).body
  // A field that the routes have no rule for, such as own, must come back as it was sent.
  expect(second).toEqual({
    id: expect.any(String),
    title: 'Rain',
    type: 'image',
    own: 1,
    created_at: expect.any(String),
    updated_at: expect.any(String),
  })

  // The id and created_at sent here must not replace the stored ones, and the undefined category
  // stands for a field left out.
  const sent = { ...first, id: 'another', created_at: 'never', title: 'Mist', category: undefined }
  const changed = await send('PUT', `/user/prompts?id=${first.id}`, sent)
  expect(changed.body).toMatchObject({ id: first.id, title: 'Mist', created_at: first.created_at })
  expect(changed.body).not.toHaveProperty('category')
  // The newest comes first by creation: changing the older prompt doesn't move it up.
  expect((await send('GET', '/user/prompts')).body).toEqual([second, changed.body])

  const other = await cloud.signIn('bo@example.com')
  expect((await other('PUT', `/user/prompts?id=${first.id}`, sent)).status).toBe(404)
  expect((await other('DELETE', `/user/prompts?id=${first.id}`)).status).toBe(404)
  expect((await other('GET', '/user/prompts')).body).toEqual([])
  // The 204 also shows that the other person's DELETE left the prompt in place.
  expect((await send('DELETE', `/user/prompts?id=${first.id}`)).status).toBe(204)
  expect((await send('GET', '/user/prompts')).body).toEqual([second])
})

// A blank title must be refused just like a missing one.
test.each([
  [{ title: ' ', type: 'text' }, 'Give the prompt a name.'],
  [{ type: 'text' }, 'Give the prompt a name.'],
  [{ title: 'Smell', type: 'scent' }, 'A prompt is for text, images, videos, audio or 3D.'],
])('%j is refused with a sentence', async (prompt, sentence) => {
  const send = await cloud.signIn()
  const refused = await send('POST', '/user/prompts', prompt)
  expect(refused.status).toBe(400)
  expect(JSON.stringify(refused.body)).toContain(sentence)
})
