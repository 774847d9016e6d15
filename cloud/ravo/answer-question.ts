import {
  buyCreditsAddress,
  isInsufficientCreditsError,
} from '@/frontend/lib/making/generations/insufficient-credits'
import type { AgentChatResult, AgentMessage, AgentStreamEvent } from '@/frontend/lib/ravo/chat/agent-records'
import { stripContextPreamble } from '@/frontend/lib/ravo/chat/context-preamble'
import { asRefusal, Refusal } from '../records/refusal'
import { findSentText, sentRecord, sentText, sentTexts } from '../records/sent-values'
import type { Fields, Store, StoredRecord } from '../records/store'
import type { Call } from '../requests/family'
import { AskBack } from './ask-back'
import { inTurn } from './chat-turns'
import { addMessage, createChat, type KeptMessage, messagesOf, sentChat, shownMessages } from './chats'
import { completedQuestion } from './completed-question'
import { type FinishedWork, Hands, StepFailure } from './hands'
import { readQuestion, requestOf } from './question'
import { askedBack, type Reply } from './rule'
import { answerByRules } from './rules/all-rules'
import { withOwedName } from './rules/owed-name'
import { unheardRequest } from './unheard-request'

/** What a chat keeps of a question until it is answered whole. */
interface Task {
  asked: Fields
  /** How many messages the chat had by then. Those that follow it are no part of the question. */
  heard: number
  /** How many of them the person saw: "yes" means the question that stands before them. */
  seen?: number
  finished: FinishedWork
}

/** Answers a message in its chat. What is begun goes on when nobody listens. */
export async function answerQuestion(
  call: Call,
  tell: (event: AgentStreamEvent) => void,
): Promise<AgentChatResult> {
  const { store } = call
  const known = sentChat(store, call.body.conversationId)
  const body = (!known && unheardRequest(call.body, [])) || call.body
  const message = sentText(body.message)
  if (!message) throw new Refusal(400, 'Say something first.')
  const chat = known ?? createChat(store, findSentText(body.universeId), stripContextPreamble(message))
  tell({ type: 'conversation', data: { conversationId: chat.id } })

  return inTurn(chat.id, () => answerIn(chat, body, call, tell))
}

async function answerIn(
  { id }: StoredRecord,
  sent: Fields,
  call: Call,
  tell: (event: AgentStreamEvent) => void,
): Promise<AgentChatResult> {
  const { store, database } = call
  const chat = store.find('agentChat', id)
  if (!chat) throw new Refusal(404, 'This chat was deleted.')
  // Another window may have put it away. The reply would lie where nobody looks.
  if (chat.fields.archived_at || chat.fields.deleted_at) {
    throw new Refusal(409, 'Restore this chat before continuing.')
  }
  const former = messagesOf(chat, store)
  const left = sent.resume === true ? (chat.fields.task as Task | null) : undefined
  const body = (!left && unheardRequest(sent, former)) || sent
  // Nothing is left of a reply whose end has merely not arrived.
  if (body.resume === true && !left && former.at(-1)?.role === 'assistant') return lastAnswer(chat, store)
  const task: Task = left ?? {
    asked: withoutFormer(body),
    heard: former.length,
    seen: countSeen(former, body),
    finished: {},
  }
  database.transaction(() => {
    addMessage(chat, sentMessage(body), store)
    store.change(chat, { task })
  })

  tell({ type: 'status', data: { phase: 'thinking' } })
  const hands = new Hands(call, {
    tell,
    finished: task.finished,
    keep: (finished) => store.change(chat, { task: { ...task, finished } }),
  })
  const reply = await replyTo(task, former, hands)
  const { actions } = hands
  const answer: KeptMessage = {
    role: 'assistant',
    ...reply,
    content: reply.content.trim() ? reply.content : 'I found nothing that I could tell you about that.',
    ...(actions.length > 0 && { actions }),
  }
  database.transaction(() => {
    addMessage(chat, answer, store)
    if (!reply.taskOutcome) store.change(chat, { task: null })
  })
  return lastAnswer(chat, store)
}

function lastAnswer(chat: StoredRecord, store: Store): AgentChatResult {
  const messages = shownMessages(chat, store)
  const { content, media, actions = [] } = messages.at(-1) ?? {}
  return { conversationId: chat.id, message: { content, ...(media && { media }) }, messages, actions }
}

/** A step that fails ends the task; what was done before stays, and is told. */
async function replyTo(
  { asked, heard, seen = heard }: Task,
  chat: KeptMessage[],
  hands: Hands,
): Promise<Reply & Pick<AgentMessage, 'taskOutcome' | 'failure'>> {
  const { store } = hands.call
  const [former, unseen] = [chat.slice(0, seen), chat.slice(seen, heard)]
  const read = { ...readQuestion(asked, former, store), unseen }
  let order = former.at(-1)?.order ?? requestOf(read)
  try {
    const question = completedQuestion(read, store)
    order = requestOf(question)
    return withOwedName(await answerByRules(question, hands), question, hands)
  } catch (failure) {
    if (failure instanceof AskBack) return askedBack(failure, order)
    const isBegun = hands.actions.some(({ success }) => success)
    if (!isBegun && !(failure instanceof StepFailure)) throw failure
    const { message } = failure instanceof StepFailure ? failure : asRefusal(failure)
    return {
      content: isInsufficientCreditsError({ message })
        ? `${message} [Buy credits](${buyCreditsAddress}), then retry.`
        : message,
      taskOutcome: isBegun ? 'partial' : 'failed',
      failure: { retryable: true },
    }
  }
}

/** Another window may have gone on with the chat. What was said there, this one doesn't show yet. */
function countSeen(former: readonly KeptMessage[], { messages }: Fields): number {
  const replies = former.map(({ role, content }) => role === 'assistant' && sentText(content))
  const shown = Array.isArray(messages) ? messages.map((one) => sentText(sentRecord(one).content)) : []
  const last = replies.lastIndexOf(shown.findLast((text) => text && replies.includes(text)) ?? '')
  const isOver = last < 0 || !replies.slice(last + 1).some(Boolean)
  return isOver ? former.length : last + 1
}

/** The chat knows what was said before; of the list that the Studio sends, only the new message counts. */
function withoutFormer(body: Fields): Fields {
  return { ...body, messages: Array.isArray(body.messages) ? body.messages.slice(-1) : [] }
}

function sentMessage(body: Fields): AgentMessage {
  const [own] = withoutFormer(body).messages as unknown[]
  const urls = sentTexts(sentRecord(sentRecord(own).media).urls)
  return {
    role: 'user',
    content: stripContextPreamble(sentText(body.message)),
    ...(urls.length > 0 && { media: { type: 'image', urls } }),
  }
}
