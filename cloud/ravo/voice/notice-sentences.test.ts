/*
 * Plays made-up packets to `noticeSentences` and counts the sentences, hints and beginnings that
 * come of them. A packet stands for 20 milliseconds, and only its level decides, so the sound
 * itself stays blank.
 */
import { expect, test, vi } from 'vitest'
import { noticeSentences } from './notice-sentences'

/**
 * Decibels below the loudest sound, so a smaller number is louder. The fan's 35 passes for speech
 * until the last 150 packets hold nothing quieter.
 */
const levels: Record<string, number> = { voice: 12, silence: 127, fan: 35 }

// A cough of 7 packets passes the 6 that begin speech, but not the 12 that make a sentence. In the
// last case the voice itself becomes the usual noise once the short silence is 150 packets old; 35
// packets later the sentence ends.
test.each([
  ['a sentence ends with a pause', 'silence 50, voice 50, silence 50', 1],
  ['a breath ends none', 'silence 50, voice 50, silence 15, voice 50, silence 50', 1],
  ['two sentences', 'voice 50, silence 50, voice 50, silence 50', 2],
  ['a cough is none', 'silence 50, voice 7, silence 50', 0],
  ['a fan that is switched on goes on as silence', 'silence 50, fan 3000', 1],
  ['and is talked over', 'silence 50, fan 3000, voice 50, fan 50', 2],
  ['whoever never pauses is answered in between', 'silence 50, voice 20, silence 3, voice 1200', 1],
])('%s', (_, heard, count) => {
  let sentences = 0
  const notice = noticeSentences({
    onHint: () => undefined,
    onBegin: () => undefined,
    onSentence: () => sentences++,
  })
  for (const [, sound = '', packets] of heard.matchAll(/(\w+) (\d+)/g)) {
    for (let at = 0; at < Number(packets); at++) notice(Buffer.alloc(160), levels[sound] ?? 0)
  }
  expect(sentences).toBe(count)
})

test('a first sound is a hint, and only more of it a beginning', () => {
  const ears = { onHint: vi.fn(), onBegin: vi.fn(), onSentence: vi.fn() }
  const notice = noticeSentences(ears)
  const hear = (packets: number) => Array.from({ length: packets }, () => notice(Buffer.alloc(160), 12))
  // Three packets pass the hint's two, which calls it twice; the beginning needs six.
  hear(3)
  expect([ears.onHint.mock.calls.length > 0, ears.onBegin.mock.calls.length]).toEqual([true, 0])
  hear(3)
  expect(ears.onBegin).toHaveBeenCalledOnce()
})
