/*
 * Feeds events to `voiceEvents` and checks what they lead to. Everything the handler does is
 * written into one list, so the tests see the order across callbacks and sent messages as well as
 * the content.
 */
import { expect, test, vi } from 'vitest'
import { voiceEvents } from './voice-events'

/** Tells what a voice's events lead to, in their order. */
async function heardFrom(events: object[], useCustomVoice = false): Promise<unknown[]> {
  const heard: unknown[] = []
  const hear = voiceEvents({
    mode: 'ravo',
    useCustomVoice,
    send: (event) => heard.push(event),
    onTranscript: (role, text) => heard.push(`${role}: ${text}`),
    onAssistantTextForTTS: async (text) => heard.push(`speak: ${text}`),
    onUsage: async ({ responseId, usage }) => heard.push([responseId, usage.total_tokens]),
    onToolCall: async ({ name, arguments: given }) => {
      heard.push(`${name} ${given}`)
      return null
    },
  })
  // Each event is waited for before the next, which fixes the order; the handler itself doesn't
  // queue them.
  for (const event of events) await hear(JSON.stringify(event))
  return heard
}

/**
 * The 9 cached tokens stay even when `total` is 0, so `done('b', 0)` also shows that cached tokens
 * alone aren't reported.
 */
const done = (id: string, total: number) => ({
  type: 'response.done',
  response: { id, usage: { total_tokens: total, input_token_details: { cached_tokens: 9 } } },
})

// In the first case the two deltas add up to `Good morning`. The `done` event passes that on and
// empties the store, so `response.done`, which brings no transcript, adds no second line. In the
// last case the second event repeats `call_id` 1 and is skipped, and the tool's `null` is sent as
// `{"ok":true}`.
test.each<[string, object[], unknown[]]>([
  [
    'a written answer that several events bring is one line',
    [
      { type: 'response.output_text.delta', delta: 'Good ' },
      { type: 'response.text.delta', delta: 'morning' },
      { type: 'response.output_text.done', transcript: 'Good morning' },
      { type: 'response.done' },
    ],
    ['assistant: Good morning', 'speak: Good morning'],
  ],
  ['usage is told once, and only where there is any', [done('a', 3), done('a', 3), done('b', 0)], [['a', 3]]],
  [
    'a tool that two kinds of event ask for is used once',
    [
      { type: 'response.function_call_arguments.done', name: 'create', call_id: '1', arguments: '{"a":1}' },
      { type: 'response.output_item.done', item: { name: 'create', call_id: '1', arguments: '{"a":1}' } },
    ],
    [
      'create {"a":1}',
      {
        type: 'conversation.item.create',
        item: { type: 'function_call_output', call_id: '1', output: '{"ok":true}' },
      },
      { type: 'response.create' },
    ],
  ],
])('%s', async (_, events, heard) => {
  expect(await heardFrom(events, true)).toEqual(heard)
})

// After a failure neither an output nor `response.create` is sent, so the voice isn't asked to go
// on. The error reaches `onError` alone, and `hear` itself doesn't reject.
test('a tool that fails says so, and gives the voice nothing', async () => {
  const [send, onError] = [vi.fn(), vi.fn()]
  const hear = voiceEvents({
    mode: 'ravo',
    useCustomVoice: false,
    send,
    onError,
    onToolCall: () => Promise.reject(new Error('Gone')),
  })
  await hear('{"type":"response.output_item.done","item":{"name":"a","call_id":"1"}}')
  expect([send.mock.calls, onError.mock.calls]).toEqual([[], [[new Error('Gone')]]])
})
