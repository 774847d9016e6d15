/*
 * Pins down what `readMessage` shows for replies, for people's own words and for stored data of
 * odd shapes. Small builders make messages and steps, and each test compares only the fields it is
 * about. The last test feeds in very long repeated fragments and limits the time that reading them
 * may take.
 */
import { expect, test, vi } from 'vitest'
import type { AgentAction, AgentMessage } from './agent-records'
import { openOperations } from './chat-operations'
import { readMessage } from './read-message'
import { readStoredMessages } from './stored-messages'

const id = '4ae52784-af3c-45ad-b54d-2a870e300003'
const reply = (content: string, more: object = {}): AgentMessage => ({ role: 'assistant', content, ...more })
const step = (message: string, more: object = {}): AgentAction => ({
  type: 'create',
  entity: 'place',
  message,
  ...more,
})

/**
 * Each made thing also carries a picture address, whatever its kind, so that the media test can
 * tell a result from the picture beside it.
 */
const made = (entity: string, url: string, more = {}): AgentAction => ({
  type: 'generate',
  entity,
  success: true,
  data: { url, image_url: '/images/first.png', ...more },
})

// The failure stands three times: in the text and in two equal steps. The equal steps fall
// together into one, and the line in the text is dropped because it matches that step's message.
// The lamp warning matches no step and so remains a notice.
test('a reply shows its words, and its steps and failures once each', () => {
  const failed = step('⚠️ Failed to create place: it has no name.', { success: false })
  const shown = readMessage(
    reply(`✅ Ready.\n\n⚠️ Failed to create place: it has no name.\n\n⚠️ The lamp is out of oil tonight.`, {
      actions: [step("Created place 'Pier'", { success: true, data: { id } }), failed, failed],
    }),
  )
  expect(shown.text).toBe('Ready.')
  expect(shown.steps.map(({ message }) => message)).toEqual(["Created place 'Pier'", failed.message])
  expect(shown.notices).toEqual(['⚠️ The lamp is out of oil tonight.'])
})

// Outside the code only the loose id goes, together with the two spaces before it, while the
// indentation of the nested list stays. Inside the fence the blank lines, the check mark and the
// words "Failed to" must survive, and they must not be told as a notice.
test('lists within lists and what stands in code stay as they were written', () => {
  const code = '```\nINT.Pier\n\n\n        MILO\n  Failed to catch it?  ✓\n```'
  const answer = `Two lists:\n\n- One\n    - Two  ${id}\n      and more\n\n${code}\n\nBye.`
  expect(readMessage(reply(answer))).toMatchObject({ text: answer.replace(`  ${id}`, ''), notices: [] })
})

// Without reported steps the JSON in the text supplies them. With a reported step the text is not
// searched, yet its JSON is still removed; nothing is left to say, so the summary "Created Pier."
// takes its place.
test('steps that stand only in the text are found there, and told when nothing else is said', () => {
  const written = `{"action": {"type": "generate", "entity": "image", "arguments": {"operation_id": "${id}"}}}`
  expect(readMessage(reply(written)).steps).toMatchObject([{ type: 'generate', data: { operation_id: id } }])
  const done = step("Created place 'Pier'", { success: true })
  expect(readMessage(reply(written, { actions: [done] }))).toMatchObject({
    text: 'Created Pier.',
    steps: [done],
  })
})

// These steps have no data, so type, entity and content are equal and only the message keeps the
// second from being dropped as a repeat.
test('of records that were deleted without a trace, each is told', () => {
  const gone = ["Deleted place 'Pier'", "Deleted place 'Quay'"].map((message) =>
    step(message, { type: 'delete' }),
  )
  expect(readMessage(reply('', { actions: gone })).steps).toHaveLength(2)
})

// The same id stands in both places: it goes from the brackets but stays in the token, which would
// otherwise no longer name its record.
test('records stay mentioned in a reply that loses its other ids', () => {
  const token = `@entity:character:${id}:${id}`
  expect(readMessage(reply(`Tove (id=${id}) waits. ${token}`)).text).toBe(`Tove waits. ${token}`)
})

// The text holds a failure phrase, a check mark and something like a numbered list, all of which
// would be changed or read as steps in a reply. Here only the context line before it is cut off.
test('people read their own words as they wrote them', () => {
  const written = 'Why did it say "Failed to draw"?\n✅ Created place \'Pier\' 1. Quay'
  const message: AgentMessage = { role: 'user', content: `Current context: a page\n\n${written}` }
  expect(readMessage(message)).toMatchObject({ text: written, notices: [], steps: [] })
})

// `/images/first.png` must not show up, as it belongs to the clip and the sound. The picture named
// in the text counts only when the steps have made nothing, as the last line checks.
test('finished clips, sounds and models are no broken pictures', () => {
  const actions = [
    made('video', '/videos/a.mp4'),
    made('generation', '/audios/b.mp3', { media_type: 'audio' }),
    made('image', '/images/c.png'),
  ]
  expect(readMessage(reply('See /images/d.png', { actions })).media).toEqual({
    images: ['/api/images/c.png'],
    others: [
      { type: 'video', url: '/api/videos/a.mp4' },
      { type: 'audio', url: '/api/audios/b.mp3' },
    ],
  })
  expect(readMessage(reply('See /images/d.png')).media.images).toEqual(['/api/images/d.png'])
})

test.each([
  {},
  { content: null, media: 'hologram', actions: 'none' },
  { content: 7, media: { type: 'hologram', url: 3 }, actions: [null, 4, {}, { type: 3, data: [] }] },
  { media: { type: 'image', urls: 'one' }, actions: [{ type: 'choose', entity: 'generation_model' }] },
  { actions: [{ type: 'get', entity: 'ravo_directing_proposal', data: { schema: 'old' } }] },
])('what a stored message lacks or nobody knows is left out: %j', (stored) => {
  // The default stands in if reading the stored list yields no message at all.
  const [message = reply('')] = readStoredMessages([null, { role: 'assistant', ...stored }])
  expect(openOperations([message])).toEqual([])
  const shown = readMessage(message)
  expect(shown.media).toEqual({ images: [], others: [] })
  expect([...shown.proposals, ...shown.choices, ...shown.notices]).toEqual([])
})

// Guards against patterns whose time grows steeply with length. Each fragment between the bars is
// repeated to about 100,000 characters, so one of two characters comes 50,000 times, and all
// fragments together must be read within four seconds.
test('no message, however odd, keeps the reader waiting', () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  const odd =
    '{"action":|(id=|⚠️{|✅ Created |  |```|```x\n|Failed to |1. |"|\n |page_id =|](|\n   1. a|a.Bc |words error: |@entity:item:a1 '
  const startedAt = performance.now()
  for (const part of odd.split('|')) readMessage(reply(part.repeat(100_000 / part.length)))
  expect(performance.now() - startedAt).toBeLessThan(4000)
})
