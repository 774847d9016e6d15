import { PassThrough } from 'node:stream'
import type { AgentStreamEvent } from '@/frontend/lib/assistant/agent-records'
import type { Call } from '../records/family'
import { asRefusal } from '../refusal'

const silenceMs = 15_000

/** Answers with events while `work` goes on. When the caller leaves, it goes on all the same. */
export function streamEvents(
  { reply }: Pick<Call, 'reply'>,
  work: (tell: (event: AgentStreamEvent) => void) => Promise<unknown>,
) {
  const stream = new PassThrough()
  const write = (text: string) => stream.writable && stream.write(text)
  const tell = ({ type, data }: AgentStreamEvent) =>
    void write(`event: ${type}\ndata: ${JSON.stringify(data)}\n\n`)
  // Whatever stands between here and the window would end a silent connection.
  const pulse = setInterval(() => write(': still at work\n\n'), silenceMs)

  void work(tell)
    .then((data) => tell({ type: 'done', data }))
    .catch((failure: unknown) => tell({ type: 'error', data: { message: asRefusal(failure).message } }))
    .finally(() => {
      clearInterval(pulse)
      stream.end()
    })
  return reply.type('text/event-stream').header('cache-control', 'no-cache').send(stream)
}
