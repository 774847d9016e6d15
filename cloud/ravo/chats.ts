import type { AgentMessage } from '@/frontend/lib/ravo/chat/agent-records'
import { stripMentionTokens } from '@/frontend/lib/ravo/chat/mention-tokens'
import type { WaitingPicture } from '../making/generations/waiting-picture'
import { Refusal } from '../records/refusal'
import { findSentText, sentText } from '../records/sent-values'
import type { Fields, Store, StoredRecord } from '../records/store'
import { type Call, type Family, shownRecord } from '../requests/family'
import type { AskBack } from './ask-back'
import { isAtWorkIn } from './chat-turns'
import { withFinishedWork } from './operations'
import { withPresentCard } from './present-card'

const longestTitle = 160

/** A message with what Ravo remembers of it. */
export interface KeptMessage extends AgentMessage {
  asksFor?: AskBack['asksFor']
  unclear?: AskBack['unclear']
  /** The request that the answer completes. */
  order?: string
  /** The records that are deleted if the next message agrees. */
  deletes?: string[]
  /** What the next message says if it only agrees. */
  offers?: string
  /** What takes back what this reply tells of. */
  undo?: string
  /** What is drawn once a model is chosen. */
  pictures?: WaitingPicture[]
}

/** What a person and Ravo have said to each other. Each message is a record below its chat. */
export const agentChats: Family<Fields> = {
  kind: 'agentChat',
  path: '/agent/conversations',
  offers: ['list', 'read', 'change', 'remove'],
  before: { change: sentChange },
  show: (chat, { store }) => ({
    ...shownChat(chat),
    messages: withLostReply(chat, shownMessages(chat, store)),
    is_answering: isAtWorkIn(chat.id),
  }),
  showInList: shownChat,
}

/** A chat about a universe outlives it, so that it only names it. */
export function createChat(store: Store, universeId: string | undefined, firstMessage: string): StoredRecord {
  return store.create('agentChat', {
    title: titleOf(firstMessage),
    about: universeId ?? null,
    said_at: new Date().toISOString(),
  })
}

/** What was asked, or as many of its sentences as fit. */
function titleOf(message: string): string {
  const words = stripMentionTokens(message).replace(/\s+/g, ' ')
  const shown = words.slice(0, longestTitle)
  const sentences = words.length > longestTitle && /^.*[.!?](?= )/.exec(shown)?.[0]
  return sentences || shown
}

export function messagesOf(chat: StoredRecord, store: Store): KeptMessage[] {
  const messages = store.children('agentMessage', chat).map(({ fields, createdAt }) => ({
    ...(fields as unknown as KeptMessage),
    created_at: createdAt,
  }))
  return withFinishedWork(messages, store)
}

export const shownMessages = (chat: StoredRecord, store: Store): AgentMessage[] =>
  messagesOf(chat, store).map(
    ({
      deletes: _deletes,
      pictures: _pictures,
      asksFor: _asksFor,
      unclear: _unclear,
      order: _order,
      offers: _offers,
      undo: _undo,
      actions,
      ...shown
    }) => ({
      ...shown,
      ...(actions && { actions: actions.map((action) => withPresentCard(action, store)) }),
    }),
  )

/** A reply that went down with the service is never finished by itself. Whoever reads on can have it gone on with. */
function withLostReply({ id, fields }: StoredRecord, messages: AgentMessage[]): AgentMessage[] {
  const isLost = fields.task && messages.at(-1)?.role === 'user' && !isAtWorkIn(id)
  if (!isLost) return messages
  const content = 'I was interrupted before I could finish this.'
  return [...messages, { role: 'assistant', content, taskOutcome: 'failed' }]
}

export function addMessage(chat: StoredRecord, message: KeptMessage, store: Store): void {
  store.create('agentMessage', { ...message }, { parent: chat })
  store.change(chat, { said_at: new Date().toISOString() })
}

/** Pinning or renaming a chat doesn't make it a newer one. */
function shownChat(chat: StoredRecord): Fields {
  const { title, about, said_at, pinned_at, archived_at, deleted_at } = chat.fields
  const { id, created_at } = shownRecord(chat)
  const marks = {
    pinned_at: pinned_at ?? null,
    archived_at: archived_at ?? null,
    deleted_at: deleted_at ?? null,
  }
  return { id, title, universe_id: about, created_at, updated_at: said_at, ...marks }
}

const marks: Record<string, string> = { pinned: 'pinned_at', archived: 'archived_at', trashed: 'deleted_at' }

function sentChange(sent: Fields, _chat: StoredRecord, _call: Call): Fields {
  if ('title' in sent) {
    const title = findSentText(sent.title)
    if (!title) throw new Refusal(400, 'A chat needs a name.')
    return { title: title.slice(0, longestTitle) }
  }
  const [mark] = Object.keys(marks).filter((name) => typeof sent[name] === 'boolean')
  if (!mark) throw new Refusal(400, 'Say what is to be changed.')
  return { [marks[mark] ?? '']: sent[mark] ? new Date().toISOString() : null }
}

/** Ids such as `new` count as none. */
export function sentChat(store: Store, id: unknown): StoredRecord | undefined {
  return store.find('agentChat', sentText(id))
}
