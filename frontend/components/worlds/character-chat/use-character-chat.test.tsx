// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { act, cleanup, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { saveEverything } from '@/frontend/lib/autosave/unsaved-work'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import type { Character } from '@/frontend/lib/records/entity-records'
import { sessionClearedEvent } from '@/frontend/lib/session/desktop-session'
import { conversationsKey } from '@/frontend/lib/worlds/entities/use-character-conversations'
import { useCharacterChat } from './use-character-chat'

// The gate reports a signed-in person in each test, so no real session is needed.
vi.mock('@/frontend/lib/session/session-gate', () => ({ useSessionGate: () => ({ isSignedIn: true }) }))
vi.mock('@/frontend/components/ui/toast', () => ({ toast: { error: vi.fn() } }))

/**
 * Only the two fields that the tests compare. What the chat stores also has a `created_at`, which
 * the casts let through.
 */
type Message = { role: string; content: string }

/** Keeps conversations as the service does. `beforeAnswer` holds an answer back, or replaces it. */
let talks: { id: string; title: string; messages: Message[] }[]
/**
 * Gets the method and the address without its query, such as `POST /api/ai/chat`. Undefined lets
 * the answer through that was already made.
 */
let beforeAnswer: (request: string) => Promise<Response | undefined> | undefined
/**
 * The messages of each request for an answer, oldest first. Their number gives the answer its
 * text.
 */
let asked: Message[][]

/**
 * Changes `talks` before `beforeAnswer` is asked, so a request whose response is held back or
 * replaced has had its effect all the same.
 */
async function answer(address: string, body: Record<string, unknown>, method: string): Promise<Response> {
  // An address that ends in `conversations/a/messages` gives the id `a` and `/messages`. One that
  // ends in `conversations` gives neither, and so does one that doesn't match, thanks to the empty
  // array.
  const [, id, messages] = /conversations(?:\/([^/]+))?(\/messages)?$/.exec(address) ?? []
  const talk = talks.find((each) => each.id === id)
  if (address === '/api/ai/chat') {
    // Pushed before the length is read, so the first answer is `Answer 1`.
    asked.push(body.messages as Message[])
    return Response.json({ response: `Answer ${asked.length}` })
  }
  if (address === '/api/universes/u') return Response.json({ id: 'u', name: 'Harbour' })
  if (method === 'POST' && !id) {
    // The id comes from how many there are: the first one begun in an empty list is `new-0`.
    const begun = { id: `new-${talks.length}`, title: String(body.title), messages: [] }
    // Put in front, because the chat opens the first of the list when none is chosen.
    talks.unshift(begun)
    return Response.json(begun)
  }
  // The list leaves the messages out, so the chat has to read each conversation by itself.
  if (!id) return Response.json(talks.map((each) => ({ id: each.id, title: each.title })))
  // From here on an id was given. One that was deleted, or never was, ends here and changes
  // nothing.
  if (!talk) return Response.json({ message: 'Gone.' }, { status: 404 })
  if (messages) talk.messages.push(body as unknown as Message)
  if (method === 'PUT') talk.title = String(body.title)
  if (method === 'DELETE') talks = talks.filter((each) => each !== talk)
  return Response.json(structuredClone(talk))
}

let client: QueryClient
let number = 0
beforeEach(() => {
  vi.spyOn(console, 'error').mockReturnValue()
  // A new client empties the cache between tests. Without retries a failed read is an error at
  // once.
  client = new QueryClient({ defaultOptions: { queries: { retry: false } } })
  talks = []
  asked = []
  beforeAnswer = () => undefined
  // The answer is made first and `beforeAnswer` is awaited second. That order lets a test hold
  // back a response that is out of date by the time it arrives.
  vi.stubGlobal('fetch', async (target: string, init: RequestInit = {}) => {
    const address = target.replace(/\?.*/, '')
    const method = init.method ?? 'GET'
    const made = await answer(address, init.body ? JSON.parse(init.body as string) : {}, method)
    return (await beforeAnswer(`${method} ${address}`)) ?? made
  })
})
afterEach(cleanup)

