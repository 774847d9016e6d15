import type { CharacterConversation } from '@/frontend/lib/worlds/entities/character-conversations-api'
import { Refusal } from '../records/refusal'
import { sentText } from '../records/sent-values'
import type { Fields, StoredRecord } from '../records/store'
import { type Call, type Family, shownRecord } from '../requests/family'

const path = '/universes/:universe/characters/:character/conversations'

/** What a person and a character have said to each other. Each message is a record of its own below its conversation. */
export const characterConversations: Family<CharacterConversation> = {
  kind: 'characterConversation',
  path,
  offers: ['create', 'read', 'change', 'remove'],
  required: { title: 'A conversation needs a title.' },
  defaults: { title: '' },
  show: (conversation, { store }) => ({
    ...shownRecord(conversation),
    messages: store.children('characterMessage', conversation).map(shownMessage),
  }),
  routes: [
    { method: 'GET', path, run: newestFirst },
    { method: 'POST', path: `${path}/:characterConversation/messages`, run: addMessage },
  ],
}

function newestFirst({ store, record: character }: Call) {
  return store.children('characterConversation', character).map(shownRecord).toReversed()
}

function addMessage({ store, record: conversation, body, reply }: Call) {
  const { role, created_at: sentAt } = body
  const content = sentText(body.content)
  if (role !== 'user' && role !== 'assistant') throw new Refusal(400, 'Say who said this.')
  if (!content) throw new Refusal(400, 'A message needs a text.')
  const saidAt = typeof sentAt === 'string' && !Number.isNaN(Date.parse(sentAt)) ? sentAt : undefined
  const message = { role, content, said_at: saidAt ?? new Date().toISOString() }
  reply.code(201)
  return shownMessage(store.create('characterMessage', message, { parent: conversation }))
}

/** A message was said when the Studio sent it, which may be a little before it was stored. */
function shownMessage({ id, fields: { said_at: saidAt, ...message } }: StoredRecord): Fields {
  return { id, ...message, created_at: saidAt }
}
