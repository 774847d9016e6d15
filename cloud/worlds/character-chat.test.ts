/*
 * Talks with a character through the service and expects exact answers, and checks separately how
 * conversations are stored. The answers all come from the record of one character, made once
 * before the tests. Each question brings its whole talk along, so the chat tests need no stored
 * conversation.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestCloud, type TestCloud } from '../test-cloud'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
let universeId: string
let characterId: string

beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
  universeId = (await send('POST', '/universes', { name: 'Harbour' })).body.id
  // The expected answers below quote these texts: the nets and the knife from the description, the
  // fear, the mood, and the knowledge to be kept back. Changing one means changing its answer.
  const ines = {
    name: 'Ines Vale',
    description: `Ines mends nets because her father did. She keeps a knife in her boot.

She sank the Petrel, and nobody saw it.`,
    gender: 'female',
    speech_style: 'Short sentences',
    fear: 'Still water',
    ai_profile: { default_mood: 'Wary', forbidden_knowledge: 'Who sank the Petrel' },
  }
  characterId = (await send('POST', `/universes/${universeId}/characters`, ines)).body.id
})
afterAll(() => cloud.close())

test('a conversation keeps its messages in their order, and goes with its character', async () => {
  // A character of its own, since this test removes it while the others still need Ines.
  const { id } = (await send('POST', `/universes/${universeId}/characters`, { name: 'Bo' })).body
  const path = `/universes/${universeId}/characters/${id}/conversations`
  const first = (await send('POST', path, { title: 'New Conversation' })).body
  const second = (await send('POST', path, { title: 'Later' })).body
  // Both messages carry the same time, so only the order in which they were sent can put them
  // right.
  const at = '2026-03-05T10:00:00.000Z'
  const asked = { role: 'user', content: 'Where to?', created_at: at }
  await send('POST', `${path}/${first.id}/messages`, asked)
  await send('POST', `${path}/${first.id}/messages`, { ...asked, role: 'assistant', content: 'Out.' })
  expect((await send('POST', `${path}/${first.id}/messages`, { role: 'user', content: ' ' })).status).toBe(
    400,
  )
  await send('PUT', `${path}/${first.id}`, { title: 'Where to?' })

  // A new title doesn't move the first conversation up: the list goes by creation, the newest
  // first.
  const list = (await send('GET', path)).body
  expect(list).toMatchObject([{ id: second.id }, { id: first.id, title: 'Where to?' }])
  // The messages come only when a single conversation is read.
  expect(list[1]).not.toHaveProperty('messages')
  expect((await send('GET', `${path}/${first.id}`)).body.messages).toMatchObject([
    asked,
    { role: 'assistant', content: 'Out.', created_at: at },
  ])
  await send('DELETE', `/universes/${universeId}/characters/${id}`)
  expect((await send('GET', `${path}/${first.id}`)).status).toBe(404)
})

/**
 * The default is looked up at each call, when `beforeAll` has already set `send`. The last message
 * is the one that gets the answer.
 */
const ask = async (content: string, as = send) => {
  const messages = [
    { role: 'assistant', content: 'Yes?' },
    { role: 'user', content },
  ]
  return as('POST', '/ai/chat', { characterId, universeId, entityType: 'character', messages })
}

test.each([
  ['What do you do with nets?', 'I mend nets because my father did. I keep a knife in my boot.'],
  ['What are you afraid of?', 'I’m afraid of still water.'],
  ['How are you?', '*Wary*\n\nAnd you?'],
  ['Did you sink the Petrel?', 'I don’t talk about that. Ask me something else.'],
  ['Was there something that nobody saw?', 'That I can’t tell you.'],
])('asked “%s”, a character says “%s”', async (question, response) => {
  expect((await ask(question)).body).toEqual({ response })
})

test('nobody talks with another person’s characters', async () => {
  // The ids are right, but they belong to the first user.
  expect((await ask('Hello', await cloud.signIn('bo@example.com'))).status).toBe(404)
})
