/*
 * Measures how fast the chat answers in a large universe held by a test cloud. It first sends
 * 2,000 records one by one, then asks five different questions, nine times each. For each question
 * the median is printed by way of within with a limit of 200, next to the longest time, which has
 * no limit.
 */
import { startTestCloud } from '@/cloud/test-cloud'
import { within } from '../limits'
import { median } from '../usual-time'

const records = 2000
const runs = 9

/** Two pages of lore each, no two quite the same. */
const lore = (number: number) =>
  Array.from(
    { length: 12 },
    (_, part) =>
      `She keeps the lamp of harbour ${number * 12 + part} and never speaks of the war. The tide brought letter ${part} in a winter that nobody remembers.`,
  ).join(' ')

/** In a universe of 2,000 records, Ravo answers within 0.2 s, whatever is asked. */
export async function ravoAnswers(): Promise<void> {
  const cloud = await startTestCloud()
  try {
    const send = await cloud.signIn()
    const { id: universeId } = (await send('POST', '/universes', { name: 'World' })).body
    for (let number = 0; number < records; number++) {
      // The kinds take turns, which gives 667 characters, 667 places and 666 items.
      const kind = ['characters', 'places', 'items'][number % 3]
      const fields = {
        name: `Name${number} Holt`,
        description: lore(number),
        traits: ['patient', 'dry humour'],
      }
      await send('POST', `/universes/${universeId}/${kind}`, fields)
    }
    // Harbour numbers differ across all records, so 4711 occurs in one alone: 392 × 12 + 7, the
    // item Name392. Name1200 and Name300 are characters, as both numbers divide by 3. The last two
    // questions name no record.
    const questions = [
      'Who keeps the lamp of harbour 4711?',
      'Who is Name1200?',
      'What are the loose ends across this universe?',
      'Draw Name300 in the harbour',
      'Hello',
    ]
    for (const message of questions) {
      const samples: number[] = []
      for (let run = 0; run < runs; run++) {
        const begin = performance.now()
        const { status } = await send('POST', '/agent/chat', { message, universeId })
        // A refusal may come quickly, so it ends the measurement rather than lowering the median.
        if (status !== 200) throw new Error(`Ravo answered with ${status}.`)
        samples.push(performance.now() - begin)
      }
      const longest = Math.max(...samples).toFixed(0)
      console.log(`“${message}”, in ms: ${within(200, median(samples))}, at most ${longest}`)
    }
  } finally {
    await cloud.close()
  }
}
