// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest'
import { queryClient } from '@/frontend/lib/cache/query-client'
import { englishTranslator as copy } from '@/frontend/lib/language/translator'
import type { AgentChatRequest } from './agent-records'
import { agentConversationsKey, createRavoChat } from './ravo-chat'
import { readMessage } from './read-message'

/**
 * What the stubbed service answers in one test.
 */
interface Service {
  /** What a message is answered with. */
  reply?: (request: AgentChatRequest) => string | Promise<string>
  /**
   * The state given for every operation that is asked after, whatever its id.
   */
  operation?: object
}

/**
 * Replaces `fetch` before the chat is created, because creating it may at once read the chat that
 * was remembered. Requests to the stream are recorded in `asked`; anything else that isn't an
 * operation is answered with an empty chat called `kept`.
 */
function chatWith({ reply = () => '', operation = {} }: Service) {
  const asked: AgentChatRequest[] = []
  vi.stubGlobal('fetch', async (address: string, init?: RequestInit) => {
    if (address.includes('/operations/')) return Response.json({ data: operation })
    if (!address.endsWith('/chat/stream')) return Response.json({ id: 'kept', messages: [] })
    const request = JSON.parse(init?.body as string) as AgentChatRequest
    asked.push(request)
    return new Response(await reply(request))
  })
  return { asked, chat: createRavoChat('ada') }
}

const telling = { copy, report: () => undefined }
/**
 * One event of the stream as the service would write it. The blank line at the end closes it.
 */
const event = (type: string, data: object) => `event: ${type}\ndata: ${JSON.stringify(data)}\n\n`
const begun = event('conversation', { conversationId: 'c' })

// A chat id left by an earlier test would be opened as soon as the next chat is created.
beforeEach(() => localStorage.clear())

test('a reply that breaks off belongs to its chat, which is taken up again', async () => {
  // The `conversation` event arrives before the error, which proves that the message was heard. So
  // it isn't marked as unsent, and a retry asks to resume in chat `c` instead of repeating it.
  const { chat, asked } = chatWith({ reply: () => begun + event('error', { message: 'No credits' }) })
  chat.actions.surround({
    path: '/studio/universes/u',
    contextPreamble: 'Current context: Emberlane',
    ...telling,
  })
  chat.actions.write('Draw Vesper')
  await chat.actions.sendAgentMessage()
  expect(chat.getState()).toMatchObject({ conversationId: 'c', draft: '', isLoading: false })
  expect(chat.getState().messages).toMatchObject([
    { role: 'user', content: 'Draw Vesper' },
    { role: 'assistant', taskOutcome: 'failed' },
  ])

  await chat.actions.retry()
  expect(asked.map(({ conversationId, resume }) => [conversationId, resume])).toEqual([
    [null, false],
    ['c', true],
  ])
  expect(asked[0]).toMatchObject({
    message: 'Current context: Emberlane\n\nDraw Vesper',
    universeId: 'u',
    focusContext: { entityType: 'universe' },
  })
})

test('what never arrived is said again', async () => {
  // The first body is empty: no event arrives, so the message counts as unsent. The retry cuts the
  // list from that message on, which also removes the apology, and sends the same text without
  // resuming.
  const replies = ['', event('done', { conversationId: 'c', message: { content: 'Here' } })]
  const { chat, asked } = chatWith({ reply: () => replies.shift() ?? '' })
  await chat.actions.sendAgentMessage('Draw Vesper')
  await chat.actions.retry()
  expect(asked.map(({ message, resume }) => [message, resume])).toEqual([
    ['Draw Vesper', false],
    ['Draw Vesper', false],
  ])
  expect(chat.getState().messages.map(({ content }) => content)).toEqual(['Draw Vesper', 'Here'])
})

test('what never arrived stays in its chat while that goes on, also when it was left', async () => {
  const reply = { role: 'assistant', content: 'Here' }
  const heard = [{ role: 'user', content: 'Draw Vesper' }, reply]
  const stored = [...heard, { role: 'user', content: 'By night' }, reply]
  // The second reply is empty, so `A long letter` never reaches the service. The third brings the
  // service's own list, which lacks that message and would wipe it out if it simply replaced what
  // is shown.
  const replies = [heard, undefined, stored].map((messages) =>
    messages ? event('done', { conversationId: 'c', message: reply, messages }) : '',
  )
  const { chat } = chatWith({ reply: () => replies.shift() ?? '' })
  for (const message of ['Draw Vesper', 'A long letter', 'By night']) {
    await chat.actions.sendAgentMessage(message)
  }
  const whole = ['Draw Vesper', 'Here', 'A long letter', expect.stringContaining('Sorry'), 'By night', 'Here']
  const shown = () => chat.getState().messages.map(({ content }) => content)
  expect(shown()).toEqual(whole)

  // From here the service knows only its stored messages. The unsent one and its apology have to
  // come from what was kept on this side, and return to their old place.
  vi.stubGlobal('fetch', async () => Response.json({ id: 'c', messages: stored }))
  chat.actions.startNewConversation()
  await chat.actions.selectConversation('c')
  expect(shown()).toEqual(whole)
})

