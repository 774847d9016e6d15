import { PassThrough } from 'node:stream'
import type { Call } from './family'

const silenceMs = 15_000

/** Answers with events for as long as somebody listens. */
export function openEventStream({ reply }: Pick<Call, 'reply'>) {
  const stream = new PassThrough()
  const write = (text: string) => stream.writable && stream.write(text)
  // The first words bring the headers along. Whatever stands between here and the window would end a silent connection.
  write(': listening\n\n')
  const pulse = setInterval(() => write(': still at work\n\n'), silenceMs)
  stream.once('close', () => clearInterval(pulse))
  return {
    reply: reply.type('text/event-stream').header('cache-control', 'no-cache').send(stream),
    tell: (type: string, data: unknown) => void write(`event: ${type}\ndata: ${JSON.stringify(data)}\n\n`),
    end: () => void stream.end(),
    onClose: (tell: () => void) => void stream.once('close', tell),
  }
}
