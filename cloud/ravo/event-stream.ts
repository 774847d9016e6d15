import type { AgentStreamEvent } from '@/frontend/lib/ravo/chat/agent-records'
import { asRefusal } from '../records/refusal'
import { openEventStream } from '../requests/event-stream'
import type { Call } from '../requests/family'

/** Answers with events while `work` goes on. When the caller leaves, it goes on all the same. */
export function streamEvents(
  call: Pick<Call, 'reply'>,
  work: (tell: (event: AgentStreamEvent) => void) => Promise<unknown>,
) {
  const stream = openEventStream(call)
  void work(({ type, data }) => stream.tell(type, data))
    .then((data) => stream.tell('done', data))
    .catch((failure: unknown) => stream.tell('error', { message: asRefusal(failure).message }))
    .finally(stream.end)
  return stream.reply
}