/** Another character each time: what is under way in a chat outlasts its page. */
function openChat() {
  const character = { id: `c${number++}`, name: 'Tove' } as Character
  const chat = renderQueryHook(client, () => useCharacterChat('u', character))
  // Settles when sending is over. A test that holds the answer back must keep the promise and
  // await it after letting go, or it would wait forever.
  const say = async (text: string) => {
    act(() => chat.current.setDraft(text))
    await act(() => chat.current.send())
  }
  return { chat, say, character }
}

const texts = (messages: readonly Message[]) => messages.map(({ content }) => content)

/** Holds the next such request back until it is let go. */
function hold(request: RegExp) {
  let letGo: (answer: undefined) => void
  // The executor runs at once, so `letGo` is set before the function below can be called.
  const held = new Promise<undefined>((resolve) => {
    letGo = resolve
  })
  beforeAnswer = (sent) => {
    if (!request.test(sent)) return undefined
    // Only the first match is held. Whatever is sent after it passes, even if it matches too.
    beforeAnswer = () => undefined
    return held
  }
  return () => letGo(undefined)
}

test('an answer belongs to the conversation that was asked, whichever is open by then', async () => {
  talks = [
    { id: 'a', title: 'Lamps', messages: [{ role: 'user', content: 'Old' }] },
    { id: 'b', title: 'Rain', messages: [{ role: 'user', content: 'Other' }] },
  ]
  const { chat, say } = openChat()
  await waitFor(() => expect(texts(chat.current.messages)).toEqual(['Old']))
  // Only the response is held: the question reaches `asked`, which is how the test knows that the
  // chat is waiting.
  const letGo = hold(/ai\/chat/)
  const sending = say('How many?')
  await waitFor(() => expect(asked).toHaveLength(1))
  act(() => chat.current.select('b'))
  await waitFor(() => expect(texts(chat.current.messages)).toEqual(['Other']))
  // Answering is kept for each conversation, so the one that was opened meanwhile shows none of
  // it.
  expect(chat.current.isAnswering).toBe(false)
  letGo()
  await sending
  expect(texts(chat.current.messages)).toEqual(['Other'])
  act(() => chat.current.select('a'))
  await waitFor(() => expect(texts(chat.current.messages)).toEqual(['Old', 'How many?', 'Answer 1']))
  // The first has its old message, the question and the answer. The second still has its one.
  expect(talks.map(({ messages }) => messages.length)).toEqual([3, 1])
})

test('what is written to a character waits for whoever signs out, who is asked about it', async () => {
  const { chat, character } = openChat()
  act(() => chat.current.setDraft('How many?'))
  // False, as there is a draft that nobody has sent.
  expect(await saveEverything()).toBe(false)
  cleanup()
  dispatchEvent(new Event(sessionClearedEvent))
  // The same character on a new page, after the first was unmounted and the session cleared: the
  // draft lives outside the component.
  const again = renderQueryHook(client, () => useCharacterChat('u', character))
  expect(again.current.draft).toBe('How many?')
  act(() => again.current.setDraft(''))
  expect(await saveEverything()).toBe(true)
})

test('a conversation that could not be read is read before anything is said in it', async () => {
  talks = [{ id: 'a', title: 'Lamps', messages: [{ role: 'user', content: 'Old' }] }]
  // Fails the reading of the conversation, but not the list, so the chat knows that it exists and
  // not what is in it.
  beforeAnswer = async (sent) =>
    sent.endsWith('conversations/a') ? new Response('', { status: 429 }) : undefined
  const { chat, say } = openChat()
  await waitFor(() => expect(chat.current.query.isError).toBe(true))

  await say('Still there?')
  // Reading fails again within `send`, before anything is stored: one message as before, and the
  // words are back in the draft.
  expect([talks[0]?.messages.length, chat.current.hasFailed, chat.current.draft]).toEqual([
    1,
    true,
    'Still there?',
  ])

  beforeAnswer = () => undefined
  // Sends without typing, from the draft that was put back.
  await act(() => chat.current.send())
  expect(asked.map(texts)).toEqual([['Old', 'Still there?']])
  // The old message was read first, so this question isn't taken for the first one and the title
  // stays.
  expect(talks[0]?.title).toBe('Lamps')
})

