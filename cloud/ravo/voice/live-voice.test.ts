/*
 * Tests the routes behind spoken chat: transcripts, tools and calls. All tests share one test
 * cloud, and each signs in for itself before it sends anything.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestCloud, type TestCloud } from '@/cloud/test-cloud'

let cloud: TestCloud
beforeAll(async () => {
  cloud = await startTestCloud()
})
afterAll(() => cloud.close())

test('spoken lines join one chat in their order', async () => {
  const send = await cloud.signIn()
  const say = (conversationId: string | undefined, role: string, content: string) =>
    send('POST', '/agent/realtime/transcript', { conversationId, role, content })
  // The first line goes out without a conversation. The answer brings the id that the second line
  // needs to join it.
  const { conversationId } = (await say(undefined, 'user', 'Who is Tove?')).body
  await say(conversationId, 'assistant', 'She lights the lamps.')
  const chat = await send('GET', `/agent/conversations/${conversationId}`)
  expect(chat.body).toMatchObject({
    title: 'Who is Tove?',
    messages: [{ content: 'Who is Tove?' }, { content: 'She lights the lamps.' }],
  })
})

test('a voice may use the tools that Ravo has, and no others', async () => {
  const send = await cloud.signIn()
  const call = (name: string) =>
    send('POST', '/agent/realtime/tool', { callId: '1', name, arguments: { name: 'Saltmere' } })
  expect((await call('create_universe')).body).toMatchObject({ name: 'Saltmere' })
  // Every plain object inherits a `constructor`, so a bare lookup in the table of tools would find
  // something under this name.
  expect((await call('constructor')).status).toBe(404)
})

test('a call is for whoever has asked for it, once', async () => {
  const [ada, ben] = [await cloud.signIn(), await cloud.signIn('ben@example.com')]
  const { calls_path: path } = (await ada('POST', '/agent/realtime/session', {})).body
  const call = path.replace('/api', '')
  // The order matters. Ben's try must leave the call in place, as `takeCall` compares the person
  // before it deletes. Ada's first try uses the call up although its offer can't be read, so her
  // second finds none.
  expect((await ben('POST', call, { sdp: 'v=0' })).status).toBe(404)
  expect((await ada('POST', call, { sdp: 'Hello?' })).status).toBe(400)
  expect((await ada('POST', call, { sdp: 'v=0' })).status).toBe(404)
  expect((await ada('POST', '/ai/chat/realtime/session', { characterId: 'new' })).status).toBe(404)
})