test('what couldn’t begin a chat is written in the next one', async () => {
  const { chat } = chatWith({})
  await chat.actions.sendAgentMessage('A long letter')
  chat.actions.startNewConversation()
  // A message without a chat can't be kept in one, so starting anew puts it back into the
  // composer.
  expect(chat.getState()).toMatchObject({ messages: [], draft: 'A long letter' })
  chat.actions.write('')
})

// Only a chat that doesn't exist is forgotten. After another failure its id stays, so the next
// start can try again.
test.each([
  [503, 'kept'],
  [404, null],
])('a chat whose reading fails with %i at the start is remembered as %s', async (status, remembered) => {
  const logged = vi.spyOn(console, 'error').mockReturnValue()
  vi.stubGlobal('fetch', async () => new Response('', { status }))
  // Has to be stored before the chat is created, since the id is read only then.
  localStorage.setItem('agentConversationId', 'kept')
  createRavoChat('ada')
  // The opening isn't awaited by anybody, so the logged error is the sign that it has failed. The
  // id is removed in the same run, right after it.
  await vi.waitFor(() => expect(logged).toHaveBeenCalled())
  expect(localStorage.getItem('agentConversationId')).toBe(remembered)
  logged.mockRestore()
})

test('nothing else begins while a reply is on its way', async () => {
  // Holds the replies back, so that the chat stays busy until the test answers.
  const answers: ((text: string) => void)[] = []
  const { chat, asked } = chatWith({ reply: () => new Promise((resolve) => void answers.push(resolve)) })
  const sending = chat.actions.sendAgentMessage('One')
  // Open work is saved before the request goes out, so it isn't there at once.
  await vi.waitFor(() => expect(asked).toHaveLength(1))
  chat.actions.startNewConversation()
  // Both return without doing anything while the chat is loading: `Two` is neither shown nor kept
  // for later.
  await Promise.all([chat.actions.sendAgentMessage('Two'), chat.actions.selectConversation('kept')])
  expect(chat.getState().messages).toHaveLength(1)
  answers[0]?.(event('done', { conversationId: 'c', message: { content: 'Done' } }))
  await sending
  expect(chat.getState().messages.map(({ content }) => content)).toEqual(['One', 'Done'])
})

test('what is being written waits in its own chat', async () => {
  const { chat } = chatWith({ reply: () => event('done', { conversationId: 'c', message: { content: '' } }) })
  const { actions } = chat
  // Opens a chat and tells what its composer holds then.
  const draftIn = async (open: () => unknown) => {
    await open()
    return chat.getState().draft
  }
  actions.write('For a new one')
  expect(await draftIn(() => actions.selectConversation('kept'))).toBe('')
  actions.write('For the kept one')
  // The draft without a chat has its own place, so it is back once no chat is open.
  expect(await draftIn(actions.startNewConversation)).toBe('For a new one')
  await actions.sendAgentMessage()
  // Sending used up the draft, so the next new chat begins empty.
  expect(await draftIn(actions.startNewConversation)).toBe('')
  expect(await draftIn(() => actions.selectConversation('kept'))).toBe('For the kept one')

  // The window loads anew.
  const { chat: next } = chatWith({})
  // The second instance finds `kept` as the last chat and opens it by itself, which takes a
  // moment.
  await vi.waitFor(() => expect(next.getState().draft).toBe('For the kept one'))
})

test('what a reply has begun appears in it once it is finished', async () => {
  const data = { operation_id: 'o', status: 'queued' }
  const result = {
    conversationId: 'c',
    message: { content: '✅ Generation queued' },
    actions: [{ type: 'generate', entity: 'image', success: true, data }],
  }
  // The reply names a queued operation. Once it is in the list, the chat follows that operation,
  // and its result replaces the queued text.
  const { chat } = chatWith({
    reply: () => event('done', result),
    operation: { status: 'succeeded', result: { media_type: 'video', urls: ['/videos/a.mp4'] } },
  })
  await chat.actions.sendAgentMessage('Film it')
  // Sending doesn't wait for the operation, so the result may come later than the reply.
  await vi.waitFor(() =>
    expect(chat.getState().messages.at(-1)).toMatchObject({
      content: 'Generation complete',
      media: { type: 'video', url: '/videos/a.mp4' },
    }),
  )
})

