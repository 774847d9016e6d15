/*
 * Tests the prompt requests against a stubbed global fetch: the sentence that a refusal gives, the
 * reading of odd stored fields, and the stop before a request without an id. Each test sets its
 * answer first, and the stub is taken away after it.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { createUserPrompt, deleteUserPrompt, fetchUserPrompts } from './user-prompts'

/**
 * Makes a new Response for each call, since a body can be read only once.
 */
const answer = (body: string, status = 200) =>
  vi.stubGlobal(
    'fetch',
    vi.fn(async () => new Response(body, { status })),
  )
afterEach(() => vi.unstubAllGlobals())

// A 403 has a fixed sentence. Otherwise details goes before error, then comes the raw body, and
// the fallback is left for a blank one.
test.each([
  [403, '{"error":"Forbidden"}', 'Authentication error. Please log in again.'],
  [500, '{"details":"Disk full","error":"Failed"}', 'Disk full'],
  [500, '{"message":"odd"}', '{"message":"odd"}'],
  [502, ' ', 'Failed to create prompt'],
])('a refusal with %i and %j says %j', async (status, body, sentence) => {
  answer(body, status)
  await expect(createUserPrompt({ title: 'Fog', type: 'text' })).rejects.toThrow(sentence)
})

// Numbers become text, so 400 reads "400"; null, and a list or text where another shape belongs,
// are dropped.
test.each([
  [{ title: null, tags: null, structuredPrompt: { camera: null, scene: 'Fog' } }, { scene: 'Fog' }],
  [
    {
      structuredPrompt: {
        scene: 42,
        style: ['Noir'],
        characters: 'Tove',
        camera: { lens: '35mm', iso: 400 },
      },
    },
    { scene: '42', camera: { lens: '35mm', iso: '400' } },
  ],
  [
    { structuredPrompt: { items: [null, { item: 'Lamp' }], colorPalette: ['red', {}], camera: 'any' } },
    { items: [{ item: 'Lamp' }], colorPalette: ['red'] },
  ],
])('of the stored %j, all that can be shown is read', async (fields, structuredPrompt) => {
  answer(JSON.stringify([{ id: '1', type: 'image', ...fields }]))
  expect(await fetchUserPrompts()).toEqual([{ id: '1', title: '', type: 'image', structuredPrompt }])
})

test('deleting a prompt without an id asks for nothing', async () => {
  // Stubbed although no answer is needed: the last check works only on a mock.
  answer('')
  await expect(deleteUserPrompt(' ')).rejects.toThrow('Prompt ID is missing')
  expect(fetch).not.toHaveBeenCalled()
})
