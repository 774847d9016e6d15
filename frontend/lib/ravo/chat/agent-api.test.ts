/*
 * Runs `agentApi` against a stubbed `fetch` and checks what its callers see: the reply and events
 * of a stream, chats in several stored forms, and the error of a refused proposal. `answering`
 * sets the next answer and hands back the mock, so that a test can also look at the address that
 * was asked for.
 */
import { expect, test, vi } from 'vitest'
import { agentApi } from './agent-api'
import type { AgentChatRequest, AgentStreamEvent, DirectingProposal } from './agent-records'

const request: AgentChatRequest = {
  conversationId: null,
  message: 'Hello',
  messages: [],
  resume: false,
  model: 'auto',
}

const headers = { 'content-type': 'application/json' }

function answering(body: BodyInit | null, status = 200) {
  // The response is built inside the function because the body of a `Response` can be read only
  // once.
  const service = vi.fn<typeof fetch>(async () => new Response(body, { status, headers }))
  vi.stubGlobal('fetch', service)
  return service
}

/**
 * Cuts between bytes, not letters: with a size of 1, the two bytes of `ü` or of a Cyrillic letter
 * arrive apart, so a decoder that treats each chunk alone would garble them.
 */
function inChunksOf(size: number, text: string) {
  const bytes = new TextEncoder().encode(text)
  return new ReadableStream<Uint8Array>({
    start(stream) {
      for (let at = 0; at < bytes.length; at += size) stream.enqueue(bytes.slice(at, at + size))
      stream.close()
    },
  })
}

/**
 * Four blocks, of which two count as events: a comment line, a status whose JSON is spread over
 * two data lines, data that is no JSON, and the final reply.
 */
const reply = [
  ': still here',
  'event: status\ndata: {"phase":\ndata: "thinking"}',
  'data: no JSON',
  'event: done\ndata: {"conversationId":"c","message":{"content":"Grüße, Мило"}}',
]

test.each([1, 7, 1000])('a reply that arrives %d bytes at a time is read whole', async (size) => {
  answering(inChunksOf(size, reply.map((block) => `${block}\n\n`).join('')))
  const events: AgentStreamEvent[] = []
  const result = await agentApi.chatStream(request, (event) => events.push(event))
  expect(result.message.content).toBe('Grüße, Мило')
  expect(events.map(({ type, data }) => [type, data])[0]).toEqual(['status', { phase: 'thinking' }])
  expect(events).toHaveLength(2)
})

// In the first row an error after the final reply still rejects. In the second the final block
// lacks its closing empty line, so it doesn't count as received. In the third the status decides
// and the body's own `error` isn't shown.
test.each([
  [`${reply[3]}\n\nevent: error\ndata: {"message":"No credits"}\n\n`, 200, 'No credits'],
  [reply[3] ?? '', 200, 'Stream ended without a final response'],
  ['{"error":"x"}', 402, 'Failed to send message'],
])('a reply that breaks off fails: %j', async (body, status, message) => {
  answering(body, status)
  await expect(agentApi.chatStream(request, () => undefined)).rejects.toThrow(message)
})

test('chats are read, whatever form they have', async () => {
  answering('null')
  await expect(agentApi.listConversations()).resolves.toEqual([])
  answering('{}')
  await expect(agentApi.listConversations()).rejects.toThrow(
    'Failed to fetch conversations: invalid response',
  )
  // Here the messages are a JSON text inside the record, not a list.
  answering(JSON.stringify({ id: 'c', messages: '[{"role":"user","content":"Hi"}]' }))
  await expect(agentApi.getConversation('c')).resolves.toMatchObject({ messages: [{ content: 'Hi' }] })
})

test('a refused proposal tells what has changed since', async () => {
  // The slash in the shot id shows that ids are encoded: unencoded, `x/y` would add a segment to
  // the path.
  const context = { universe_id: 'u', project_id: 'm', scene_id: 's', storyboard_id: 'b', shot_id: 'x/y' }
  const proposal = { selected_context: context } as DirectingProposal
  const envelope = { success: false, message: 'The Shot has changed.', data: { outcome: 'rebase_safe' } }
  // The envelope is encoded twice, as a text in the `error` field of the outer record.
  const service = answering(JSON.stringify({ error: JSON.stringify(envelope) }), 409)
  await expect(agentApi.applyRavoDirectingProposal(proposal)).rejects.toMatchObject({
    message: 'The Shot has changed.',
    status: 409,
    endpoint: '/universes/u/movies/m/shots/x%2Fy/ravo-proposals/apply',
    details: envelope,
  })
  // The address that is fetched begins with `/api`, while the `endpoint` kept in the error does
  // not.
  expect(service.mock.calls[0]?.[0]).toBe('/api/universes/u/movies/m/shots/x%2Fy/ravo-proposals/apply')
  answering('<html>', 502)
  await expect(agentApi.getRavoDirectingProposalStatus(proposal)).rejects.toThrow(
    'Ravo proposal request failed (502)',
  )
})