test('a generation that failed says why once, without what was said behind it', async () => {
  const data = { operation_id: 'o', status: 'queued' }
  const result = {
    conversationId: 'c',
    message: { content: 'Generation queued. The picture goes to her gallery.' },
    actions: [{ type: 'generate', entity: 'image', success: true, data }],
  }
  const failed = { status: 'failed', error: 'The service doesn’t know how to draw this.' }
  const { chat } = chatWith({ reply: () => event('done', result), operation: failed })
  await chat.actions.sendAgentMessage('Draw it')
  // The queued sentence goes away, the rest of the text stays, and the error stands only in the
  // step, not among the notices too.
  await vi.waitFor(() => {
    const reply = chat.getState().messages.at(-1)
    expect(reply && readMessage(reply)).toMatchObject({
      text: 'The picture goes to her gallery.',
      notices: [],
      steps: [{ message: failed.error }],
    })
  })
})

test('a reply that Ravo is at work on when its chat is opened arrives there', async () => {
  const asked = { role: 'user', content: 'Draw it' }
  // Taken one by one: the first reading says that a reply is being worked on, the next one brings
  // it.
  const stored = [
    { messages: [asked], is_answering: true },
    { messages: [asked, { role: 'assistant', content: 'Here' }] },
  ]
  vi.stubGlobal('fetch', async () => Response.json({ id: 'kept', ...stored.shift() }))
  const { actions, getState } = createRavoChat('ada')
  await actions.selectConversation('kept')
  // Waiting begins before the selection is done, with the last message as the one awaited.
  expect(getState().awaited).toEqual(asked)
  await vi.waitFor(() => expect(getState().messages.at(-1)?.content).toBe('Here'))
  expect(getState().awaited).toBeUndefined()
})

test('a page asks in a new chat while one is open that was put away', async () => {
  const { chat } = chatWith({})
  await chat.actions.selectConversation('kept')
  // Whether a chat was put away is looked up in this cached list alone, without asking the
  // service.
  queryClient.setQueryData(agentConversationsKey, [{ id: 'kept', archived_at: '2027-01-02' }])
  chat.actions.ask('Who is Vesper?')
  expect(chat.getState()).toMatchObject({ conversationId: undefined, draft: 'Who is Vesper?' })
  // The cache is shared by all the tests here, and would go on calling `kept` archived.
  queryClient.clear()
})

test('a chat about nothing yet follows the page, until somebody chooses a universe', () => {
  const { chat } = chatWith({})
  const about = (path: string) => {
    chat.actions.surround({ path, ...telling })
    return chat.universeId()
  }
  expect([about('/studio/universes/u'), about('/studio/home')]).toEqual(['u', undefined])
  // Choosing none is a choice too: it outweighs the universe in the path, and later pages no
  // longer change it.
  chat.actions.chooseChatUniverse(null)
  expect(about('/studio/universes/u')).toBeUndefined()
})

test('what is said and what is typed make one chat', async () => {
  const { chat, asked } = chatWith({
    reply: () => event('done', { conversationId: 'spoken', message: { content: 'Two' } }),
  })
  // The stub made above. The new one keeps it for everything but transcripts, which wait until the
  // test lets them go.
  const usual = fetch
  const keep: (() => void)[] = []
  vi.stubGlobal('fetch', async (address: string, init?: RequestInit) => {
    if (!address.endsWith('/transcript')) return usual(address, init)
    await new Promise<void>((resolve) => void keep.push(resolve))
    return Response.json({ conversationId: 'spoken' })
  })
  const saving = chat.actions.addSpokenLine('user', 'One?')
  const answered = chat.actions.say('Two?')
  await vi.waitFor(() => expect(keep).toHaveLength(1))
  // The typed question waits for the spoken line to be saved. Sent earlier, it would have no chat
  // id and begin a second chat.
  expect(asked).toEqual([])
  keep[0]?.()
  await saving
  expect(await answered).toBe('Two')
  // The id came with the saved transcript, before the question was sent.
  expect(asked[0]?.conversationId).toBe('spoken')
})

test('what is said while a first message is answered joins its chat', async () => {
  const { chat } = chatWith({
    reply: () => event('done', { conversationId: 'typed', message: { content: 'Two' } }),
  })
  const usual = fetch
  const kept: unknown[] = []
  vi.stubGlobal('fetch', async (address: string, init?: RequestInit) => {
    if (!address.endsWith('/transcript')) return usual(address, init)
    kept.push(JSON.parse(init?.body as string))
    return Response.json({ conversationId: 'typed' })
  })
  // Isn't awaited, so the chat is busy when the line is spoken. The message already waits for the
  // earlier spoken lines, not for this one, so the two can't block each other.
  const sent = chat.actions.sendAgentMessage('One?')
  await chat.actions.addSpokenLine('user', 'And three?')
  await sent
  // The line was held back until the chat had an id. Saved at once, it would have gone out without
  // one.
  expect(kept).toEqual([{ conversationId: 'typed', role: 'user', content: 'And three?' }])
})
