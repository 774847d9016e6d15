/*
 * Takes one sent message to a stored answer. The message joins a queue that its chat has in this
 * process; when its turn comes, it is stored along with a task, and the rules are tried on it
 * until one replies. The task holds the question and the steps finished so far, and it is cleared
 * only with an answer that has no `taskOutcome`. After a failed step it therefore stays on the
 * chat, where a later call with `resume` finds it.
 */
import type { AgentChatResult, AgentMessage, AgentStreamEvent } from '@/frontend/lib/assistant/agent-records'
import { stripContextPreamble } from '@/frontend/lib/assistant/context-preamble'
import type { Call } from '../records/family'
import { givenText, sentRecord, sentText, sentTexts } from '../records/sent-values'
import type { Fields, StoredRecord } from '../records/store'
import { Refusal } from '../refusal'
import { addMessage, createChat, messagesOf, sentChat } from './chats'
import { type FinishedSteps, Hands, StepFailure } from './hands'
import { readQuestion } from './question'
import type { Reply } from './rule'
import { notUnderstood, rules } from './rules/all-rules'

/** What a chat keeps of a question until it is answered whole. */
interface Task {
  asked: Fields
  finished: FinishedSteps
}

/**
 * The last work in line for each chat id. What is kept here has its failure caught, so waiting on
 * it cannot reject.
 */
const atWork = new Map<string, Promise<unknown>>()

/** Answers a message in its chat. Each chat answers one after the other; what is begun goes on when nobody listens. */
export async function answerQuestion(
  call: Call,
  tell: (event: AgentStreamEvent) => void,
): Promise<AgentChatResult> {
  const { store, body } = call
  const message = sentText(body.message)
  if (!message) throw new Refusal(400, 'Say something first.')
  // Comes after the check for an empty message, so that such a message opens no chat.
  const chat =
    sentChat(store, body.conversationId) ??
    createChat(store, givenText(body.universeId), stripContextPreamble(message))
  tell({ type: 'conversation', data: { conversationId: chat.id } })

  // Nothing is awaited between this read and the `set` below, so two calls cannot queue behind the
  // same work. If A runs and B and C arrive, B waits for A and C for B.
  const former = atWork.get(chat.id)
  const work = (former ?? Promise.resolve()).then(() => answerIn(chat, call, tell))
  // A failed answer must not stop the next one in line; the caller still gets the failure through
  // `work`.
  const settled = work.catch(() => undefined)
  atWork.set(chat.id, settled)
  // Deletes the entry only while it is still the last. Otherwise a later question would lose its
  // place, and the one after it would start beside it.
  void settled.then(() => atWork.get(chat.id) === settled && atWork.delete(chat.id))
  return work
}

async function answerIn(
  { id }: StoredRecord,
  call: Call,
  tell: (event: AgentStreamEvent) => void,
): Promise<AgentChatResult> {
  const { store, database, body } = call
  // Looked up again because the chat may have been deleted while this question waited.
  const chat = store.find('agentChat', id)
  if (!chat) throw new Refusal(404, 'This chat was deleted.')
  // Read before the new message is added, so that `former` ends with what came before it.
  const former = messagesOf(chat, store)
  // An answered chat has `null` here, so `resume` then starts a fresh task from this body.
  const left = body.resume === true ? (chat.fields.task as Task | undefined) : undefined
  const task: Task = left ?? { asked: withoutFormer(body), finished: {} }
  database.transaction(() => {
    addMessage(chat, sentMessage(body), store)
    store.change(chat, { task })
  })

  tell({ type: 'status', data: { phase: 'thinking' } })
  const hands = new Hands(call, {
    tell,
    finished: task.finished,
    // Writes the finished steps into the task as they are reported, not at the end, so that they
    // outlast a failure.
    keep: (finished) => store.change(chat, { task: { ...task, finished } }),
  })
  const reply = await replyTo(task.asked, former, hands)
  const { actions } = hands
  const answer: AgentMessage = { role: 'assistant', ...reply, ...(actions.length > 0 && { actions }) }
  // The answer and the end of its task are stored together, so a chat cannot hold the one without
  // the other.
  database.transaction(() => {
    addMessage(chat, answer, store)
    if (!reply.taskOutcome) store.change(chat, { task: null })
  })
  return { conversationId: chat.id, message: reply, messages: messagesOf(chat, store), actions }
}

/** A step that fails ends the task; what was done before stays, and is told. */
async function replyTo(
  asked: Fields,
  former: AgentMessage[],
  hands: Hands,
): Promise<Reply & Pick<AgentMessage, 'taskOutcome' | 'failure'>> {
  try {
    const question = readQuestion(asked, former, hands.call.store)
    // Order matters: the first rule that returns a reply wins, and `undefined` passes the question
    // on.
    for (const rule of rules) {
      const reply = await rule(question, hands)
      if (reply) return reply
    }
    return notUnderstood
  } catch (failure) {
    // Other failures reach the caller with no answer stored, and the task stays.
    if (!(failure instanceof StepFailure)) throw failure
    // One success among the actions is enough for "partial"; with none the task has "failed".
    const isBegun = hands.actions.some(({ success }) => success)
    return {
      content: failure.message,
      taskOutcome: isBegun ? 'partial' : 'failed',
      failure: { retryable: true },
    }
  }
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
