import { readMessage } from '@/frontend/lib/ravo/chat/read-message'
import { within } from '../limits'
import { usualTime } from '../usual-time'

const length = 100_000
const runs = 20

const id = '4ae52784-af3c-45ad-b54d-2a870e300003'
const told = `The lamp at /images/${id}.png (id=${id}) burns. Next: 1. Trim it 2. Fill it.\n\n`

/** What a very long reply costs before it is drawn: all rules that clean it, and those that find its steps. */
export async function ravoReplies(): Promise<void> {
  const content = told.repeat(Math.ceil(length / told.length)).slice(0, length) + '⚠️ Failed to draw.'
  const time = await usualTime(runs, () => readMessage({ role: 'assistant', content }))
  console.log(`Reading a reply of ${length} characters, in ms: ${within(50, time, 1)}`)
}
