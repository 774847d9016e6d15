/*
 * Asks the chat for drawings while the page of one character is open, and compares the prompts
 * that wait for a model. This runs the whole way from the message to the names that replace
 * pronouns.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestCloud, type TestCloud } from '@/cloud/test-cloud'
import type { AgentChatResult } from '@/frontend/lib/ravo/chat/agent-records'

let cloud: TestCloud
let ask: (message: string) => Promise<AgentChatResult>

beforeAll(async () => {
  cloud = await startTestCloud()
  const ada = await cloud.signIn()
  const { id: universeId } = (await ada('POST', '/universes', { name: 'Emberlane' })).body
  const create = async (name: string) =>
    (await ada('POST', `/universes/${universeId}/characters`, { name })).body.id as string
  // Sent with each message, so “her” can only be understood as Vesper.
  const focusContext = { universeId, entityType: 'character', entityId: await create('Vesper') }
  await create('Milo Fenn')
  ask = async (message) => (await ada('POST', '/agent/chat', { message, universeId, focusContext })).body
})
afterAll(() => cloud.close())

test.each([
  ['Draw her with Milo', ['Vesper with Milo']],
  ['Draw Milo in his kitchen', ['Milo in his kitchen']],
  ['Draw two pictures of her and one of Milo', ['Vesper', 'Vesper', 'Milo']],
  ['Draw this place at night', undefined],
])('on the page of Vesper: %s', async (message, prompts) => {
  const { actions = [] } = await ask(message)
  // Each picture waits by itself: the price beside a model is multiplied by them.
  const { pending_generations: pending } = (actions[0]?.data ?? {}) as {
    pending_generations?: { prompt: string }[]
  }
  // Order and number count, too: two of her and one of Milo are three entries. A place that nobody
  // named leaves no pending pictures, hence undefined.
  expect(pending?.map(({ prompt }) => prompt)).toEqual(prompts)
})
