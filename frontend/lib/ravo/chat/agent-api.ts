/*
 * Sends the assistant's requests to the service and turns the answers into records or into errors
 * with a readable sentence. Plain reads and changes go through `readRecord` and `changeRecord`,
 * each given a function that words its failure. The chat stream and the directing proposals call
 * `exchange` themselves, since one reads its body piece by piece and the others unpack an envelope
 * that may also come with a refusal.
 */
import { ApiError, apiPath } from '@/frontend/lib/api/api-client'
import { exchange } from '@/frontend/lib/api/exchange'
import { API_BASE_URL } from '@/frontend/lib/api/fetch-with-timeout'
import { changeRecord, type FailureText, readRecord } from '@/frontend/lib/api/record-request'
import { RequestError } from '@/frontend/lib/api/request-error'
import { text } from '@/frontend/lib/language/text'
import { parseRecord } from '@/frontend/lib/values/json-record'
import type {
  AgentChatRequest,
  AgentChatResult,
  AgentConversation,
  AgentConversationPatch,
  AgentMessage,
  AgentOperationAnswer,
  AgentStreamEvent,
  AgentTool,
  DirectingProposal,
} from './agent-records'
import { readChatStream } from './chat-stream'
import { readStoredMessages } from './stored-messages'

interface SpokenLine {
  /** Empty for the first line of a new chat. */
  conversationId?: string | null
  role: AgentMessage['role']
  content: string
}

interface SpokenToolCall {
  callId: string
  name: string
  arguments: unknown
  conversationId?: string
  universeId?: string
}

/**
 * `mode` also picks the address: usage of a `character` talk is reported outside the `/agent`
 * paths.
 */
interface SpokenUsage {
  mode: 'ravo' | 'character'
  conversationId?: string | null
  universeId?: string
  characterId?: string
  responseId?: string
  usage?: unknown
}

/**
 * Ids must be encoded before they get here, which is why callers build `rest` with `apiPath` when
 * it holds one.
 */
const path = (rest: string) => `${API_BASE_URL}/agent${rest}`
/**
 * Makes a failure text that ignores the answer, so whatever the service said about the refusal
 * isn't shown.
 */
const says =
  (sentence: string): FailureText =>
  async () =>
    sentence
/**
 * Adds the HTTP status to the sentence, as in `Tool call failed (500)`.
 */
const withStatus =
  (sentence: string): FailureText =>
  async ({ status }) =>
    `${sentence} (${status})`

/** The assistant on the service: its chats, its tools and what they have begun. */
export const agentApi = {
  getTools: () => readRecord<AgentTool[]>(path('/tools'), says(text('Failed to fetch agent tools'))),

  getOperation: (id: string) =>
    readRecord<AgentOperationAnswer>(path(apiPath`/operations/${id}`), withStatus('Failed to get operation')),

  /** Settles with the whole reply; `onEvent` hears each step before. */
  async chatStream(
    request: AgentChatRequest,
    onEvent: (event: AgentStreamEvent) => void,
  ): Promise<AgentChatResult> {
    const answer = await exchange(path('/chat/stream'), {
      method: 'POST',
      headers: { Accept: 'text/event-stream' },
      body: request,
    })
    // The status travels with the error, so that a caller can tell a 402 from a 500 although the
    // sentence is the same.
    if (!answer.ok) throw new RequestError(text('Failed to send message'), { status: answer.status })
    if (!answer.body) throw new Error(text('Streaming not supported'))
    // The promise stays open until the stream has ended. A stream that stops without a final reply
    // rejects, even if `onEvent` has already heard some steps.
    return readChatStream(answer.body, onEvent)
  },

  async listConversations(): Promise<AgentConversation[]> {
    const failure = 'Failed to fetch conversations'
    const chats = await readRecord<unknown>(path('/conversations'), async ({ status }) =>
      status === 429
        ? text('Failed to fetch conversations: Too many requests — wait a moment and try again')
        : `${failure}: Request failed (${status})`,
    )
    // Null passes as an empty list, but an object such as `{}` is refused here, before a caller
    // tries to go through it as a list. The entries themselves aren't checked.
    if (chats !== null && !Array.isArray(chats)) throw new Error(`${failure}: invalid response`)
    return (chats ?? []) as AgentConversation[]
  },

  async getConversation(id: string): Promise<AgentConversation> {
    const chat = await readRecord<AgentConversation>(
      path(apiPath`/conversations/${id}`),
      says(text('Failed to fetch conversation')),
    )
    // Typed as `unknown` because the declared type doesn't hold for what is stored: the messages
    // may be a JSON text. A text that can't be parsed rejects the whole call.
    const messages: unknown = chat.messages
    const stored: unknown = typeof messages === 'string' ? JSON.parse(messages) : messages
    return { ...chat, messages: readStoredMessages(stored) }
  },

  updateConversation: (id: string, patch: AgentConversationPatch) =>
    changeRecord(path(apiPath`/conversations/${id}`), {
      method: 'PATCH',
      body: patch,
      failure: says(text('Could not update chat. Please try again.')),
    }),

  /** Keeps what was said in a live talk. Gives the chat that holds it. */
  appendTranscript: ({ conversationId, ...line }: SpokenLine) =>
    changeRecord<{ conversationId?: string }>(path('/realtime/transcript'), {
      method: 'POST',
      body: { conversationId: conversationId || undefined, ...line },
      failure: withStatus('Failed to save transcript'),
    }),

  /** Does what a live voice has asked for. The result goes back to it. */
  callRealtimeTool: (call: SpokenToolCall) =>
    changeRecord<unknown>(path('/realtime/tool'), {
      method: 'POST',
      body: call,
      failure: withStatus('Tool call failed'),
    }),

  // A null or empty `conversationId` becomes undefined, as with a transcript line. `mode` stays in
  // the body too, next to the counts.
  reportRealtimeUsage: ({ conversationId, ...usage }: SpokenUsage) =>
    changeRecord(
      usage.mode === 'character' ? `${API_BASE_URL}/ai/chat/realtime/usage` : path('/realtime/usage'),
      {
        method: 'POST',
        body: { conversationId: conversationId || undefined, ...usage },
        failure: withStatus('Failed to record realtime usage'),
      },
    ),

  // The three proposal calls resolve with the envelope's `data` as `unknown`, so the caller has to
  // check its shape.
  getRavoDirectingProposalStatus: (proposal: DirectingProposal) => askForProposal('status', { proposal }),

  adjustRavoDirectingProposal: (proposal: DirectingProposal, adjustment: string) =>
    askForProposal('adjust', { proposal, adjustment }),

  applyRavoDirectingProposal: (proposal: DirectingProposal) => askForProposal('apply', { proposal }),
}

