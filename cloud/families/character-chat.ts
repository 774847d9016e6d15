/*
 * Answers a chat in the voice of a stored character: `answer` looks the character up, reduces the
 * sent messages to roles and texts, and hands both to `answerInCharacter`.
 */
import type { Character } from '@/frontend/lib/entities/entity-records'
import { answerInCharacter } from '../making/talk/answer-in-character'
import { type Call, type RouteGroup, shownRecord } from '../records/family'
import { sentRecord, sentText } from '../records/sent-values'
import { notFound, Refusal } from '../refusal'

/** Answers for a character. Who that is stands in their record: what a caller tells about them isn't asked. */
export const characterChat: RouteGroup = {
  routes: [{ method: 'POST', path: '/ai/chat', run: answer }],
}

function answer({ store, body }: Call) {
  const character = store.find('character', sentText(body.characterId))
  // A character of another universe is answered like a missing one.
  if (!character || character.universeId !== body.universeId) throw notFound('character')
  const talk = (Array.isArray(body.messages) ? body.messages : []).map(sentRecord).map((message) => ({
    role: sentText(message.role),
    content: sentText(message.content),
  }))
  // Refuses an empty list as well as a last message without text.
  if (!talk.at(-1)?.content) throw new Refusal(400, 'Say something first.')
  return { response: answerInCharacter(shownRecord(character) as unknown as Character, talk) }
}
