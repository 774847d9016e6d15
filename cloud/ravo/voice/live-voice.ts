/*
 * Lets a page hold a live voice talk. A session request puts down who will answer and gets back
 * the path of a call; the page then posts its SDP offer to that path, and the talk begins with the
 * partner put down before. While it goes on, the page sends lines to be kept in a chat and asks
 * for tools by name. Reports of use are answered with a bare ok.
 */
import { notFound, Refusal } from '@/cloud/records/refusal'
import { sentRecord, sentText } from '@/cloud/records/sent-values'
import type { Call, RouteGroup } from '@/cloud/requests/family'
import { addMessage, createChat, sentChat } from '../chats'
import { Hands } from '../hands'
import { type ToolName, tools } from '../tools/all-tools'
import { expectCall, takeCall } from './expected-calls'
import { canHear } from './hear-sentence'
import { characterPartner, ravoPartner } from './partners'
import { beginTalk, type Partner } from './talk'

/** Live talks with Ravo and with characters. They cost nothing, so that what they have used is only heard of. */
export const liveVoice: RouteGroup = {
  routes: [
    { method: 'POST', path: '/agent/realtime/session', runAsync: (call) => allow(call, ravoPartner(call)) },
    {
      method: 'POST',
      path: '/ai/chat/realtime/session',
      runAsync: (call) => allow(call, characterPartner(call)),
    },
    { method: 'POST', path: '/agent/realtime/calls/:id', runAsync: answerCall },
    { method: 'POST', path: '/agent/realtime/transcript', run: keepLine },
    { method: 'POST', path: '/agent/realtime/tool', runAsync: callTool },
    { method: 'POST', path: ['/agent/realtime/usage', '/ai/chat/realtime/usage'], run: () => ({ ok: true }) },
  ],
}

/**
 * The partner is made before this runs, so an unknown character is refused before speech
 * recognition is even looked for.
 */
async function allow({ user }: Call, partner: Partner) {
  if (!(await canHear())) throw new Refusal(501, 'The speech recognition isn’t installed here.')
  const id = expectCall(user.id, partner)
  // The path leads to `answerCall`. It carries the `/api` that the routes above leave out.
  return { value: id, calls_path: `/api/agent/realtime/calls/${id}`, useCustomVoice: false }
}

async function answerCall({ user, params: { id = '' }, body, jobs, request, reply }: Call) {
  // Asked for by user and id together, the pair under which `allow` put the partner down.
  const partner = takeCall(user.id, id)
  if (!partner) throw new Refusal(404, 'This call has expired. Start the voice again.')
  // Resolves as soon as the line is open, so this request is over while the talk goes on.
  const answer = await beginTalk(sentText(body.sdp), partner, {
    workFolder: jobs.workFolder,
    ended: endOf(request.server.server),
  })
  return reply.type('application/sdp').send(answer)
}

/**
 * One signal for each server, so that many talks share a single close listener. The weak keys let
 * a server that is gone be collected.
 */
const ends = new WeakMap<object, AbortSignal>()

/** Aborted when the service ends: a talk would keep it from doing so. */
function endOf(server: Call['request']['server']['server']): AbortSignal {
  const known = ends.get(server)
  if (known) return known
  const end = new AbortController()
  ends.set(server, end.signal)
  server.once('close', () => end.abort())
  return end.signal
}

function keepLine({ store, body }: Call) {
  const { role } = body
  const content = sentText(body.content)
  if (!content || (role !== 'user' && role !== 'assistant')) throw new Refusal(400, 'Say who has said what.')
  // The first line of a talk makes the chat. The page needs the id given back to put its next line
  // into the same one.
  const chat = sentChat(store, body.conversationId) ?? createChat(store, undefined, content)
  addMessage(chat, { role, content }, store)
  return { conversationId: chat.id }
}

async function callTool(call: Call) {
  const name = sentText(call.body.name)
  // Only the table's own keys count: `in` would also let through inherited names such as
  // "toString". The cast below rests on this.
  if (!Object.hasOwn(tools, name)) throw notFound('tool')
  const hands = new Hands(call, { tell: () => undefined, finished: {}, keep: () => undefined })
  return hands.ask(name as ToolName, sentRecord(call.body.arguments))
}