/**
 * What a proposal request answers, whether it went well or not. `success` is the field by which
 * `readEnvelope` recognises it.
 */
interface Envelope {
  success: boolean
  message?: string
  data?: unknown
}

async function askForProposal(
  operation: 'status' | 'adjust' | 'apply',
  body: { proposal: DirectingProposal; adjustment?: string },
): Promise<unknown> {
  // The proposal names its own target, so no other ids are needed. `project_id` goes into the
  // `movies` segment of the path.
  const { universe_id, project_id, shot_id } = body.proposal.selected_context
  const shot = apiPath`/universes/${universe_id}/movies/${project_id}/shots/${shot_id}`
  // Kept without the base address, because the error below reports this same path.
  const endpoint = `${shot}/ravo-proposals/${operation}`
  const answer = await exchange(API_BASE_URL + endpoint, { method: 'POST', body })
  // Read as text whatever the status, since a refusal can carry an envelope as well. A body that
  // breaks off counts as empty, so that the status is reported rather than the reading error.
  const envelope = readEnvelope(await answer.text().catch(() => ''))
  // Three things must hold: a good status, `success`, and data that is neither undefined nor null.
  // A 200 with `success: false` is thus a failure, while data of `0` or `''` would pass.
  if (answer.ok && envelope?.success && envelope.data !== undefined && envelope.data !== null) {
    return envelope.data
  }
  // An empty message falls back too. An HTML page with a 502 gives `Ravo proposal request failed
  // (502)`.
  const message = envelope?.message || `Ravo proposal request failed (${answer.status})`
  // Spreading makes `details` an object in any case: `{}` when no envelope was found, else a copy
  // with its `data`, such as an `outcome` of `rebase_safe`.
  throw new ApiError(message, answer.status, endpoint, { ...envelope })
}

/** A refusal may hold the envelope as a text. */
function readEnvelope(body: string): Envelope | undefined {
  const answer = parseRecord(body)
  // The outer record wins if it has a boolean `success`. Its `message` isn't checked here, so it
  // may be missing.
  if (typeof answer.success === 'boolean') return answer as unknown as Envelope
  const inner = typeof answer.error === 'string' ? parseRecord(answer.error) : {}
  // The inner text must have a `message` as well, so an `error` that is an ordinary sentence or
  // some other JSON isn't taken for an envelope.
  const isEnvelope = typeof inner.success === 'boolean' && typeof inner.message === 'string'
  return isEnvelope ? (inner as unknown as Envelope) : undefined
}
