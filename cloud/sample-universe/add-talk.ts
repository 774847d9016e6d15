/*
 * Starts a conversation with Tove, titled with its first question, and sends its messages through
 * the service. Tove must already have her id.
 */
import type { SampleWorld } from './sample-world'

/** By turns, the person first. */
const talk = [
  'How many lamps are there?',
  'Ninety-nine. Last night I counted a hundred. Tonight I’ll count again.',
  'Could you have counted wrong?',
  'I could. I never have.\n\nIt’s also possible that the lamp counted me.',
  'What was your mother like?',
  'Forty-one.',
]

export async function addTalk({ send, path, ids }: SampleWorld): Promise<void> {
  const conversations = `${path}/characters/${ids.tove}/conversations`
  const { id } = await send('POST', conversations, { title: talk[0] })
  // Sent one at a time, so that they arrive in the order of the talk.
  for (const [turn, content] of talk.entries()) {
    const role = turn % 2 === 0 ? 'user' : 'assistant'
    await send('POST', `${conversations}/${id}/messages`, { role, content })
  }
}
