/*
 * Checks how calls for stored prompts word a refusal, read records with gaps and treat a blank id.
 * Each test puts its own canned answer in place of the global `fetch`, so nothing reaches a
 * network, and the stub is removed after each test.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { createUserPrompt, deleteUserPrompt, fetchUserPrompts } from './user-prompts'

const answer = (body: string, status = 200) =>
  vi.stubGlobal(
    'fetch',
    vi.fn(async () => new Response(body, { status })),
  )
afterEach(() => vi.unstubAllGlobals())

// The rows show an order: 403 has a fixed sentence, `details` goes before `error`, a body with
// neither is shown raw, and a blank one leaves the general sentence.
test.each([
  [403, '{"error":"Forbidden"}', 'Authentication error. Please log in again.'],
  [500, '{"details":"Disk full","error":"Failed"}', 'Disk full'],
  [500, '{"message":"odd"}', '{"message":"odd"}'],
  [502, ' ', 'Failed to create prompt'],
])('a refusal with %i and %j says %j', async (status, body, sentence) => {
  answer(body, status)
  await expect(createUserPrompt({ title: 'Fog', type: 'text' })).rejects.toThrow(sentence)
})

test('stored prompts with gaps are read', async () => {
  answer(
    '[{"id":"1","title":null,"type":"image","tags":null,"structuredPrompt":{"camera":null,"scene":"Fog"}}]',
  )
  expect(await fetchUserPrompts()).toEqual([
    { id: '1', title: '', type: 'image', structuredPrompt: { scene: 'Fog' } },
  ])
})

test('deleting a prompt without an id asks for nothing', async () => {
  answer('')
  await expect(deleteUserPrompt(' ')).rejects.toThrow('Prompt ID is missing')
  expect(fetch).not.toHaveBeenCalled()
})