test('after a failed answer, only what is stored goes out with the next question', async () => {
  const { chat, say } = openChat()
  await waitFor(() => expect(chat.current.query.isLoading).toBe(false))
  beforeAnswer = async (sent) => (sent.includes('ai/chat') ? new Response('', { status: 500 }) : undefined)
  await say('How many lamps does the whole town have?')
  await waitFor(() => expect(texts(chat.current.messages)).toHaveLength(1))
  // The draft stays empty because the question itself was stored; only its answer is missing.
  expect([chat.current.hasFailed, chat.current.draft]).toEqual([true, ''])
  // The question has 40 characters, more than 30, so its first 27 and three dots make the title.
  expect(talks[0]?.title).toBe('How many lamps does the who...')

  beforeAnswer = () => undefined
  await say('Hello?')
  // Two questions in a row: the first was stored, and no answer stands between them.
  expect(asked.at(-1)?.map(({ role }) => role)).toEqual(['user', 'user'])
  expect(chat.current.hasFailed).toBe(false)
})

test('a list that was asked for before a conversation began takes nothing away', async () => {
  const { chat, say, character } = openChat()
  await waitFor(() => expect(chat.current.query.isLoading).toBe(false))
  // The held list was made while there were no conversations. It arrives, empty, after one has
  // begun.
  const letGo = hold(/GET .*conversations$/)
  void client.invalidateQueries({ queryKey: conversationsKey('u', character.id) })
  await say('Hello')
  await act(async () => letGo())
  await waitFor(() => expect(texts(chat.current.messages)).toEqual(['Hello', 'Answer 1']))
  expect(chat.current.open?.title).toBe('Hello')
})

test('a conversation that is deleted while it is being answered stays away', async () => {
  talks = [
    { id: 'a', title: 'Lamps', messages: [] },
    { id: 'b', title: 'Rain', messages: [] },
  ]
  const { chat, say } = openChat()
  await waitFor(() => expect(chat.current.query.isLoading).toBe(false))
  const letGo = hold(/ai\/chat/)
  const sending = say('How many?')
  await waitFor(() => expect(asked).toHaveLength(1))
  // By now the question is stored and only the answer is awaited, so storing that answer meets a
  // 404.
  await act(() => chat.current.deleteConversation('a'))
  letGo()
  await sending
  await waitFor(() => expect(chat.current.conversations.map(({ id }) => id)).toEqual(['b']))
  // Nobody is told of a failure in a conversation that they deleted, and the next one is open.
  expect([chat.current.open?.id, chat.current.hasFailed]).toEqual(['b', false])
})

test('words for a conversation that was deleted elsewhere come back', async () => {
  talks = [{ id: 'a', title: 'Lamps', messages: [] }]
  beforeAnswer = async (sent) => (sent.endsWith('/a') ? new Response('', { status: 429 }) : undefined)
  const { chat, say } = openChat()
  await waitFor(() => expect(chat.current.query.isError).toBe(true))
  beforeAnswer = () => undefined
  // Emptied behind the chat's back: its cached list still has the conversation when the words are
  // sent.
  talks = []
  await say('Still there?')
  expect([chat.current.open, chat.current.draft]).toEqual([undefined, 'Still there?'])
})

test('an answer that could not be stored is stored before the next question', async () => {
  const { chat, say } = openChat()
  await waitFor(() => expect(chat.current.query.isLoading).toBe(false))
  let stored = 0
  beforeAnswer = async (sent) => {
    // Counts only requests that store a message. The first is the question, the second its answer,
    // and that one fails.
    if (!sent.endsWith('/messages') || ++stored !== 2) return undefined
    // `answer` has already stored it, so it's taken out again to make the failure real.
    talks[0]?.messages.pop()
    return new Response('', { status: 500 })
  }
  await say('How many?')
  await waitFor(() => expect(texts(chat.current.messages)).toEqual(['How many?', 'Answer 1']))
  expect(chat.current.hasFailed).toBe(true)
  await say('Sure?')
  const all = ['How many?', 'Answer 1', 'Sure?', 'Answer 2']
  await waitFor(() => expect(texts(chat.current.messages)).toEqual(all))
  // The first answer is stored ahead of the second question, so the order holds in the service,
  // and the second request carries all three messages up to that question.
  expect([texts(talks[0]?.messages ?? []), texts(asked.at(-1) ?? [])]).toEqual([all, all.slice(0, 3)])
})
